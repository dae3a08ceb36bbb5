/*
 * Builds, fills and stores a checklist whose fields depend on the lists of inspection items and
 * services. Those lists are read first; only then is the form mounted, with one flat set of fields
 * derived from them. The key helpers are the link between the steps: the fields, the stored
 * answers and the rows to be saved are matched by the same strings, so a change of key format must
 * go through them.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { oculto, opcaoPorLetra, simNao } from '@/componentes/formulario/campos';
import type { Campo, Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { EnumEtapas, EnumItemVistoriaMedicaoTensaoSituacao as Situacao } from '@/enums';
import { getAplicItensInspecao, type ItemInspecao } from '@/listas/itensInspecao';
import { getAplicItensInspecaoServico } from '@/listas/itensInspecaoServico';

import { getAplicVistoriaMedicaoTensaoServicoSolicitacao } from './medicaoTensao';

/** Two situations for each item, and a switch for each of its services. */
type Respostas = Record<string, Situacao | boolean | null>;
type Resposta = Campo<Respostas, Situacao | boolean | null>;

const encontrado = (item: number) => `encontrado/${item}`;
const deixado = (item: number) => `deixado/${item}`;
/**
 * Service 2 of item 4 becomes servico/4/2. The slash between the numbers keeps pairs such as 1 and
 * 23 apart from 12 and 3.
 */
const servico = (item: number, sequencial: number) => `servico/${item}/${sequencial}`;

/**
 * The cast widens a field typed for situations alone to the mixed values that Respostas holds.
 */
const situacao = (rotulo: string, erro: string, regras: object = {}) =>
  opcaoPorLetra(
    rotulo,
    Situacao,
    { inicial: Situacao.NaoInformado, erro, ...regras },
    { isRemoveFirst: false },
  ) as unknown as Resposta;

/**
 * Goes through the items twice, so that the situations of all items come before the services of
 * all items. The keys are strings with a prefix, and such keys keep the order in which they are
 * inserted.
 */
function camposDe(itens: ItemInspecao[]): Campos<Respostas> {
  const campos: Campos<Respostas> = {};
  for (const [posicao, { id, descricao }] of itens.entries()) {
    // Position 0 is falsy, so the heading goes to the first item alone.
    const secao = posicao ? undefined : 'Itens de inspeção';
    campos[encontrado(id)] = situacao('Situação enc.', 'Informe a situação encontrada', {
      legenda: descricao,
      secao,
    });
    campos[deixado(id)] = situacao('Situação deixado', 'Informe a situação deixada', { aoLado: true });
  }
  for (const [posicao, { id: item, descricao, itensIsptecaoServico }] of itens.entries()) {
    const inicio = { legenda: descricao, secao: posicao ? undefined : 'Serviços' };
    // An item's legend normally sits on its first service. Without services there is none to carry
    // it, so a hidden field that draws nothing does. Its prefix is servicos, in the plural, which
    // keeps it apart from real answers, and saving doesn't collect it.
    if (!itensIsptecaoServico.length) {
      campos[`servicos/${item}`] = { ...oculto<Respostas[string]>(null), ...inicio, desenhar: () => <></> };
    }
    for (const [i, { id, codigoItemInspecao, descricao: rotulo }] of itensIsptecaoServico.entries()) {
      // Only the service at index 0 gets the legend and the heading; the others get just their
      // label.
      campos[servico(codigoItemInspecao, id)] = simNao(rotulo, i ? {} : inicio) as unknown as Resposta;
    }
  }
  return campos;
}

function Checklist({ itens }: { itens: ItemInspecao[] }) {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id } = encaminhamento.solicitacao;
  // Saving walks the listed items and services rather than the keys of the form, so stored answers
  // to withdrawn ones are not handed over again.
  const form = useFormulario<Respostas, Record<string, string>>(
    camposDe(itens),
    async () => {
      // Turns the stored rows into form values by key: a row for item 4 fills encontrado/4 and
      // deixado/4. What has no row yet is simply absent here.
      const respostas: Record<string, string> = {};
      const { itens: gravados, servicos } =
        await getAplicVistoriaMedicaoTensaoServicoSolicitacao().lerChecklist(id);
      for (const { codigoChecklist, situacaoEncontrado, situacaoDeixado } of gravados) {
        respostas[encontrado(codigoChecklist)] = situacaoEncontrado;
        respostas[deixado(codigoChecklist)] = situacaoDeixado;
      }
      for (const { codigoChecklist, sequencial, executado } of servicos) {
        respostas[servico(codigoChecklist, sequencial)] = executado;
      }
      return respostas;
    },
    respostas =>
      getAplicVistoriaMedicaoTensaoServicoSolicitacao().gravarChecklist(
        id,
        itens.map(item => ({
          codigoChecklist: item.id,
          situacaoEncontrado: respostas[encontrado(item.id)],
          situacaoDeixado: respostas[deixado(item.id)],
        })),
        itens
          .flatMap(item => item.itensIsptecaoServico)
          .map(({ id: sequencial, codigoItemInspecao }) => ({
            codigoChecklist: codigoItemInspecao,
            sequencial,
            executado: respostas[servico(codigoItemInspecao, sequencial)],
          })),
      ),
    useRascunho(EnumEtapas.Servicos),
  );
  useSecao('servicos', form);
  return <Formulario {...form} />;
}

/** An item's own relation brings withdrawn services, too. */
async function lerItens(): Promise<ItemInspecao[]> {
  // Services are matched to items by codigoItemInspecao. An item without a listed service gets an
  // empty array, never undefined, and camposDe relies on that when it asks for the length.
  const servicos = await getAplicItensInspecaoServico().recuperarListadas();
  const itens = await getAplicItensInspecao().recuperarListadas();
  return itens.map(item => ({
    ...item,
    itensIsptecaoServico: servicos.filter(({ codigoItemInspecao }) => codigoItemInspecao === item.id),
  }));
}

/** In which state the crew found and left each item, and what it did there. */
export function SecaoServicos() {
  // The checklist is mounted only once the lists are there, because its fields are derived from
  // them. An empty list is still truthy and mounts a form without fields.
  const { valor, ...leitura } = useLeitura(lerItens);
  return <Leitura {...leitura}>{valor && <Checklist itens={valor} />}</Leitura>;
}
