/*
 * Guards the way from an order's details into its wizard. Three checks run one after another, and
 * the first that objects tells the crew itself and returns true, which ends the attempt. If none
 * objects, the order is read afresh, its steps are assembled and put into the shared state, and
 * the wizard's first screen is shown. The caller gets a busy flag together with the function that
 * starts it.
 */
import { onAssembleStep } from '@/atendimento/acoesEtapas';
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { Dialogo } from '@/componentes/Dialogo';
import { perguntar } from '@/componentes/perguntar';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { EnumTipoDialogo } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';
import { useOrdemAberta } from '@/visita/assistente/useOrdemAberta';

const DESLOCAMENTO_ABERTO = 'Não é possível iniciar novo atendimento, já existe deslocamento aberto.';
const SEM_FORMACAO = 'Não é possível iniciar um novo atendimento, não existe formação de equipe aberta.';
const EQUIPE_PEQUENA =
  'De acordo com a norma de segurança, só é possível encaminhar equipes com mais de um funcionário para solicitações de queda de energia.';

/** "Iniciar": into the wizard, unless something speaks against it. What can't be read speaks against it, too. */
export function useIniciarAtendimento(): [iniciando: boolean, iniciar: () => void] {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { abrir, voltar, voltarPara, fecharAbaixo } = useNavegacao();
  const lerAberta = useOrdemAberta();
  const [iniciando, executar] = useOcupado();

  const haOutroEmAndamento = async () => {
    const outro = await getAplicEncaminhamentos().recuperarEmAndamento();
    if (!outro) return false;
    const abrirOutro = await perguntar(
      `Não é possível iniciar um novo atendimento, a solicitação com código processo: ${outro.solicitacao.codigoProcessoVisual} já está em andamento, deseja abrir-la?`,
    );
    if (abrirOutro) {
      abrir('DetalhesSolicitacaoStack', {
        screen: 'IniciarSolicitacao',
        pop: true,
        codigoEncaminhamento: outro.id,
      });
    }
    // The other order stands in the way even if the crew chooses not to open it.
    return true;
  };

  const haDeslocamentoAberto = async () => {
    if (!(await getAplicDeslocamentos().recuperarAvulsoEmAndamento())) return false;
    // "Ok" also leaves the current screen, unlike the dialog about the crew, which has no action
    // of its own.
    const acaoPrincipal = { descricao: 'Ok', acao: voltar };
    Dialogo.abrir({ tipo: EnumTipoDialogo.Dialogo, mensagem: DESLOCAMENTO_ABERTO, acaoPrincipal });
    return true;
  };

  const faltaEquipe = async () => {
    const formacao = await getAplicFormacoesEquipe().recuperarFormacaoAberta();
    // A missing formation counts as 0 members, but the message below then speaks of the formation,
    // not of the size. An outage with one member gives 1 < 2 and EQUIPE_PEQUENA; one member is
    // enough for other requests.
    const pequena =
      encaminhamento.solicitacao.quedaEnergia && (formacao?.funcionarioFormacao.length ?? 0) < 2;
    if (formacao && !pequena) return false;
    Dialogo.abrir({ mensagem: formacao ? EQUIPE_PEQUENA : SEM_FORMACAO });
    return true;
  };

  const iniciar = async () => {
    // The order decides which message the crew sees when several apply. A check that rejects ends
    // iniciar here, before the state or the navigation has changed.
    if ((await haOutroEmAndamento()) || (await haDeslocamentoAberto()) || (await faltaEquipe())) return;
    const atual = await lerAberta();
    if (!atual) return;
    const etapas = await onAssembleStep(atual);
    // The wizard of another order, left open below, would show the steps of this one.
    fecharAbaixo('DetalhesSolicitacaoStack');
    // The steps must be in the state before the wizard is shown, since it would otherwise start
    // with the old ones.
    getEstado().dispatch(etapas);
    voltarPara('IniciarSolicitacao');
  };

  return [iniciando, () => void executar(iniciar)];
}
