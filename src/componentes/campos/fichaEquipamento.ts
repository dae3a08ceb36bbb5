import { busca, itensDe, lista, oculto, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { EnumFase, EnumTipoEquipto } from '@/enums';
import { fasesPossiveis, lerEquipamento, type EnumManobravel } from '@/map/equipamentos';

import { PICKER_DO_TIPO, SearchFieldEquipamento, SearchFieldSubestacao } from './equipamentos';

/** The element of the network that a form names: its kind, its key, and what the map tells of it. */
export interface FichaEquipamento {
  tipoEquipto: EnumManobravel | null;
  equipamento: number | null;
  tipoSeccionador: string;
  descricaoChave: string;
  /** Where a feeder comes from. */
  subestacao: number | null;
  municipio: string;
  fase: EnumFase | null;
  placa: string;
  tensaoFatoGerador: string;
}

/** Nothing is known of an element that nobody has named. */
export const SEM_DETALHES = {
  tipoSeccionador: '',
  descricaoChave: '',
  subestacao: null,
  municipio: '',
  fase: null,
  placa: '',
  tensaoFatoGerador: '',
};

/**
 * What the map tells of an element. Of one that it doesn't know it tells nothing, of a substation no voltage: a form keeps
 * what it has.
 */
export async function detalhesDoEquipamento(
  tipo: EnumManobravel | null,
  id: number | string | null | undefined,
): Promise<Partial<FichaEquipamento>> {
  const lido = await lerEquipamento(tipo, id);
  if (!lido) return {};
  return {
    tipoSeccionador: lido.tipo ?? '',
    descricaoChave: lido.descricaoChave ?? '',
    subestacao: Number(lido.idSubestacao) || null,
    municipio: `${lido.idRegiao} - ${lido.descricaoRegiao ?? lido.nomeRegiao ?? ''}`,
    fase: EnumFase.valores.find(fase => fase === lido.fases) ?? null,
    placa: lido.numeroPlaca ?? '',
    ...(lido.tensaoNominalPdf !== undefined && { tensaoFatoGerador: String(lido.tensaoNominalPdf) }),
  };
}

const de =
  (...tipos: EnumManobravel[]) =>
  ({ tipoEquipto }: FichaEquipamento) =>
    tipoEquipto !== null && tipos.includes(tipoEquipto);
const { Transformador, Seccionador, Alimentador } = EnumTipoEquipto;
const comPlaca = de(Transformador, Seccionador);
const nunca = () => false;

/**
 * The fields with which a form asks for an element of the network. A new kind starts with the element that `sugerir`
 * gives, and `detalhar` tells what is known of it. What a form wants otherwise it sets in the fields that it gets.
 */
export const camposDoEquipamento = (
  tipos: readonly EnumManobravel[],
  sugerir: (tipo: EnumManobravel) => number | string | null | undefined,
  rotulo = '',
  detalhar = detalhesDoEquipamento,
): Campos<FichaEquipamento> => ({
  tipoEquipto: lista(
    rotulo,
    {
      items: itensDe(tipos, EnumTipoEquipto.descricao),
      placeholder: 'Selecione o equipamento',
      abreCampos: true,
    },
    {
      aoMudar: async tipo => {
        const equipamento = (tipo && Number(sugerir(tipo))) || null;
        return { ...SEM_DETALHES, equipamento, ...(await detalhar(tipo, equipamento)) };
      },
    },
  ),
  equipamento: {
    ...busca<FichaEquipamento, number>(SearchFieldEquipamento, {
      erro: 'Campo obrigatório.',
      visivel: ({ tipoEquipto }) => tipoEquipto !== null,
      entradas: ({ tipoEquipto }) => ({ tipo: tipoEquipto }),
      aoMudar: (id, { tipoEquipto }) => detalhar(tipoEquipto, id),
    }),
    rotulo: ({ tipoEquipto }) => (tipoEquipto ? PICKER_DO_TIPO[tipoEquipto].rotulo : ''),
  },
  tipoSeccionador: texto('Tipo', {
    erro: 'Para salvar insira o tipo do seccionador.',
    visivel: de(Seccionador),
  }),
  descricaoChave: oculto(''),
  subestacao: busca(SearchFieldSubestacao, { visivel: de(Alimentador), editavel: nunca }),
  municipio: texto(
    'Municipio',
    { erro: 'Para salvar insira o municipio.', visivel: comPlaca, editavel: nunca },
    { multiline: true },
  ),
  fase: lista(
    'Fase',
    { items: itensDe(fasesPossiveis(EnumFase.Abc)), placeholder: 'Selecione a fase' },
    { visivel: comPlaca, editavel: nunca },
  ),
  placa: texto('Nº de placa', {
    erro: 'Para salvar insira o nº de placa.',
    visivel: comPlaca,
    editavel: nunca,
  }),
  tensaoFatoGerador: texto('Tensão fato gerador', {
    erro: 'Para salvar insira a tensão fato gerador.',
    visivel: ({ tipoEquipto }) => tipoEquipto !== null,
    editavel: nunca,
  }),
});
