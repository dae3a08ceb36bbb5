/*
 * Builds the detail step of a cut and that of a reconnection out of one form. An Especie carries
 * what differs between the two, namely the decision, the record, the starting values, the texts,
 * the next step and the receipt. The form loads through ler, keeps its draft under the
 * Detalhamento step and registers its validation with the assistant. That validation checks,
 * confirms, saves, advances and offers the receipt, in this order, and stops at the first refusal.
 * SeExecutado stands around the form and receives the decision and the cancellation text.
 */
import { avancar } from '@/atendimento/acoesEtapas';
import {
  useEtapa,
  useIniciarEncaminhamento,
  useRascunho,
} from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import type { AplicDecisao } from '@/atendimento/decisao/decisao';
import { SeExecutado } from '@/atendimento/decisao/SeExecutado';
import { oferecerImpressao } from '@/atendimento/impressao';
import type { RegistroUnico } from '@/atendimento/registro';
import { SearchFieldLacre } from '@/componentes/campos/listas';
import { busca, chave, inteiro, itensDe, lista } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { perguntar } from '@/componentes/perguntar';
import type { Solicitacao } from '@/domain/solicitacao';
import type { ReligacaoSolicitacao, SuspensaoFornecimentoSolicitacao } from '@/domain/suspensaoReligacao';
import { EnumEtapas, EnumFase, EnumFluxoEtapas, EnumLocalCorte, EnumTipoDialogo } from '@/enums';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { fasesPossiveis } from '@/map/equipamentos';
import type { MontarRecibo } from '@/printing/parametrosImpressao';

