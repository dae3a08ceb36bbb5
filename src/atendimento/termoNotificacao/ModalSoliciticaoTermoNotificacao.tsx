/*
 * Shows the window in which the crew lists the notification items of a request, adds a remark, and
 * saves or prints the term. Stored values are loaded into a form whose hidden field holds the
 * items, and saving hands the remark, the item ids and the current position to emitir. Printing
 * goes through the same checks and saves pending changes first, so that the receipt is built from
 * stored data.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { imprimir } from '@/atendimento/impressao';
import { BotaoBase } from '@/componentes/BotaoBase';
import { SearchFieldTermoNotificacao } from '@/componentes/campos/listas';
import { Dialogo } from '@/componentes/Dialogo';
import { busca, oculto, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { Formulario } from '@/componentes/formulario/Formulario';
import { LinhasDigitadas } from '@/componentes/formulario/LinhasDigitadas';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { linhasDe } from '@/componentes/formulario/useLinhas';
import { perguntar } from '@/componentes/perguntar';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { usePosicaoAtual } from '@/componentes/usePosicaoAtual';
import { getAplicItensTermoNotificacao } from '@/listas/itensTermoNotificacao';

import { reciboTermoNotificacao } from './recibo';
import {
  getAplicTermoItemNotificacaoSolicitacoes,
  getAplicTermoNotificacaoSolicitacoes,
} from './termoNotificacao';

interface Item {
  id: number;
  descricao: string;
}

interface Termo {
  observacao: string;
  linhas: Item[];
}

/**
 * The id stays null until an item is picked. The rest of the row is filled in by lerItem.
 */
const camposDoItem: Campos<{ id: number | null }> = {
  id: busca(SearchFieldTermoNotificacao, { erro: 'Campo obrigatório.' }),
};

/**
 * The items are a hidden field because LinhasDigitadas shows and edits them, yet they must load,
 * count as changes and be saved along with the remark.
 */
const campos: Campos<Termo> = {
  observacao: texto('Observação', {}, { multiline: true, numberOfLines: 7, maxLength: 429 }),
  linhas: oculto<Item[]>([]),
};

async function ler(codigo: number): Promise<Partial<Termo>> {
  const termo = await getAplicTermoNotificacaoSolicitacoes().ler(codigo);
  // A request without a term gives no values, so the form keeps its own defaults.
  if (!termo) return {};
  const itens = await getAplicTermoItemNotificacaoSolicitacoes().ler(codigo);
  // An item whose description is missing or empty is shown by its number: id 12 becomes the text
  // 12.
  return {
    observacao: termo.observacao ?? '',
    linhas: itens.map(({ codigoItemNotificacao: id, itemTermoNotificacao }) => ({
      id,
      descricao: itemTermoNotificacao?.descricao || String(id),
    })),
  };
}

async function lerItem(id: number): Promise<Item> {
  const item = await getAplicItensTermoNotificacao().recuperarPorId(id);
  // Throwing keeps an id that is not in the list from becoming a row.
  if (!item) throw new Error('Item não encontrado na lista de termos de notificação');
  return { id, descricao: item.descricao || String(id) };
}

/** What the customer is notified of. A request has one term, which can be corrected and printed again. */
export function ModalSoliciticaoTermoNotificacao() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { solicitacao } = encaminhamento;
  const { voltar } = useNavegacao();
  // The position is read from the ref when the form is saved, not when the window opens.
  const posicao = usePosicaoAtual();
  // Saving and printing share this one busy state, so the print button is disabled during either.
  const [imprimindo, executar] = useOcupado();
  const form = useFormulario<Termo, Termo>(
    campos,
    () => ler(solicitacao.id),
    ({ observacao, linhas }) =>
      getAplicTermoNotificacaoSolicitacoes().emitir(
        solicitacao,
        observacao,
        linhas.map(({ id }) => id),
        posicao.current,
      ),
    useRascunho(),
  );
  const itens = linhasDe<Item, Termo>(form);
  // A half-entered item has a draft of its own, apart from the draft of the whole term.
  const rascunhoDoItem = useRascunho('item');
  const { preparar, atual, mudou } = form.estado;

  /** Who only looks at a term leaves its hour and place. */
  const salvarMudancas = async () => !mudou() || form.salvar();
  /** Always what is stored: the customer gets what the server gets. */
  const imprimirTermo = async () => {
    if (!(await preparar())) return;
    // The values are read after preparar has finished, since those of the last render may be
    // older. With no items it stops before anything is saved or printed.
    if (!atual().valores.linhas.length) {
      return Dialogo.abrir({ mensagem: 'Os termos de notificação ainda não foi preenchido' });
    }
    if (!(await salvarMudancas())) return;
    // The window closes only if imprimir reports success. Otherwise it stays open for another try.
    if (await imprimir(reciboTermoNotificacao, encaminhamento.id, { soAvisar: true })) voltar();
  };
  const salvar = async () => {
    if (!(await preparar()) || !(await salvarMudancas())) return;
    // The term is already stored at this point. Yes prints it, no closes the window, and an answer
    // that is neither leaves the window open.
    const resposta = await perguntar('Deseja imprimir o termo de notificação?');
    if (resposta) await imprimirTermo();
    else if (resposta === false) voltar();
  };

  return (
    <FolhaModal
      titulo="Alocar termos de notificação"
      icone="sticker-text-outline"
      salvando={form.fase === 'salvando' || imprimindo}
      podeSalvar={form.fase === 'pronto' && itens.linhas.length > 0}
      aoSalvar={() => executar(salvar)}
      acoes={
        <BotaoBase
          conteudo={{ iconName: 'print' }}
          enable={!imprimindo && form.fase !== 'ilegivel'}
          onPress={() => void executar(imprimirTermo)}
        />
      }
    >
      <LinhasDigitadas
        lista={{ ...form, ...itens }}
        campos={camposDoItem}
        rascunho={rascunhoDoItem}
        montar={({ id }) => lerItem(id)}
        chave="id"
        descrever={({ descricao }) => ({ descricao })}
        podeEditar={false}
        podeRemover
        vazia="Nenhum termo de notificação informado."
      >
        <Formulario {...form} />
      </LinhasDigitadas>
    </FolhaModal>
  );
}
