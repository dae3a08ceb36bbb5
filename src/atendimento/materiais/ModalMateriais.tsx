/*
 * Lets the crew edit the materials of one request and stores them as a whole list. The list hook
 * reads the stored rows and joins the catalogue's names to them; the line form turns what is typed
 * into a row of the same shape, named in the same way. Saving hands the rows to substituir, and
 * the sheet closes only if that succeeds. The list and the line being typed have separate drafts.
 */
import { useState } from 'react';

import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SearchFieldMaterial } from '@/componentes/campos/listas';
import { busca, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { LinhasDigitadas } from '@/componentes/formulario/LinhasDigitadas';
import { useLinhas } from '@/componentes/formulario/useLinhas';
import { useNavegacao } from '@/componentes/useNavegacao';
import { getAplicMateriais } from '@/listas/materiais';

import { getAplicMateriaisSolicitacao } from './materiais';

interface Material {
  idMaterial: number;
  qtdeMateriais: number;
  nome?: string;
}

/** The whole number that the text begins with: what follows it doesn't count. */
const inteiroDe = (digitada: string) => Number.parseInt(digitada, 10);

/**
 * A regra that answers true marks an error. Empty text parses to NaN, and NaN > 0 is false, so the
 * negated comparison rejects it together with 0 and negatives; a plain <= 0 would let NaN through.
 * "3,7" passes and counts as 3.
 */
const campos: Campos<{ idMaterial: number | null; qtdeMateriais: string }> = {
  idMaterial: busca(SearchFieldMaterial, { erro: 'Campo obrigatório.' }),
  qtdeMateriais: texto(
    'Quantidade',
    { regra: digitada => !(inteiroDe(digitada) > 0), erro: 'Para salvar insira a quantidade.' },
    { inputMode: 'numeric' },
  ),
};

/**
 * Reads the catalogue once for the whole list. A code that it lacks keeps its row with nome
 * undefined, and the list then shows the code instead.
 */
async function comNomes(materiais: Material[]): Promise<Material[]> {
  const codigos = materiais.map(({ idMaterial }) => idMaterial);
  const catalogo = await getAplicMateriais().recuperarMateriaisPorCodigos(codigos);
  return materiais.map(({ idMaterial, qtdeMateriais }) => {
    const nome = catalogo.find(({ codigoMaterial }) => codigoMaterial === idMaterial)?.nome;
    return { idMaterial, qtdeMateriais, nome };
  });
}

/** The materials that the crew has used. */
export function ModalMateriais() {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { voltar } = useNavegacao();
  const rascunho = useRascunho();
  const rascunhoDaLinha = useRascunho('linha');
  // Lets an emptied list be saved. Without it, removing the last stored row would disable the save
  // button, and the stored rows could not be cleared from here.
  const [haviaGravados, setHaviaGravados] = useState(false);
  const lista = useLinhas<Material>(
    async () => {
      const gravados = await getAplicMateriaisSolicitacao().ler(id);
      setHaviaGravados(gravados.length > 0);
      return comNomes(gravados);
    },
    materiais => getAplicMateriaisSolicitacao().substituir(id, materiais),
    undefined,
    rascunho,
  );
  const salvar = async () => {
    if (await lista.salvar()) voltar();
  };
  return (
    <FolhaModal
      titulo="Alocar materiais"
      icone="sticker-text-outline"
      salvando={lista.fase === 'salvando'}
      podeSalvar={lista.fase === 'pronto' && (lista.linhas.length > 0 || haviaGravados)}
      aoSalvar={salvar}
    >
      <LinhasDigitadas
        podeRemover
        lista={lista}
        campos={campos}
        rascunho={rascunhoDaLinha}
        montar={async ({ idMaterial, qtdeMateriais }) =>
          (await comNomes([{ idMaterial, qtdeMateriais: inteiroDe(qtdeMateriais) }]))[0]
        }
        chave="idMaterial"
        descrever={({ idMaterial, nome, qtdeMateriais }) => ({
          descricao: nome || String(idMaterial),
          outrasColunas: [{ descricao: 'Quantidade: ', valor: qtdeMateriais }],
        })}
        vazia="Nenhum material informado."
      />
    </FolhaModal>
  );
}
