/*
 * Builds the windows in which the crew records why a service is rejected. The function janela
 * turns a description of one kind, with its fields, its store and its receipt, into a component,
 * and the exports are its three results. A window loads an earlier rejection into the form and
 * splits its moment into day and hour; saving joins them again and writes through trocarDecisao.
 * After a save the window closes, the wizard skips ahead and printing is offered.
 */
import { avancar } from '@/atendimento/acoesEtapas';
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import type { AplicDecisao } from '@/atendimento/decisao/decisao';
import { oferecerImpressao } from '@/atendimento/impressao';
import { getAplicExecucaoPedidoLigacaoSolicitacao } from '@/atendimento/pedidoLigacao/pedidoLigacao';
import { reciboPedidoLigacao } from '@/atendimento/pedidoLigacao/recibo';
import { reciboVistoriaLigacao } from '@/atendimento/pedidoLigacao/reciboVistoria';
import { getAplicExecucaoVistoriaPedidoLigacaoSolicitacao } from '@/atendimento/pedidoLigacao/vistoriaLigacao';
import { reciboVistoriaPadrao } from '@/atendimento/vistoriaPadrao/recibo';
import { getAplicExecucaoVistoriaPadraoMedicaoSolicitacao } from '@/atendimento/vistoriaPadrao/vistoriaPadrao';
import { agora, DateUtils, hoje } from '@/base/datas';
import { isEmptyOrSpaces } from '@/base/textos';
import { SearchFieldMotivoReprovacao } from '@/componentes/campos/listas';
import { busca, dia, hora, simNao, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FormularioModal } from '@/componentes/formulario/FolhaModal';
import { doMomento } from '@/componentes/formulario/momento';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumFluxoEtapas } from '@/enums';
import type { MontarRecibo } from '@/printing/parametrosImpressao';

import { getAplicExecucaoAtendimentoEncaminhamento } from './conclusao/execucao';

interface Quando {
  data: string;
  hora: string;
}

interface DeVistoria extends Quando {
  codigoMotivoReprovacao: number | null;
  obsReprovacao: string;
}

interface DeLigacao extends Quando {
  observacao: string;
  enviarSpool: boolean;
}

/**
 * Both fields start at the present moment, so a new rejection needs no typing here. They are
 * spread into all three kinds, which janela relies on when it joins day and hour.
 */
const QUANDO: Campos<Quando> = {
  data: dia('Data', { inicial: hoje, erro: '' }),
  hora: hora('Hora', { inicial: agora, erro: '', aoLado: true }),
};

/**
 * Blank text, spaces included, is refused. The argument carries the input's own settings, such as
 * a length limit.
 */
const observacao = (entrada: object) =>
  texto('Observação', { regra: isEmptyOrSpaces, erro: 'Informe a observação' }, entrada);

/** The receipt has no room for more. */
const deVistoria = (maxLength: number): Campos<DeVistoria> => ({
  codigoMotivoReprovacao: busca(SearchFieldMotivoReprovacao, { erro: '' }),
  obsReprovacao: observacao({ multiline: true, maxLength }),
  ...QUANDO,
});

/**
 * The store keeps one moment, while the form edits a day and an hour.
 */
interface Registro {
  dataReprovacao: Date;
}

/**
 * F must include the day and the hour, because the save takes both out of the form's values.
 */
interface Especie<F extends Quando> {
  getDecisao: () => AplicDecisao & {
    lerReprovacao: (codigo: number) => Promise<Registro | null>;
    reprovar: (codigo: number, reprovacao: Registro) => Promise<void>;
  };
  campos: Campos<F>;
  recibo: MontarRecibo;
  /** A failure of the print is only told. */
  soAvisar?: true;
}

/** Why the crew doesn't execute the service. */
const janela = <F extends Quando>({ getDecisao, campos, recibo, soAvisar }: Especie<F>) =>
  function ModalReprovacao() {
    const { encaminhamento } = useIniciarEncaminhamento();
    const codigo = encaminhamento.solicitacao.id;
    const { voltar } = useNavegacao();
    const form = useFormulario<F, Record<keyof F, unknown> & { data: Date; hora: string }>(
      campos,
      async (): Promise<object | null> => {
        // With no rejection stored, null goes to the form as it is. Otherwise the day and hour
        // derived from dataReprovacao are added to the stored fields.
        const gravada = await getDecisao().lerReprovacao(codigo);
        return gravada && { ...gravada, ...doMomento(gravada.dataReprovacao) };
      },
      ({ data, hora: horario, ...reprovacao }) => {
        // The two parts are taken out of the rest, so reprovar receives one dataReprovacao and no
        // separate day or hour. For example, { data, hora, observacao, enviarSpool } becomes {
        // observacao, enviarSpool, dataReprovacao }.
        const dataReprovacao = DateUtils.comHora(data, horario);
        return getAplicExecucaoAtendimentoEncaminhamento().trocarDecisao(
          encaminhamento,
          getDecisao,
          decisao => decisao.reprovar(codigo, { ...reprovacao, dataReprovacao }),
        );
      },
      useRascunho(),
    );
    // The window goes before the wizard moves, so that the next step isn't opened beneath it. The
    // offer to print comes last and isn't awaited: by then the rejection is stored and the step is
    // behind, whatever the crew answers.
    const seguir = async () => {
      voltar();
      await avancar(EnumFluxoEtapas.PularEtapa);
      oferecerImpressao('Deseja imprimir o comprovante de reprovação?', recibo, encaminhamento.id, {
        soAvisar,
      });
    };
    return <FormularioModal titulo="Informar reprovação" form={form} depois={seguir} />;
  };

/**
 * The observation ends at 312 characters here and at 474 in the next window, since their receipts
 * differ.
 */
export const ModalReprovacaoPadrao = janela({
  getDecisao: getAplicExecucaoVistoriaPadraoMedicaoSolicitacao,
  campos: deVistoria(312),
  recibo: reciboVistoriaPadrao,
  soAvisar: true,
});

export const ModalReprovacao = janela({
  getDecisao: getAplicExecucaoVistoriaPedidoLigacaoSolicitacao,
  campos: deVistoria(474),
  recibo: reciboVistoriaLigacao,
});

/**
 * This kind has no list of reasons and sets no length for its observation, but adds the choice of
 * the spool. Its type is named because its fields differ from those that deVistoria gives.
 */
export const ModalReprovacaoPedidoLigacao = janela<DeLigacao>({
  getDecisao: getAplicExecucaoPedidoLigacaoSolicitacao,
  campos: { observacao: observacao({}), enviarSpool: simNao('Enviar para o spool'), ...QUANDO },
  recibo: reciboPedidoLigacao,
});
