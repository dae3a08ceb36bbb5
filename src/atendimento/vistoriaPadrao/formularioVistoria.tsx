/*
 * Describes the inspection form as data: each field has a label, a starting value where needed, a
 * rule and a way to read from and write to the record. Small builders such as nota, medida and
 * bitola wrap the general ones so that blank input is stored as a space or a zero. The form for an
 * unconnected unit is derived from the standard one by dropping, moving and loosening fields, so a
 * change to camposVistoriaPadrao usually shows in both.
 */
import { isEmptyOrSpaces } from '@/base/textos';
import {
  SearchFieldBitolaCabo,
  SearchFieldFormacaoCabo,
  SearchFieldMaterialCabo,
} from '@/componentes/campos/cabos';
import { busca, numero, numeroEmTexto, opcao, simNao, texto } from '@/componentes/formulario/campos';
import type { Campo, Campos, Regras } from '@/componentes/formulario/estadoFormulario';
import {
  EnumNaturezaLig,
  EnumPadraoPopular,
  EnumRamalEntrada,
  EnumRamalLigAereo,
  EnumSustentacaoFerrrag,
  EnumTipoCondEntrada,
} from '@/enums';

/**
 * These are edited as strings even where they stand for numbers: compriCondAereo is 0 in
 * SEM_INSTALACAO but text here while the crew types.
 */
type Texto =
  | 'redeSecBitola'
  | 'condBitolaAereo'
  | 'compriCondAereo'
  | 'conectores'
  | 'condBitolaEntrada'
  | 'eletroduto'
  | 'eletrodutoUc'
  | 'entradaMedicaoUc'
  | 'saidaCargaUc'
  | 'bitolaSustFerrag'
  | 'protGerChave'
  | 'protGerFusivel'
  | 'protGerDisjuntor'
  | 'protMedFusivel'
  | 'protMedDisjuntor'
  | 'protMedFusivelDois'
  | 'protMedDisjuntorDois'
  | 'localMedicao'
  | 'obsTecnica';

export interface VistoriaPadrao extends Record<Texto, string> {
  naturezaLig: EnumNaturezaLig | null;
  redeSecDistr: EnumRamalLigAereo | null;
  ramalLigAereo: EnumRamalLigAereo | null;
  /**
   * The cable codes have no starting value, unlike the choices around them, so they can still be
   * null when the crew saves.
   */
  codigoFormacaoCaboAereo: string | null;
  codigoMaterialCaboAereo: string | null;
  codigoBitolaCaboAereo: string | null;
  ramalEntrada: EnumRamalEntrada | null;
  tipoCondEntrada: EnumTipoCondEntrada | null;
  sustentacaoFerrag: EnumSustentacaoFerrrag | null;
  padraoPopular: EnumPadraoPopular | null;
}

type CampoDeTexto = Campo<VistoriaPadrao, string>;
type RegrasDeTexto = Regras<VistoriaPadrao, string>;

const FIXA = { required: true };
/**
 * A rule that refuses nothing. In the numeric fields it leaves the ilegivel check as the one that
 * can still refuse, which is why they carry an erro text.
 */
const LIVRE: RegrasDeTexto = { regra: () => false };

/** The record never holds an empty text. */
const ou = (vazio: ' ' | '0', campo: CampoDeTexto): CampoDeTexto => ({
  ...campo,
  // Trimming turns the stored space back into an empty box. A stored '0' stays visible, so a count
  // left blank comes back as 0.
  ler: gravado => String(gravado).trim(),
  // Blank input never reaches the field's own gravar: spaces in Conectores are stored as '0', and
  // in Chave as a single space.
  gravar: digitado => (isEmptyOrSpaces(digitado) ? vazio : campo.gravar(digitado)),
});

const nota = (rotulo: string, regras?: RegrasDeTexto, entrada?: object) =>
  ou(' ', texto(rotulo, regras, entrada));
/**
 * regras is spread last, so a caller can add a section or layout and keep the free rule and the
 * message, or replace either by naming it.
 */
const medida = (vazio: ' ' | '0', rotulo: string, erro: string, regras?: RegrasDeTexto, entrada?: object) =>
  ou(vazio, numeroEmTexto(rotulo, { ...LIVRE, erro, ...regras }, entrada));

