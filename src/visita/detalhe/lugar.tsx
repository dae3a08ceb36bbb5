import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getClienteConexao } from '@/base/clienteConexao';
import { isEmptyOrSpaces } from '@/base/textos';
import { avisarSemLugar, mostrarNoAparelho, oferecerAparelho } from '@/componentes/mapa/mapaDoAparelho';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import type { Encaminhamento } from '@/domain/encaminhamento';
import type { Solicitacao } from '@/domain/solicitacao';
import { getAplicConsumidor } from '@/map/familias';
import { getAplicServicosMapas } from '@/map/servicosMapas';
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
          registrarErro(falha);
          return null;
        })
    : Promise.resolve(null);

/** By the address, if there is one, and kept for the next time. */
async function procurarLugar({ endereco, equipamentos }: Solicitacao): Promise<Posicao | null> {
  if (isEmptyOrSpaces(endereco)) return null;
  mostrarToast('Carregando a localização da solicitação...', true);
  const lugar = await getAplicServicosMapas().carregarLocalizacaoPorEndereco(endereco);
  const registro = { id: equipamentos?.id, ...lugar };
  if (equipamentos) await getAplicEquipamentoSolicitacao().salvar(registro).catch(registrarErro);
  return lugar;
}

async function lerLugar({ id, solicitacao }: Encaminhamento): Promise<Posicao | null> {
  const atual = await getAplicEncaminhamentos().recuperarPorId(id);
  return (atual && lugarDe(atual)) ?? procurarLugar(solicitacao);
}

/** Where the request is, also when only its address says so. */
export function useLugarDaSolicitacao(): Posicao | undefined {
  const { encaminhamento } = useIniciarEncaminhamento();
  const gravado = lugarDe(encaminhamento);
  const achado = useConsulta(async () => gravado ?? lerLugar(encaminhamento), [], { senao: null });
  return gravado ?? achado ?? undefined;
}

/** What the crew can do with a place, or is told while there is none. */
export function useCaminhos() {
  const { abrir } = useNavegacao();

  /** The way from the crew. With a request it is that request's, and no other shows beside it. */
  const tracarRota = async (calcularRota?: Posicao, encaminhamentoRota?: number) => {
    if (!calcularRota) return avisarSemLugar();
    if (!(await getClienteConexao().conectado())) return oferecerAparelho(calcularRota);
    abrir('Mapa', { calcularRota, encaminhamentoRota });
  };

  return {
    tracarRota,
    tracarRotaAteUnidade: async (codigoUc?: number) =>
      tracarRota(lugarOuNada((await lerUnidade(codigoUc)) ?? undefined)),
    verNoMapa: (lugar?: Posicao) => (lugar ? abrir('Mapa', { enderecoNoMapa: lugar }) : avisarSemLugar()),
    verNoAparelho: (lugar?: Posicao) => (lugar ? mostrarNoAparelho(lugar) : avisarSemLugar()),
  };
}
