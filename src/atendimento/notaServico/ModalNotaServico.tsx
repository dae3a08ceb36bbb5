/*
 * Builds the modal form for a request's service note, and the question asked when the crew
 * concludes without one. The form joins the note's own fields with a card of the network element
 * it concerns. Opening it loads the stored note, or address data from the request if there is
 * none. Saving takes out what only the form needs and passes the note and the element's number
 * separately to gravarNota. The question reads the same store to see whether a note exists.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import {
  camposDoEquipamento,
  detalhesDoEquipamento,
  type FichaEquipamento,
} from '@/componentes/campos/fichaEquipamento';
import {
  SearchFieldAreaNotaServico,
  SearchFieldFuncionarioNotaServico,
  SearchFieldMotivoNotaServico,
  SearchFieldTipoNotaServico,
} from '@/componentes/campos/listas';
import { bairro, municipio } from '@/componentes/campos/lugar';
import { busca, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FormularioModal } from '@/componentes/formulario/FolhaModal';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { perguntar } from '@/componentes/perguntar';
import type { NotaServicoSolicitacao } from '@/domain/notaServicoSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumTipoDialogo } from '@/enums';
import { getAplicParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';
import { EQUIPAMENTOS, NIVEIS, type EnumNivel } from '@/map/equipamentos';

import { getAplicNotaServicoSolicitacao } from './notaServico';

interface Nota extends FichaEquipamento {
  idTipoNotaServico: number | null;
  idMotivoNotaServico: number | null;
  idAreaOrigem: number | null;
  idAreaDestino: number | null;
  idFuncionarioResponsavel: number | null;
  descricao: string;
  endereco: string;
  idRegiao: number | null;
  idBairro: number | null;
}

const erro = 'Campo obrigatório.';

/** What the map tells of the element only shows here: nothing of it has to be there. */
function equipamentoDe(solicitacao: Solicitacao): Campos<FichaEquipamento> {
  // Type and number are set apart because they keep the rules they come with; only the remaining
  // details are relaxed below.
  const { tipoEquipto, equipamento, ...detalhes } = camposDoEquipamento(NIVEIS, tipo =>
    EQUIPAMENTOS[tipo as EnumNivel].daSolicitacao(solicitacao),
  );
  // The replacement rule refuses nothing, so an empty detail cannot block saving.
  // Object.fromEntries loses the type of each key, which the cast restores.
  const livres = Object.fromEntries(
    Object.entries(detalhes).map(([chave, campo]) => [chave, { ...campo, regra: () => false }]),
  ) as unknown as typeof detalhes;
  // Order matters here: tipoSeccionador and fase come after the spread so that their changes win
  // over the relaxed copies. Setting editavel to undefined takes away any condition that fase came
  // with.
  return {
    tipoEquipto: { ...tipoEquipto, secao: 'Equipamento' },
    equipamento,
    ...livres,
    tipoSeccionador: {
      ...livres.tipoSeccionador,
      editavel: () => false,
      // Shows code and description as one text: 'F' with 'Fusível' gives 'F - Fusível'. An empty
      // part is dropped together with the dash, so 'F' alone stays 'F'.
      entradas: ({ tipoSeccionador, descricaoChave }) => ({
        valor: [tipoSeccionador, descricaoChave].filter(Boolean).join(' - '),
      }),
    },
    fase: { ...livres.fase, editavel: undefined },
  };
}

/**
 * Built for each request, since the element card reads its equipment from it. Municipality and
 * district each name the other's field, which links the two.
 */