/**
 * Three fields share this label and message, so on screen they read alike. NOMES_VISTORIA_PADRAO
 * gives each its own name for the refusal dialog.
 */
const bitola = (regras?: RegrasDeTexto) =>
  medida(' ', 'Bitola awg/mm²', 'Para salvar insira a bitola condutor.', regras);
const alta = { multiline: true };
const protecao = (regras?: RegrasDeTexto) => nota('Fusível', regras);
/**
 * aoLado sets it beside the field before it, so each disjuntor is declared right after its fuse.
 */
const disjuntor = () => nota('Disjuntor', { aoLado: true });

const SECUNDARIA = 'Rede Secundária de Distribuição';
const RAMAL = 'Ramal de Ligação';
/**
 * Named erro so that the cable searches can pass it in shorthand.
 */
const erro = 'Campo obrigatório.';

/** What the crew finds at a unit whose metering standard it inspects. */
export const camposVistoriaPadrao: Campos<VistoriaPadrao> = {
  naturezaLig: opcao(
    'Natureza',
    EnumNaturezaLig,
    { inicial: EnumNaturezaLig.LigacaoNova, secao: SECUNDARIA },
    FIXA,
  ),
  redeSecDistr: opcao(
    'Rede secundária distribuição',
    EnumRamalLigAereo,
    { inicial: EnumRamalLigAereo.Aluminio },
    FIXA,
  ),
  redeSecBitola: bitola(),
  ramalLigAereo: opcao(
    'Tipo de Ramal',
    EnumRamalLigAereo,
    { inicial: EnumRamalLigAereo.Cobre, secao: RAMAL },
    FIXA,
  ),
  condBitolaAereo: bitola(),
  codigoFormacaoCaboAereo: busca(SearchFieldFormacaoCabo, { erro }),
  codigoMaterialCaboAereo: busca(SearchFieldMaterialCabo, { erro }),
  codigoBitolaCaboAereo: busca(SearchFieldBitolaCabo, { erro }),
  compriCondAereo: numero('Comp. do Condutor', {
    ...LIVRE,
    erro: 'Para salvar insira o comprimento do condutor.',
  }),
  conectores: medida('0', 'Conectores', 'Para salvar insira os conectores.', { aoLado: true }),
  ramalEntrada: opcao(
    'Tipo de Ramal',
    EnumRamalEntrada,
    { inicial: EnumRamalEntrada.Aereo, secao: 'Ramal de entrada' },
    FIXA,
  ),
  tipoCondEntrada: opcao('Tipo de Entrada', EnumTipoCondEntrada, { inicial: EnumTipoCondEntrada.Fio }, FIXA),
  condBitolaEntrada: bitola(),
  eletroduto: medida('0', 'Eletroduto', 'Para salvar insira o eletroduto.', {}, alta),
  eletrodutoUc: medida(
    '0',
    'Eletroduto',
    'Para salvar insira o eletroduto.',
    { secao: 'Unidade consumidora' },
    alta,
  ),
  entradaMedicaoUc: medida(
    '0',
    'Entrada medição UC',
    'Para salvar insira a entrade de medição da uc.',
    {},
    alta,
  ),
  saidaCargaUc: medida('0', 'Saida de Carga', 'Para salvar insira a saida de carga.', {}, alta),
  sustentacaoFerrag: opcao(
    'Tipo de sustentação',
    EnumSustentacaoFerrrag,
    { inicial: EnumSustentacaoFerrrag.Poste, secao: 'Sustentação de ferragens' },
    FIXA,
  ),
  bitolaSustFerrag: nota('Ø mm'),
  padraoPopular: opcao(
    'Tipo',
    EnumPadraoPopular,
    { inicial: EnumPadraoPopular.LadoRede, secao: 'Padrão popular' },
    FIXA,
  ),
  protGerChave: nota('Chave', { secao: 'Proteção geral' }),
  protGerFusivel: protecao(),
  protGerDisjuntor: disjuntor(),
  protMedFusivel: protecao({ secao: 'Proteção medição' }),
  protMedDisjuntor: disjuntor(),
  protMedFusivelDois: protecao(),
  protMedDisjuntorDois: disjuntor(),
  localMedicao: nota('Local da medição'),
  obsTecnica: nota(
    'Observação',
    { inicial: 'Padrão construído em outro local' },
    { multiline: true, maxLength: 312 },
  ),
};

