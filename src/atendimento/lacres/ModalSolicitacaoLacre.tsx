/*
 * Lets the crew enter the seals of a request and saves them as one list that replaces the stored
 * one. useLinhas holds the rows, read through comNomes; LinhasDigitadas edits one row at a time by
 * the rules in campos; FolhaModal starts the save.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { isEmptyOrSpaces } from '@/base/textos';
import { SearchFieldLacre } from '@/componentes/campos/listas';
import { busca, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { LinhasDigitadas } from '@/componentes/formulario/LinhasDigitadas';
import { useLinhas } from '@/componentes/formulario/useLinhas';
import { useNavegacao } from '@/componentes/useNavegacao';
import { getAplicLocalLacre } from '@/listas/localLacre';

import { getAplicLacresSolicitacao } from './lacres';

interface Lacre {
  codigoLocalLacre: number;
  lacre: string;
  /** Of the location. */
  nome?: string;
}

/**
 * The location is null until one is picked. The rule names what is refused: a seal that is empty
 * or only spaces.
 */
const campos: Campos<{ codigoLocalLacre: number | null; lacre: string }> = {
  codigoLocalLacre: busca(SearchFieldLacre, { erro: 'Campo obrigatório.' }),
  lacre: texto('Lacre', { regra: isEmptyOrSpaces, erro: 'Para salvar insira o lacre.' }, { multiline: true }),
};

/**
 * Fetches the locations in one call and keeps the order of the seals. An unknown location leaves
 * nome undefined, and the row then shows its code instead.
 */
async function comNomes(lacres: Lacre[]): Promise<Lacre[]> {
  const locais = await getAplicLocalLacre().recuperarPorIds(lacres.map(lacre => lacre.codigoLocalLacre));
  return lacres.map(({ codigoLocalLacre, lacre }) => {
    const nome = locais.find(({ id }) => id === codigoLocalLacre)?.nome;
    return { codigoLocalLacre, lacre, nome };
  });
}

/** The seals that the crew has placed: one for each location. */
export function ModalSolicitacaoLacre() {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { voltar } = useNavegacao();
  const rascunho = useRascunho();
  // Kept apart from the list's draft, so that a half-typed row and the added rows don't overwrite
  // each other.
  const rascunhoDaLinha = useRascunho('linha');
  const lista = useLinhas<Lacre>(
    async () => comNomes(await getAplicLacresSolicitacao().ler(id)),
    lacres => getAplicLacresSolicitacao().substituir(id, lacres),
    undefined,
    rascunho,
  );
  // The window closes only if the save succeeded; otherwise the rows stay on screen.
  const salvar = async () => {
    if (await lista.salvar()) voltar();
  };
  // Saving needs a finished read and at least one row. A new row passes through comNomes as a list
  // of one, to get its name.
  return (
    <FolhaModal
      titulo="Alocar lacre"
      icone="sticker-text-outline"
      salvando={lista.fase === 'salvando'}
      podeSalvar={lista.fase === 'pronto' && lista.linhas.length > 0}
      aoSalvar={salvar}
    >
      <LinhasDigitadas
        lista={lista}
        campos={campos}
        rascunho={rascunhoDaLinha}
        montar={async lacre => (await comNomes([lacre]))[0]}
        chave="codigoLocalLacre"
        descrever={({ codigoLocalLacre, nome, lacre }) => ({
          descricao: nome || String(codigoLocalLacre),
          outrasColunas: [{ descricao: 'Lacre: ', valor: lacre }],
        })}
        vazia="Nenhum lacre informado."
      />
    </FolhaModal>
  );
}
