/*
 * Builds the list of menu entries for the order in hand, from the crew's kind, the order's data
 * and the group of steps that is active. Most entries close the menu and then open a window or a
 * card of the wizard. The removal of a meter is done on the spot instead: it is checked, confirmed
 * and recorded without leaving the menu, which closes only on success. The reversal and the
 * opening of cards are left to the two callbacks of the caller.
 */
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getAplicSolicitacaoRetiradaMedidor } from '@/atendimento/retiradaMedidor/retiradaMedidor';
import type { AcaoComIcone } from '@/componentes/acaoComIcone';
import { Dialogo } from '@/componentes/Dialogo';
import { ModalOptions } from '@/componentes/ModalOptions';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { perguntar } from '@/componentes/perguntar';
import { useNavegacao, type RotaSimples } from '@/componentes/useNavegacao';
import {
  EnumInformarAPR,
  EnumSimNaoString,
  EnumSolicitacoesOrigem,
  EnumTipoDialogo,
  EnumTipoEtapa as Tipo,
} from '@/enums';
import { useAppSelector } from '@/estado/estado';
import { registrarErro } from '@/platform/relatorioErros';
import { mostrarToast } from '@/platform/toastSistema';

const SEM_EXECUCAO = 'A solicitação deve estar em execução para poder lançar a troca do medidor';

/** "Ações do atendimento": what the crew can do at any time, beside the steps. */
export function useAcoesDoMenu(
  estornar: () => Promise<void>,
  abrirCartao: (tipo: Tipo) => void,
): AcaoComIcone[] {
  const { encaminhamento, isEquipeTercerizada } = useIniciarEncaminhamento();
  const { auxilio, solicitacao } = encaminhamento;
  const { ActiveTypeStep } = useAppSelector(({ etapas }) => etapas);
  const { abrir } = useNavegacao();
  const temUc = Boolean(solicitacao.codigoUc);
  // Taken from the active group of steps, so an order counts as not yet in execution while the
  // crew is on its way.
  const viajando = ActiveTypeStep === Tipo.Deslocamento;

  const pedirEstorno = async () => {
    // An outsourced crew isn't asked here; its tap goes straight to estornar.
    const confirmado =
      isEquipeTercerizada ||
      (await perguntar('Deseja estornar esse serviço?', { tipo: EnumTipoDialogo.Atencao }));
    if (confirmado) await estornar();
  };

  // Gives the reason for the first check that fails, or undefined when the removal may go ahead.
  // For a connected unit while travelling, the crew reads about the unit and not about the
  // journey.
  const recusaDaRetirada = async () => {
    const { uc } = solicitacao;
    // Read from storage at each tap, so a removal recorded a moment ago already counts.
    const informada = await getAplicSolicitacaoRetiradaMedidor().ler(solicitacao.id);
    if (informada?.retiradaMedidor === EnumSimNaoString.sim) {
      return 'Já foi informado a Retirada de Medidor para a solicitação';
    }
    if (!uc || !temUc) {
      return 'Processo de retirada de medidor deve ser lançado para solicitação que possua UC.';
    }
    if (uc.ligado) return 'Processo de retirada de medidor somente pode ser lançado para UC desligada.';
    if (viajando) return 'A solicitação deve estar em execução para poder informar a Retirada de Medidor';
    return undefined;
  };

  const retirarMedidor = async () => {
    const mensagem = await recusaDaRetirada();
    if (mensagem) return Dialogo.abrir({ mensagem });
    if (!(await perguntar('Você deseja retirar o medidor da UC?'))) return;
    // A failure to save is reported and answered here, and the return keeps the menu open without
    // the success message.
    try {
      const retiradaMedidor = EnumSimNaoString.sim;
      await getAplicSolicitacaoRetiradaMedidor().gravar(solicitacao.id, { retiradaMedidor });
    } catch (falha) {
      registrarErro(falha);
      return Dialogo.abrir({ mensagem: 'Não é possível efetuar a retirada de medidor para Religação' });
    }
    mostrarToast('Medidor retirado com sucesso', true);
    ModalOptions.fechar();
  };

  // An entry with recusa stays active and explains itself when tapped, whereas ativo is handed to
  // the menu as the entry's state.
  const janela = (descricao: string, rota: RotaSimples, ativo = true, recusa?: string): AcaoComIcone => ({
    descricao,
    ativo,
    acao: () => {
      if (recusa) return Dialogo.abrir({ mensagem: recusa });
      ModalOptions.fechar();
      abrir(rota);
    },
  });
  // Leads to a card of the wizard rather than to a window, and is active only for orders with
  // quedaEnergia.
  const cartao = (descricao: string, tipo: Tipo): AcaoComIcone => ({
    descricao,
    ativo: solicitacao.quedaEnergia,
    acao: () => {
      ModalOptions.fechar();
      abrirCartao(tipo);
    },
  });

  const deTodos = [
    { descricao: 'Estornar', acao: () => pedirEstorno().catch(mostrarFalha) },
    janela('Alocar Materiais', 'ModalMateriais'),
  ];
  // Outsourced crews and auxilio orders stop at these two entries, so the exchange of a meter
  // isn't offered to them.
  if (isEquipeTercerizada || auxilio) return deTodos;

  // Written as a negated comparison because a missing id becomes NaN, and NaN > 0 is false: no
  // boletim and id 0 both give true, id 12 gives false. With <= 0 a missing id would count as a
  // boletim.
  const semBoletim = !(Number(solicitacao.boletimAfericao?.id) > 0);
  return [
    ...deTodos,
    cartao('Confirmar PDF', Tipo.ConfirmarPDF),
    janela(
      'Informar APR',
      'ModalSolicitacaoApr',
      solicitacao.complementoSolicitacao?.informarAPR !== EnumInformarAPR.Nao,
    ),
    janela('Informar Nota de Serviço', 'ModalNotaServico'),
    janela('Informar Nova Fase', 'ModalSoliciticaoNovaFase', temUc),
    {
      descricao: 'Informar Retirada de Medidor',
      ativo: solicitacao.origem !== EnumSolicitacoesOrigem.PedidoReligacao && semBoletim,
      // Catches what the inner try doesn't cover, such as a failed read during the checks.
      acao: () => retirarMedidor().catch(mostrarFalha),
    },
    janela('Informar Termo de Notificação', 'ModalSoliciticaoTermoNotificacao'),
    cartao('Lançar Manobras', Tipo.LancarManobras),
    janela('Lançar Troca de Medidor', 'ModalTrocaMedidor', temUc, viajando ? SEM_EXECUCAO : undefined),
    janela('Observação Adicional', 'ModalSoliciticaoObservacao'),
    janela('Foto', 'ModalSolicitacaoFotos'),
    janela('Lacres', 'ModalSolicitacaoLacre'),
  ];
}
