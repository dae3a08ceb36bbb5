/*
 * Shows the window for the risk analysis of a request, either as four tabs of answers or as a
 * single field for the number of an analysis on paper. ModalSolicitacaoApr reads the analysis and
 * the company's setting, then picks one of the two forms. Both confirm through getAplicApr and end
 * in useEncerrar, which moves the wizard on if the window belongs to its step, closes the window
 * and offers a print. The ticks of all tabs live in the form's hidden field marcas, so they share
 * its draft and its save.
 */
import type { StaticScreenProps } from '@react-navigation/native';
import { useState } from 'react';

import { avancar } from '@/atendimento/acoesEtapas';
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { perguntarSeImprime } from '@/atendimento/impressao';
import { BarraDeAbas } from '@/componentes/Abas';
import { BotaoBase } from '@/componentes/BotaoBase';
import { Dialogo } from '@/componentes/Dialogo';
import { itensDe, lista, oculto, texto } from '@/componentes/formulario/campos';
import type { Campo, Campos } from '@/componentes/formulario/estadoFormulario';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { Formulario } from '@/componentes/formulario/Formulario';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { Rolagem } from '@/componentes/Rolagem';
import { Texto } from '@/componentes/Texto';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { usePosicaoAtual } from '@/componentes/usePosicaoAtual';
import type { Apr } from '@/domain/apr';
import { EnumEtapas, EnumFormaApr, EnumInformarAPR, EnumTipoAprTarefa as Tarefa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { rascunhoDe } from '@/estado/rascunhos';
import { getAplicParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';

import { AbaEpiApr, AbaProcedApr, AbaRiscosApr } from './AbasApr';
import { getAplicApr } from './apr';
import { imprimirApr } from './imprimirApr';
import { comMarcas, faltaNaApr, marcasDe, SEM_MARCAS, type Marcas } from './marcas';

const TITULO = 'Informar APR';

/** What both forms have in common: once the analysis is stored the window closes, and only its own step goes on. */
function useEncerrar(daEtapa?: boolean) {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { voltar } = useNavegacao();
  const posicao = usePosicaoAtual();
  const encerrar = async () => {
    // The menu opens the same window without daEtapa, and then the wizard has to stay where it is.
    // The active step is checked as well, so that a wizard standing elsewhere isn't pushed on.
    if (daEtapa && getEstado().getState().etapas.ActiveStep === EnumEtapas.Apr) await avancar();
    voltar();
    // Asked only after the window has closed. The position is read when the print starts, not when
    // the question comes up.
    perguntarSeImprime('Deseja imprimir a APR', () => imprimirApr(encaminhamento, posicao.current));
  };
  return { posicao, encerrar };
}

interface FormProps {
  apr: Apr;
  daEtapa?: boolean;
}

interface Respostas {
  tarefa: Tarefa | null;
  local: string;
  descricaoTarefa: string;
  observacaoGeral: string;
  marcas: Marcas;
}

/**
 * What the form reads and saves. marcas is derived from the analysis by marcasDe and laid beside
 * its fields.
 */
type Registro = Apr & Pick<Respostas, 'marcas'>;

/** The server takes a space for a text that was left empty. */
const paragrafo = (rotulo: string): Campo<Respostas, string> => ({
  ...texto(rotulo, {}, { multiline: true, numberOfLines: 7 }),
  ler: gravado => (gravado === ' ' ? '' : String(gravado)),
  // An empty text is stored as ' ', and ler turns that back into an empty field.
  gravar: digitado => digitado || ' ',
});

const campos: Campos<Respostas> = {
  tarefa: lista('Tarefa', {
    items: itensDe(Tarefa.valores, Tarefa.descricao),
    placeholder: 'Selecione a tarefa',
    dropDownDirection: 'BOTTOM',
  }),
  local: paragrafo('Local'),
  descricaoTarefa: paragrafo('Descritivo'),
  observacaoGeral: paragrafo('Observação'),
  marcas: oculto(SEM_MARCAS),
};

const ABAS = ['Geral', 'Riscos', 'Proced.', 'EPI/EPC'];
/**
 * The values are positions in ABAS and must match the indice tests in the markup, too: a new order
 * of tabs has to change all three.
 */
const ABA_DA_LISTA = { riscos: 1, procedimentos: 2, episEpcs: 3 };

function AprDigital({ apr, daEtapa }: FormProps) {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id, complementoSolicitacao } = encaminhamento.solicitacao;
  const { posicao, encerrar } = useEncerrar(daEtapa);
  const [ocupado, executar] = useOcupado();
  const [indice, setIndice] = useState(0);
  const rascunho = useRascunho();
  // The save given here is responder, which keeps the answers without confirming the analysis. The
  // print uses it through form.salvar, while the save button passes confirmar to
  // form.estado.salvar instead.
  const form = useFormulario<Respostas, Registro>(
    campos,
    async () => ({ ...apr, marcas: marcasDe(apr) }),
    respostas => getAplicApr().responder(id, posicao.current, respostas),
    rascunho,
  );

  const salvar = async () => {
    // The current ticks are laid over the analysis as it was read, so that gaps show before
    // anything is stored. With no equipment ticked, falta.lista is 'episEpcs' and tab 3 opens
    // under the message.
    const falta = faltaNaApr(comMarcas(apr, form.estado.atual().valores.marcas));
    if (falta) {
      setIndice(ABA_DA_LISTA[falta.lista]);
      return Dialogo.abrir({ mensagem: falta.mensagem });
    }
    const gravar = (respostas: object) => getAplicApr().confirmar(id, posicao.current, respostas);
    // If the save fails, the window stays open with its ticks, and the wizard doesn't move.
    if (await form.estado.salvar(gravar)) await encerrar();
  };
  const imprimir = async () => {
    // The way to the printer's settings closes the window.
    if (await form.salvar()) await imprimirApr(encaminhamento, posicao.current);
  };

  const { marcas } = form.valores;
  const aba = { apr, marcas, aoMarcar: (novas: Marcas) => form.mudar({ marcas: novas }) };
  // The key gives each tab a fresh scroll view, so none starts at the place where the last one was
  // scrolled to. Changing tabs loses no input, because the form's state lives in this component
  // and not in the tab. A mandatory analysis shows the window with semVolta.
  return (
    <FolhaModal
      titulo={TITULO}
      inteira
      semVolta={complementoSolicitacao?.informarAPR === EnumInformarAPR.Obrigatorio}
      acoes={
        <BotaoBase conteudo={{ iconName: 'print' }} enable={!ocupado} onPress={() => executar(imprimir)} />
      }
      salvando={ocupado}
      aoSalvar={() => executar(salvar)}
    >
      <BarraDeAbas titulos={ABAS} indice={indice} aoMudar={setIndice} />
      <Rolagem key={indice}>
        {indice === 0 && <Formulario {...form} />}
        {indice === 1 && <AbaRiscosApr {...aba} />}
        {indice === 2 && <AbaProcedApr {...aba} />}
        {indice === 3 && <AbaEpiApr {...aba} />}
      </Rolagem>
    </FolhaModal>
  );
}

interface Vinculo {
  numeroAprVinculada: string;
}

/**
 * parseInt reads up to the first character that isn't a digit: '12a' gives 12, while 'a12' gives
 * NaN. The wizard's card is stricter and refuses '12a'.
 */
const numeroDe = (digitado: string) => parseInt(digitado, 10);

const camposDoVinculo: Campos<Vinculo> = {
  numeroAprVinculada: {
    ...texto('Numero APR', {}, { inputMode: 'numeric', multiline: true }),
    gravar: numeroDe,
  },
};

/** The crew has made the analysis on paper. */
function InformarApr({ apr, daEtapa }: FormProps) {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id } = encaminhamento.solicitacao;
  const { posicao, encerrar } = useEncerrar(daEtapa);
  const [ocupado, executar] = useOcupado();
  const form = useFormulario<Vinculo, Pick<Apr, 'numeroAprVinculada'>>(
    camposDoVinculo,
    async () => apr,
    async vinculo => {
      // The open card takes the number over, whatever was left typed there.
      await rascunhoDe(encaminhamento.id, EnumEtapas.Apr).apagar();
      await getAplicApr().confirmar(id, posicao.current, vinculo);
    },
    useRascunho('vinculo'),
  );
  const salvar = async () => {
    if (await form.salvar()) await encerrar();
  };
  // NaN is no safe integer, so the save button stays off until the text begins with a number.
  return (
    <FolhaModal
      titulo={TITULO}
      salvando={ocupado}
      podeSalvar={Number.isSafeInteger(numeroDe(form.valores.numeroAprVinculada))}
      aoSalvar={() => executar(salvar)}
    >
      <Formulario {...form} />
    </FolhaModal>
  );
}

async function ler(codigo: number) {
  const parametros = await getAplicParametrosSolicitacoes().recuperar();
  // Without stored parameters this is false, and the window asks for a number.
  const digital = parametros?.formaApr === EnumFormaApr.AprDigital;
  return { apr: await getAplicApr().ler(codigo), digital };
}

/** The risk analysis of the request, in the form that the company uses. */
export function ModalSolicitacaoApr({ route }: StaticScreenProps<{ daEtapa?: boolean } | undefined>) {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  // Unlike the wizard's card, the window names no class to be read again for: the form keeps the
  // analysis that it was opened with.
  const { valor, ...leitura } = useLeitura(() => ler(id));
  // Chosen before the value is there, which does no harm: the form is rendered only once an
  // analysis has been read.
  const Form = valor?.digital ? AprDigital : InformarApr;
  if (valor?.apr) return <Form apr={valor.apr} daEtapa={route.params?.daEtapa} />;
  return (
    <FolhaModal titulo={TITULO}>
      <Leitura {...leitura}>
        <Texto>Não há apr para informar.</Texto>
      </Leitura>
    </FolhaModal>
  );
}