import {
  getAplicExecucaoSuspensaoSolicitacao,
  getAplicReligacaoUnidadeConsumidoraSolicitacao,
  getAplicReligacaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from './corte';
import { reciboReligacao, reciboSuspensao } from './recibo';

type Registro = SuspensaoFornecimentoSolicitacao | ReligacaoSolicitacao;

interface Corte {
  localCorte: EnumLocalCorte | null;
  /**
   * Text while it is edited, though the table holds a number: in the test, typing 12,5 ends as 12
   * in the row.
   */
  leituraMedidor: string;
  localLacre: number | null;
  lacreEncontrado: string;
  lacreDeixado: string;
  faseCorte: EnumFase | null;
  numeroMedidor: string;
  /** Cuts only. */
  retiradaMedidor: boolean;
  /** Reconnections only. */
  autoReligado: boolean;
}

/**
 * The override must follow the spread, or the enum's own description of NaoUtilizavel would
 * replace it.
 */
const LOCAIS = { ...EnumLocalCorte.descricao, [EnumLocalCorte.NaoUtilizavel]: 'Não informado' };

/**
 * Both kinds get both switches, and marca decides which one is visible. With 'retiradaMedidor' the
 * autoReligado switch stays in the form's values but is hidden, so Corte has the same shape for a
 * cut and a reconnection.
 */
const campos = (semLocal: string, marca: 'retiradaMedidor' | 'autoReligado'): Campos<Corte> => ({
  localCorte: lista(
    'Local do corte',
    { items: itensDe(EnumLocalCorte.valores, LOCAIS), placeholder: 'Selecione o local do corte' },
    { erro: semLocal },
  ),
  leituraMedidor: inteiro('Leitura do medidor', { erro: 'Para salvar insira a leitura do medidor.' }),
  localLacre: busca(SearchFieldLacre, {}, { label: 'Local do Lacre' }),
  lacreEncontrado: inteiro('Lacre encontrado'),
  lacreDeixado: inteiro('Lacre deixado'),
  faseCorte: lista('Fase do corte', {
    items: itensDe(fasesPossiveis(EnumFase.Abc)),
    placeholder: 'Selecione a fase do corte',
  }),
  numeroMedidor: inteiro('Nº do medidor'),
  retiradaMedidor: chave('Retirado de medidor', { visivel: () => marca === 'retiradaMedidor' }),
  autoReligado: chave('Auto-religado', { visivel: () => marca === 'autoReligado' }),
});

export interface Especie {
  getDecisao: () => AplicDecisao;
  getRegistro: () => RegistroUnico<Registro>;
  campos: Campos<Corte>;
  /** What the request says of the cut, before the crew has entered anything. */
  inicial: (solicitacao: Solicitacao) => object;
  cancelado: string;
  fluxo: EnumFluxoEtapas;
  recibo: MontarRecibo;
  /** Whether to print it. */
  pergunta: string;
  /** Whether the checked form may be saved. */
  confirmar?: (corte: Corte) => Promise<boolean | undefined>;
}

/**
 * Asks for confirmation when the meter was not marked as removed and the commercial parameters
 * want the alert. Missing parameters count as no alert. The answer may be undefined, which the
 * caller treats like a no.
 */
async function confirmarMedidor({ retiradaMedidor }: Corte): Promise<boolean | undefined> {
  const parametros = await getAplicParametrosComerciais().recuperar();
  if (retiradaMedidor || !parametros?.alertaRetiradaMedidorSuspensao) return true;
  return perguntar('A opção Retirar Medidor não está marcada! Deseja continuar?', {
    tipo: EnumTipoDialogo.Erro,
  });
}

export const SUSPENSAO: Especie = {
  getDecisao: getAplicExecucaoSuspensaoSolicitacao,
  getRegistro: getAplicSuspensaoFornecimentoSolicitacao,
  campos: campos('Informe algum local de corte.', 'retiradaMedidor'),
  inicial: ({ uc }) => ({ faseCorte: uc?.fase }),
  cancelado: 'Suspensão de fornecimento cancelado.',
  fluxo: EnumFluxoEtapas.SeguirEtapa,
  recibo: reciboSuspensao,
  pergunta: 'Deseja imprimir o comprovante de corte?',
  confirmar: confirmarMedidor,
};

/**
 * Has no confirmar, so a valid reconnection goes straight to saving.
 */
export const RELIGACAO: Especie = {
  getDecisao: getAplicReligacaoUnidadeConsumidoraSolicitacao,
  getRegistro: getAplicReligacaoSolicitacao,
  campos: campos('Informe o local de corte.', 'autoReligado'),
  // A reconnection starts from the reading, place and phase that came with the request, whereas a
  // cut takes just the phase of the unit. Without dadosSolicitacao the three stay undefined.
  inicial: ({ dadosSolicitacao: dados }) => ({
    leituraMedidor: dados?.leituraMedidor,
    localCorte: dados?.localCorte,
    faseCorte: dados?.faseCorte,
  }),
  cancelado: 'Religação de unidade consumidora cancelada.',
  fluxo: EnumFluxoEtapas.Padrao,
  recibo: reciboReligacao,
  pergunta: 'Deseja imprimir o comprovante de religação?',
};

/**
 * A saved record is returned whole and is not mixed with defaults, so a field that was saved empty
 * is not filled in again. Defaults are put together for a request without a record: those of the
 * kind, then the seal place from the parameters and the meter number of the unit.
 */
async function ler({ getRegistro, inicial }: Especie, solicitacao: Solicitacao): Promise<object> {
  const gravado = await getRegistro().ler(solicitacao.id);
  if (gravado) return gravado;
  const parametros = await getAplicParametrosComerciais().recuperar();
  return {
    ...inicial(solicitacao),
    localLacre: parametros?.idLocalLacre,
    numeroMedidor: solicitacao.uc?.medidorUc?.nrMedidorKwh,
  };
}

/** How the supply was cut, or restored. */
function FormularioDoCorte({ especie }: { especie: Especie }) {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { solicitacao } = encaminhamento;
  // Reading and writing use the same request id, so saving again addresses the record that was
  // loaded.
  const form = useFormulario<Corte, SuspensaoFornecimentoSolicitacao & ReligacaoSolicitacao>(
    especie.campos,
    () => ler(especie, solicitacao),
    corte => especie.getRegistro().gravar(solicitacao.id, corte),
    useRascunho(EnumEtapas.Detalhamento),
  );

  useEtapa({
    validarCategoria: async () => {
      // Each early return leaves the crew on this step with the form as it is. The question about
      // the meter comes after validation, so nobody has to confirm a form that is refused anyway.
      if (!(await form.validar())) return;
      if (especie.confirmar && !(await especie.confirmar(form.estado.atual().valores))) return;
      if (!(await form.salvar())) return;
      // Moving on waits for a successful save, because the receipt of a cut reads the stored
      // record and throws without one.
      await avancar(especie.fluxo);
      oferecerImpressao(especie.pergunta, especie.recibo, encaminhamento.id);
    },
  });

  return <Formulario {...form} />;
}

/**
 * Call this at module level, not during a render: each call makes a new component type, and React
 * would remount the form under it and drop its state.
 */
const etapa = (especie: Especie) =>
  function EtapaDetalhamento() {
    return (
      <SeExecutado getDecisao={especie.getDecisao} cancelado={especie.cancelado}>
        <FormularioDoCorte especie={especie} />
      </SeExecutado>
    );
  };

export const EtapaDetalhamentoSuspensao = etapa(SUSPENSAO);
export const EtapaDetalhamentoPedidoReligacao = etapa(RELIGACAO);
