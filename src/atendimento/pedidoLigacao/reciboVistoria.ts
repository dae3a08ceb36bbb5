import {
  exigir,
  identificacao,
  lerFormacao,
  lerUnidade,
  membro,
  processoEBoletim,
} from '@/atendimento/dadosRecibo';
import { textoInformado } from '@/base/textos';
import type { Solicitacao } from '@/domain/solicitacao';
import type {
  VistoriaPedidoLigacaoConclusaoSolicitacao as Vistoria,
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao as TransformadorServico,
  VistoriaPedidoLigacaoTransformardorCorrentePotencial as TransformadorCorrente,
} from '@/domain/vistoriaEntradaServico';
import { EnumGrupoUc, EnumSituacaoVistoriaPedidoLigacao, EnumTipoLogImpressao } from '@/enums';
import { getAplicMotivosReprovacaoVistoria } from '@/listas/motivosReprovacaoVistoria';
import { empilhar, LEFT, textos, traco, type Comando, type Secao } from '@/printing/comandos';
import { LARGURA_DA_PAGINA, larguraDe } from '@/printing/larguras';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import { cortar, dataHora, emUmaLinha } from '@/printing/textos';

import { getAplicPedidoLigacaoConclusaoSolicitacao } from './pedidoLigacao';
import {
  getAplicVistoriaPedidoLigacaoConclusaoSolicitacao,
  getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao,
  getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao,
} from './vistoriaLigacao';

type Palavras = Partial<Record<string, string>>;

const FASES: Palavras = {
  A: 'Fase A(R)',
  AB: 'Fase A(R)',
  B: 'Fase B(S)',
  BC: 'Fase B(S)',
  C: 'Fase C(T)',
  AC: 'Fase C(T)',
  ABC: 'Fase C(T)',
};
const SUSTENTACOES: Palavras = { P: 'Poste', O: 'Pontalete', A: 'Parede', R: 'Outros' };
const PADROES_POPULARES: Palavras = { L: 'Lado rede', C: 'Contra rede', O: 'Outros' };

const corpo = textos('T');
const titulo = textos('T', 'Ari09pt.cpf');
const divisa = (y: number) => traco(18, 754, y);

/** Low voltage only: the phases come from the connection, which may not have been made yet. */
async function faseamento({ id, uc }: Solicitacao): Promise<Comando[]> {
  if (uc?.grupo !== EnumGrupoUc.Baixa) return [];
  const ligacao = await getAplicPedidoLigacaoConclusaoSolicitacao().ler(id);
  return corpo(648, [127, FASES[ligacao?.fase ?? '']]);
}

