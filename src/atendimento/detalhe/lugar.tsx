/*
 * Finds out where a request is and leads the crew there. The position recorded with the request
 * comes first, then a fresh read of the order, and last a search by address, whose result is
 * saved. Showing a place or a route ends in mostrarNoAparelho, which also deals with an unknown
 * place.
 */
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { Dialogo } from '@/componentes/Dialogo';
import { perguntar } from '@/componentes/perguntar';
import { useConsulta } from '@/componentes/useConsulta';
import type { Encaminhamento } from '@/domain/encaminhamento';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumTipoDialogo } from '@/enums';
import { getAplicConsumidor } from '@/map/familias';
import { getAplicServicosMapas } from '@/map/servicosMapas';
import { abrirNoMapaExterno } from '@/platform/mapaExterno';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicEquipamentoSolicitacao } from '@/services/encaminhamentos/solicitacoes';

/** 0 stands for unknown. */
const lugarOuNada = ({ latitude, longitude }: Partial<Posicao> = {}): Posicao | undefined =>
  latitude && longitude ? { latitude, longitude } : undefined;

/** Where the request is; nothing while that isn't known. */
const lugarDe = ({ solicitacao }: Encaminhamento) => lugarOuNada(solicitacao.equipamentos ?? undefined);

/** A consumer unit on the network map. One that can't be read counts as missing. */
export const lerUnidade = (codigoUc?: number) =>
  codigoUc
    ? getAplicConsumidor()
        .recuperarPorId(codigoUc)
        .catch(falha => {
          // Recorded here because callers can't tell a failed read from a unit that isn't there:
          // both arrive as null.
          registrarErro(falha);
          return null;
        })
    : Promise.resolve(null);

/** By the address, and kept for the next time. */
async function procurarLugar({ endereco, equipamentos }: Solicitacao): Promise<Posicao> {
  mostrarToast('Carregando a localização da solicitação...', true);
  const lugar = await getAplicServicosMapas().carregarLocalizacaoPorEndereco(endereco);
  const registro = { id: equipamentos?.id, ...lugar };
  // Saved only if the request already has an equipment record, under that record's id. A failed
  // save is recorded and the place is still returned; a failed search, in contrast, rejects.
  if (equipamentos) await getAplicEquipamentoSolicitacao().salvar(registro).catch(registrarErro);
  return lugar;
}

async function lerLugar({ id, solicitacao }: Encaminhamento): Promise<Posicao> {
  // The order held in the context may be older than the stored one, which can have a place from an
  // earlier search. Only if that has none either is the address looked up.
  const atual = await getAplicEncaminhamentos().recuperarPorId(id);
  return (atual && lugarDe(atual)) ?? procurarLugar(solicitacao);
}

/** Where the request is, also when only its address says so. */
export function useLugarDaSolicitacao(): Posicao | undefined {
  const { encaminhamento } = useIniciarEncaminhamento();
  const gravado = lugarDe(encaminhamento);
  // A recorded place answers at once, without reading the order or searching.
  const achado = useConsulta(async () => gravado ?? lerLugar(encaminhamento), [], { senao: null });
  // The recorded place is checked again first, so one that reaches the context later wins over the
  // one found by address.
  return gravado ?? achado ?? undefined;
}

/** The way to a place, in the device's maps application. */
export async function mostrarNoAparelho(lugar: Posicao | undefined): Promise<void> {
  if (!lugar) {
    return Dialogo.abrir({ mensagem: 'Não está disponivel a localização desta UC no momento.' });
  }
  // A failure ends in a message and isn't passed on, so callers may leave the promise unawaited.
  try {
    await abrirNoMapaExterno(lugar);
  } catch (falha) {
    registrarErro(falha);
    Dialogo.abrir({ mensagem: 'Ocorreu um erro ao exibir a solicitação no maps.' });
  }
}

export async function tracarRotaAteUnidade(codigoUc?: number): Promise<void> {
  const lugar = lugarOuNada((await lerUnidade(codigoUc)) ?? undefined);
  // The question is asked only if there is a place to show. Without one the value is true straight
  // away, and mostrarNoAparelho tells the crew that the location isn't available.
  const noAparelho =
    !lugar ||
    (await perguntar('Não é possivel traçar a rota no momento.\nDeseja abrir no google maps?', {
      tipo: EnumTipoDialogo.Erro,
    }));
  if (noAparelho) await mostrarNoAparelho(lugar);
}
