import { getClienteConexao } from '@/base/clienteConexao';
import { Dialogo } from '@/componentes/Dialogo';
import { perguntar } from '@/componentes/perguntar';
import { useNavegacao } from '@/componentes/useNavegacao';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumTipoDialogo } from '@/enums';
import { getAplicConsumidor } from '@/map/familias';
import { abrirNoMapaExterno } from '@/platform/mapaExterno';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';

/** 0 stands for unknown. */
const lugarOuNada = ({ latitude, longitude }: Partial<Posicao> = {}): Posicao | undefined =>
  latitude && longitude ? { latitude, longitude } : undefined;

/** Where the request is; nothing while that isn't known. */
export const lugarDe = ({ solicitacao }: Encaminhamento) =>
  lugarOuNada(solicitacao.equipamentos ?? undefined);

/** A consumer unit on the network map. One that can't be read counts as missing. */
export const lerUnidade = (codigoUc?: number) =>
  codigoUc
    ? getAplicConsumidor()
        .recuperarPorId(codigoUc)
        .catch(falha => {
          registrarErro(falha);
          return null;
        })
    : Promise.resolve(null);

async function mostrarNoAparelho(lugar: Posicao): Promise<void> {
  try {
    await abrirNoMapaExterno(lugar);
  } catch (falha) {
    registrarErro(falha);
    Dialogo.abrir({ mensagem: 'Ocorreu um erro ao exibir a solicitação no maps.' });
  }
}

/** The ways to a place. Each says so when the place isn't known. */
export function useLugares() {
  const { abrir, existe } = useNavegacao();
  const comLugar = (ir: (lugar: Posicao) => unknown) => async (lugar: Posicao | undefined) => {
    if (lugar) await ir(lugar);
    else Dialogo.abrir({ mensagem: 'Não está disponivel a localização desta UC no momento.' });
  };

  /** The network map draws the way there. Without it, or offline, the device's maps application may. */
  const tracarRota = (encaminhamentoRota?: number) =>
    comLugar(async calcularRota => {
      if (existe('Mapa') && (await getClienteConexao().conectado())) {
        return abrir('Mapa', { calcularRota, encaminhamentoRota });
      }
      const noAparelho = await perguntar(
        'Não é possivel traçar a rota no momento.\nDeseja abrir no google maps?',
        { tipo: EnumTipoDialogo.Erro },
      );
      if (noAparelho) await mostrarNoAparelho(calcularRota);
    });

  return {
    noAparelho: comLugar(mostrarNoAparelho),
    naRede: existe('Mapa') ? comLugar(enderecoNoMapa => abrir('Mapa', { enderecoNoMapa })) : undefined,
    tracarRota,
    tracarRotaAteUnidade: async (codigoUc?: number) =>
      tracarRota()(lugarOuNada((await lerUnidade(codigoUc)) ?? undefined)),
  };
}