const instalacao = (vistoria: Vistoria, fase: Comando[]): Comando[] => [
  LEFT,
  ...titulo(469, [18, 'DADOS GERAIS DA INSTALACAO ']),
  ...corpo(497, [18, 'Rede secundaria distribuicao: '], [297, vistoria.redeSecDistr]),
  divisa(527),
  ...corpo(531, [18, 'Ramal de ligacao aereo: '], [236, vistoria.ramalLigAereo]),
  ...corpo(534, [475, 'Conectores: '], [588, vistoria.conectores]),
  ...corpo(560, [18, 'Condutores(comprimento): ']),
  ...corpo(561, [253, vistoria.compriCondAereo]),
  ...corpo(561, [475, 'Condutores(bitola): '], [655, vistoria.condBitolaAereo]),
  divisa(589),
  ...corpo(591, [18, 'Ramal de entrada: '], [182, vistoria.ramalEntrada]),
  ...corpo(591, [475, 'Condutores: '], [588, vistoria.tipoCondEntrada]),
  ...corpo(618, [18, 'Condutores(bitola): '], [198, vistoria.condBitolaEntrada]),
  ...corpo(618, [475, 'Eletroduto: '], [588, vistoria.eletroduto]),
  divisa(646),
  ...corpo(648, [18, 'Faseamento: ']),
  ...fase,
  ...corpo(648, [267, 'Local de medicao: '], [531, vistoria.localMedicao.slice(0, 23)]),
  ...corpo(675, [18, 'Eletroduto: '], [127, vistoria.eletrodutoUc]),
  ...corpo(675, [267, 'Tipo medicao: '], [399, vistoria.entradaMedicaoUc]),
  ...corpo(703, [18, 'Condutores(entrada): '], [208, vistoria.entradaMedicaoUc]),
  ...corpo(703, [349, 'Condutores(saida carga): '], [588, vistoria.saidaCargaUc]),
  divisa(730),
  ...corpo(733, [18, 'Sustentacao ferrag.: '], [218, `${SUSTENTACOES[vistoria.sustentacaoFerrag] ?? ''} `]),
  ...corpo(733, [362, 'MM: '], [402, `${vistoria.bitolaSustFerrag} `]),
  ...corpo(733, [515, 'Padrao popular: '], [659, PADROES_POPULARES[vistoria.padraoPopular] ?? ' ']),
  ...corpo(761, [18, 'Prot. chave(a): '], [157, { inteiro: vistoria.protGerChave }]),
  ...corpo(761, [255, 'Prot. fusivel(a): '], [400, { inteiro: vistoria.protGerFusivel }]),
  ...corpo(761, [495, 'Prot. disjuntor(a): '], [663, vistoria.protGerDisjuntor]),
  ...corpo(788, [18, 'Prot. medicao fusivel(a): '], [238, { inteiro: vistoria.protMedFusivel }]),
  ...corpo(788, [331, 'Prot. medicao disjuntor(a): '], [588, vistoria.protMedDisjuntor]),
  ...corpo(816, [18, 'Prot. medicao fusivel(a): '], [238, { inteiro: vistoria.protMedFusivelDois }]),
  ...corpo(816, [331, 'prot. medicao disjuntor(a): ']),
  ...corpo(819, [588, vistoria.protMedDisjuntorDois]),
];

/** As many words of the brand as the figures beside it leave room for on the paper. */
function marcaQueCabe(transformador: TransformadorServico): string {
  const { marca, potencia, numeroFabrica, numeroCia, tensaoPrimaria, tensaoSecundaria } = transformador;
  const numeros = ['', potencia, numeroFabrica, numeroCia, tensaoPrimaria, tensaoSecundaria, ''].join(' ');
  const [[, cabe]] = cortar(marca, {
    primeira: [18],
    linhas: 1,
    ate: LARGURA_DA_PAGINA - larguraDe(numeros),
  });
  return cabe;
}

const transformadoresDeServico =
  (lista: TransformadorServico[]): Secao =>
  y => [
    [
      LEFT,
      ...titulo(y - 26, [18, 'TRANSFORMADOR DE SERVICO ']),
      ...corpo(y + 1, [18, 'Marca '], [96, 'Potência '], [198, 'Nr. fábrica '], [328, 'Nr. CIA ']),
      ...corpo(y + 1, [422, 'Tensão primária '], [588, 'Tensão secundária ']),
      ...lista.flatMap((transformador, i) =>
        corpo(
          y + 30 * (i + 1),
          [18, { inteiro: `${marcaQueCabe(transformador)} ` }],
          [94, { inteiro: `${transformador.potencia} ` }],
          [197, { inteiro: `${transformador.numeroFabrica} ` }],
          [327, { inteiro: `${transformador.numeroCia} ` }],
          [421, { inteiro: `${transformador.tensaoPrimaria} ` }],
          [586, `${transformador.tensaoSecundaria} `],
        ),
      ),
    ],
    y + 30 * lista.length,
  ];

/** Where a transformer's columns stand: two of them share a row. */
const METADES = [
  [18, 105, 247],
  [374, 460, 603],
];

const transformadoresDeMedicao =
  (lista: TransformadorCorrente[]): Secao =>
  y => {
    const linhas = lista.length && Math.floor(lista.length / 2) + 1;
    return [
      [
        LEFT,
        ...titulo(y + 30, [18, 'TRANSFORMADOR DE CORRENTE/POTENCIAL ']),
        ...METADES.flatMap(([tipo, numero, relacao]) =>
          corpo(y + 58, [tipo, 'Tipo '], [numero, 'Nr. equipto '], [relacao, 'Relação ']),
        ),
        ...lista.flatMap((transformador, i) => {
          const [tipo, numero, relacao] = METADES[i % 2];
          return [
            LEFT,
            ...corpo(
              y + 86 + 28 * Math.floor(i / 2),
              [tipo, `${transformador.tipo} `],
              [numero, `${transformador.numeroEquipamento.slice(0, 10)} `],
              [relacao, `${transformador.relacao.slice(0, 10)} `],
            ),
          ];
        }),
      ],
      y + 86 + 28 * linhas,
    ];
  };