const camposDe = (solicitacao: Solicitacao): Campos<Nota> => ({
  idTipoNotaServico: busca(SearchFieldTipoNotaServico, { erro }),
  idMotivoNotaServico: busca(SearchFieldMotivoNotaServico, { erro }),
  idAreaOrigem: busca(SearchFieldAreaNotaServico, { erro }, { label: 'Área de origem' }),
  idAreaDestino: busca(SearchFieldAreaNotaServico, { erro }, { label: 'Área de destino' }),
  idFuncionarioResponsavel: busca(SearchFieldFuncionarioNotaServico, { erro }),
  descricao: texto(
    'Descrição',
    { erro: 'Para salvar insira a descrição.' },
    { multiline: true, numberOfLines: 4 },
  ),
  endereco: texto('Endereço', { secao: 'Endereço', erro: 'Para salvar insira o endereço.' }),
  idRegiao: municipio('idBairro', { erro }),
  idBairro: bairro('idRegiao', { erro }),
  ...(equipamentoDe(solicitacao) as unknown as Pick<Campos<Nota>, keyof FichaEquipamento>),
});

async function ler(solicitacao: Solicitacao) {
  const gravada = await getAplicNotaServicoSolicitacao().ler(solicitacao.id);
  if (!gravada) {
    // A new note starts with the request's address and place only; a null district becomes
    // undefined.
    const { endereco, codigoBairro, regiao } = solicitacao;
    return { endereco, idRegiao: regiao?.id, idBairro: codigoBairro ?? undefined };
  }
  // Saving writes an empty text when no element is chosen, whereas the form expects null, so this
  // turns it back.
  const tipoEquipto = (gravada.tipoEquipamento || null) as EnumNivel | null;
  if (!tipoEquipto) return { ...gravada, tipoEquipto };
  // Each kind of element has its own columns in the note, and nota names those for number and
  // region. For a transformer these are idItransfor and idRegiaoIt.
  const { id, idRegiao } = EQUIPAMENTOS[tipoEquipto].nota;
  const equipamento = Number(gravada[id]);
  // What the map can't tell shows as it was stored.
  const detalhes = await detalhesDoEquipamento(tipoEquipto, equipamento).catch(() => ({}));
  // The map's details are spread last and win over stored values of the same name. A kind without
  // a region column leaves municipio without a value.
  return { ...gravada, tipoEquipto, equipamento, municipio: idRegiao && gravada[idRegiao], ...detalhes };
}

/** A note to another area of the back office. A request has one, which can be corrected. */
export function ModalNotaServico() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { solicitacao } = encaminhamento;
  const form = useFormulario<Nota, NotaServicoSolicitacao & FichaEquipamento>(
    camposDe(solicitacao),
    () => ler(solicitacao) as Promise<object>,
    nota => {
      // The number travels as its own argument because its column depends on the type.
      // tipoSeccionador is display only and is left out of the note.
      const { tipoEquipto, equipamento, tipoSeccionador: _, ...registro } = nota;
      const tipoEquipamento = (tipoEquipto ?? '') as EnumNivel | '';
      return getAplicNotaServicoSolicitacao().gravarNota(
        solicitacao,
        { ...registro, tipoEquipamento },
        equipamento,
      );
    },
    useRascunho(),
  );
  return <FormularioModal titulo="Informar Nota de Serviço" form={form} />;
}

/** Where the back office expects a note, the crew is asked before it concludes without one. */
export async function seguirSemNota(
  codigo: number,
  abrir: (rota: 'ModalNotaServico') => void,
): Promise<boolean> {
  // Resolves to true when the conclusion may go on. Missing parameters count as no note being
  // expected, so the crew is not asked.
  const parametros = await getAplicParametrosSolicitacoes().recuperar();
  if (!parametros?.lancarNotaServicoConclusao) return true;
  if (await getAplicNotaServicoSolicitacao().ler(codigo)) return true;
  const informar = await perguntar('Você não informou a nota de serviço. Deseja informar agora?', {
    tipo: EnumTipoDialogo.Atencao,
    titulo: 'Nota de serviço',
  });
  if (informar) abrir('ModalNotaServico');
  // Only an explicit no lets the conclusion go on. A yes opens the modal and holds it back, and an
  // answer that is neither true nor false holds it back without opening anything.
  return informar === false;
}