/** How the crew is told of each refused field, in this order. */
export const NOMES_VISTORIA_PADRAO: [keyof VistoriaPadrao, string][] = [
  ['redeSecBitola', 'Bitola awg/mm²'],
  ['codigoFormacaoCaboAereo', 'Formação de cabo'],
  ['codigoMaterialCaboAereo', 'Material de cabo'],
  ['codigoBitolaCaboAereo', 'Bitola de cabo'],
  ['compriCondAereo', 'Comprimento do condutor'],
  ['conectores', 'Conectores'],
  ['condBitolaEntrada', 'Bitola do condutor'],
  ['condBitolaAereo', 'Bitola do condutor do Ramal de Ligação'],
  ['eletroduto', 'Eletroduto'],
  ['eletrodutoUc', 'Eletroduto da Uc'],
  ['entradaMedicaoUc', 'Entrada Medição Uc'],
  ['saidaCargaUc', 'Saida de Carga'],
];

/**
 * Leaves out the two fields about the aerial branch that this form doesn't ask for, and adds a
 * third pair of metering protection.
 */
export interface VistoriaLigacao extends Omit<VistoriaPadrao, 'ramalLigAereo' | 'condBitolaAereo'> {
  protMedFusivelTres: string;
  protMedDisjuntorTres: string;
  ligacaoEfetuadaVistoria: boolean;
}

/**
 * localMedicao is taken out to be put back later: object keys keep their insertion order, and it
 * has to follow the third protection pair instead of preceding it.
 */
const {
  ramalLigAereo: _,
  condBitolaAereo: __,
  obsTecnica: ___,
  localMedicao,
  ...comuns
} = camposVistoriaPadrao;
/**
 * Both fields that use this accept free text in the connection form, so the keyboard must offer
 * letters and not just digits.
 */
const semTeclado = { entradas: () => ({ inputMode: 'text' }) };

/** The same for a unit that isn't connected yet. All is taken as the crew writes it, but for a length that is none. */
export function camposVistoriaLigacao(podeLigar: boolean): Campos<VistoriaLigacao> {
  // An overridden key keeps the place it had in comuns. The section titles have to be reassigned,
  // because RAMAL was carried by the dropped ramalLigAereo, and SECUNDARIA moves from naturezaLig
  // to redeSecDistr.
  const campos = {
    ...comuns,
    naturezaLig: { ...comuns.naturezaLig, secao: undefined },
    redeSecDistr: { ...comuns.redeSecDistr, secao: SECUNDARIA },
    codigoFormacaoCaboAereo: { ...comuns.codigoFormacaoCaboAereo, secao: RAMAL },
    entradaMedicaoUc: { ...comuns.entradaMedicaoUc, ...semTeclado },
    saidaCargaUc: { ...comuns.saidaCargaUc, ...semTeclado },
    protMedFusivelTres: protecao(),
    protMedDisjuntorTres: disjuntor(),
    localMedicao,
    obsTecnica: nota('Observação', {}, { multiline: true }),
  };
  // Runs after the merge so that the added fields are loosened as well. Spreading false adds
  // nothing, so compriCondAereo keeps its ilegivel check, while conectores, for example, gets
  // undefined and takes any text.
  const livres = Object.entries(campos).map(([chave, campo]) => [
    chave,
    { ...campo, regra: () => false, ...(chave !== 'compriCondAereo' && { ilegivel: undefined }) },
  ]);
  return {
    ...(Object.fromEntries(livres) as Campos<Omit<VistoriaLigacao, 'ligacaoEfetuadaVistoria'>>),
    ligacaoEfetuadaVistoria: simNao('Ligação efetuada na vistoria', {
      // podeLigar is fixed when the fields are built, so the caller has to build them again if it
      // changes.
      visivel: () => podeLigar,
      escondido: false,
    }),
  } as Campos<VistoriaLigacao>;
}