function reprovacao({ dataReprovacao, codigoMotivoReprovacao }: Vistoria, motivo: string): Comando[] {
  const numero = String(codigoMotivoReprovacao);
  const linhas = cortar(numero + motivo, {
    primeira: [188, numero.length + 46],
    outras: [18, 14],
    linhas: 2,
  });
  return [
    LEFT,
    ...titulo(496, [18, 'DADOS REPROVACAO ']),
    ...corpo(526, [18, 'Data reprovação: '], [168, dataHora(dataReprovacao)]),
    ...corpo(556, [18, 'Motivo reprovação: ']),
    ...linhas.flatMap((linha, i) => corpo(556 + 30 * i, linha)),
  ];
}

const observacao =
  (texto: string): Secao =>
  y => {
    const linhas = cortar(emUmaLinha(texto), {
      primeira: [138, 69],
      outras: [18, 81],
      linhas: 6,
      cresce: true,
    });
    return [
      [LEFT, ...corpo(y, [18, 'Observacao: ']), ...linhas.flatMap((linha, i) => corpo(y + 30 * i, linha))],
      y + 180,
    ];
  };

async function lerAprovacao(solicitacao: Solicitacao, vistoria: Vistoria): Promise<Comando[]> {
  const deServico = getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao();
  const deMedicao = getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao();
  const [secoes] = empilhar(
    transformadoresDeServico(await deServico.ler(solicitacao.id)),
    transformadoresDeMedicao(await deMedicao.ler(solicitacao.id)),
    observacao(vistoria.obsTecnica),
  )(874);
  return [...instalacao(vistoria, await faseamento(solicitacao)), ...secoes];
}

async function lerReprovacao(vistoria: Vistoria): Promise<Comando[]> {
  const motivo = await getAplicMotivosReprovacaoVistoria().recuperarPorId(vistoria.codigoMotivoReprovacao);
  const [observacoes] = observacao(vistoria.obsReprovacao)(616);
  return [...reprovacao(vistoria, textoInformado(exigir(motivo, 'motivo').descricao)), ...observacoes];
}

/** Whether the unit may be connected: what was found there, or why not. */
export const reciboVistoriaLigacao: MontarRecibo = async ({ id, solicitacao }) => {
  const vistoria = exigir(
    await getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().ler(solicitacao.id),
    'vistoria',
  );
  const unidade = await lerUnidade(solicitacao);
  const eletricista = exigir(membro(await lerFormacao(id), 'eletricista'), 'eletricista');
  const aprovada = vistoria.situacaoVistoria === EnumSituacaoVistoriaPedidoLigacao.Aprovado;
  const { uc } = unidade;
  return {
    tipo: aprovada
      ? EnumTipoLogImpressao.VistoriaLigacaoAprovacao
      : EnumTipoLogImpressao.VistoriaLigacaoReprovacao,
    altura: 1400,
    preambulo: 'journal-form',
    corpo: [
      LEFT,
      ...titulo(200, [50, `${aprovada ? 'APROVACAO' : 'REPROVACAO'} DE VISTORIA DE UNIDADE CONSUMIDORA`]),
      LEFT,
      ...processoEBoletim(225, solicitacao),
      ...titulo(280, [18, 'IDENTIFICACAO:']),
      ...identificacao(unidade, 406),
      ...corpo(406, [18, 'Complemento: '], [155, { nome: uc.complemento }]),
      ...corpo(433, [18, 'Responsavel: '], [155, { nome: eletricista }]),
      ...corpo(434, [446, 'Natureza: '], [540, vistoria.naturezaLig]),
      ...corpo(434, [593, 'Grupo: '], [657, uc.grupo]),
      ...(aprovada ? await lerAprovacao(solicitacao, vistoria) : await lerReprovacao(vistoria)),
    ],
  };
};
