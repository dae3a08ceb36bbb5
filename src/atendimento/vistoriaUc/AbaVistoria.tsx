/*
 * Shows the checklist of an inspection as a form whose fields are made from the items themselves.
 * The items are loaded first, then each becomes a switch and a situation, and on saving the
 * answers are matched to their items again through keys built from the item's id. All items are
 * written back together, including those not inspected.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { QTD_REG_BLOCO_INSERT_UPDATE } from '@/base/repositorios';
import { opcaoPorLetra, simNao } from '@/componentes/formulario/campos';
import type { Campo, Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { ItemVistoriaUnidadeConsumidoraSolicitacao as Item } from '@/domain/vistoriaUcSolicitacao';
import { EnumItemVistoriaSituacao as Situacao } from '@/enums';

import { getAplicItemVistoriaUnidadeConsumidoraSolicitacao } from './vistoriaUcSolicitacao';

/** A switch for each item, and the situation found of those that were inspected. */
type Respostas = Record<string, Situacao | boolean | null>;
/**
 * One type for both kinds of answer, since the keys are only known at run time; the casts in
 * camposDe fit the narrower fields to it.
 */
type Resposta = Campo<Respostas, Situacao | boolean | null>;

/**
 * The prefix keeps the two answers of an item apart: id 7 gives 'vistoriado/7' and 'situacao/7'.
 * Loading, visibility and saving must all build the keys with these two functions.
 */
const vistoriado = ({ id }: Item) => `vistoriado/${id}`;
const situacao = ({ id }: Item) => `situacao/${id}`;
/**
 * Turns 'QUADRO DE MEDIÇÃO' into 'Quadro de medição'. An empty text stays empty.
 */
const emFrase = (texto: string) => texto.charAt(0).toUpperCase() + texto.slice(1).toLowerCase();
/** An item without a letter shows as adequate, and keeps none until the crew chooses. */
const letraDe = ({ situacaoEncontrado }: Item) =>
  situacaoEncontrado.trim() || Situacao.letra[Situacao.Adequado];
/**
 * Returns the stored text unless the letter differs from the one shown at the start. An item
 * stored as ' ' shows the adequate letter; saving it untouched writes ' ' again, while another
 * letter is stored as chosen. The comparison is by value, so picking the letter that was already
 * shown also keeps the stored text.
 */
const letraEscolhida = (item: Item, letra: string) =>
  letra && letra !== letraDe(item) ? letra : item.situacaoEncontrado;

function camposDe(itens: Item[]): Campos<Respostas> {
  const campos: Campos<Respostas> = {};
  for (const item of itens) {
    campos[vistoriado(item)] = simNao(emFrase(item.descricaoItem), {
      entradas: () => ({ inverseLabel: true }),
    }) as unknown as Resposta;
    // The closure ties the situation to the switch of its own item. The comparison with true is
    // needed because an answer may also be a letter or null.
    campos[situacao(item)] = opcaoPorLetra(
      'Situação encontrada',
      Situacao,
      { visivel: (respostas: Respostas) => respostas[vistoriado(item)] === true },
      { required: true, isRemoveFirst: false },
    ) as unknown as Resposta;
  }
  return campos;
}

/**
 * Separate from AbaVistoria because the fields are built from the items, which must therefore be
 * there when the form is first set up.
 */
function Checklist({ itens }: { itens: Item[] }) {
  // Both directions go through itens: loading makes two entries for each item, and saving turns
  // them back into one row with its id. The situation passes through letraDe on the way in and
  // letraEscolhida on the way out, so a default that was merely shown is not stored.
  const form = useFormulario<Respostas, Record<string, string>>(
    camposDe(itens),
    async () =>
      Object.fromEntries(
        itens.flatMap(item => [
          [vistoriado(item), item.vistoriado],
          [situacao(item), letraDe(item)],
        ]),
      ),
    respostas =>
      getAplicItemVistoriaUnidadeConsumidoraSolicitacao().salvarBloco(
        itens.map(item => ({
          id: item.id,
          vistoriado: respostas[vistoriado(item)],
          situacaoEncontrado: letraEscolhida(item, respostas[situacao(item)]),
        })),
        QTD_REG_BLOCO_INSERT_UPDATE,
      ),
    useRascunho('itens'),
  );
  useSecao('vistoria', form);
  return <Formulario {...form} />;
}

/** The checklist that came with the inspection. */
export function AbaVistoria() {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { valor, ...leitura } = useLeitura(() =>
    getAplicItemVistoriaUnidadeConsumidoraSolicitacao().recuperarItemVistoriaPorSolicitacao(id),
  );
  // Nothing is rendered inside until the items have arrived. An empty list still counts as a value
  // and gives a form without fields.
  return <Leitura {...leitura}>{valor && <Checklist itens={valor} />}</Leitura>;
}
