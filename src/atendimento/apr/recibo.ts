/*
 * Builds the printable APR as a list of drawing commands placed by their y position. Most blocks
 * are sections: given the y where they start, they return their commands and the y where the next
 * one starts. empilhar runs them in order, so text that wraps onto more lines pushes down what
 * follows. reciboAprCom reads the stored APR and the crew, lays the sections out from y 240, under
 * a heading of fixed positions, and takes the paper height from where the last section ends.
 */
import { exigir, lerFormacao } from '@/atendimento/dadosRecibo';
import { textoInformado, trocarAcentuados } from '@/base/textos';
import type { Apr, EpiEpcAprSolicitacao } from '@/domain/apr';
import type { FormacaoEquipe, FuncionarioFormacaoEquipe } from '@/domain/formacaoEquipe';
import { EnumTipoAprEpiEpc, EnumTipoAprTarefa as Tarefa, EnumTipoLogImpressao } from '@/enums';
import { caixa, empilhar, LEFT, textos, type Comando, type Fonte, type Secao } from '@/printing/comandos';
import { larguraDe } from '@/printing/larguras';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import { cortar, dataHora, emUmaLinha } from '@/printing/textos';
import { timbre } from '@/printing/timbre';

import { getAplicApr } from './apr';

/** As the paper has them. */
const TAREFAS: Record<Tarefa, string> = {
  [Tarefa.Outros]: 'Outros',
  [Tarefa.Construcao]: 'Construção',
  [Tarefa.Manutencao]: 'Manutenção',
  [Tarefa.Comercial]: 'Comercial',
  [Tarefa.Emergencial]: 'Emergêncial',
  [Tarefa.Programada]: 'Programada',
};

const ENTRE_LINHAS = 30;
const MARGEM = 14;
/** Beside it stands whether the crew follows it. */
const FIM_DO_PROCEDIMENTO = 675;

const corpo = textos('TEXT');
const titulo = textos('TEXT', 'Ari09pt.cpf');

const faixa = (y: number, x: number, texto: string, fonte: Fonte = 'Ari09pt.cpf'): Comando[] => [
  ...textos('TEXT', fonte)(y, [x, texto]),
  caixa(y - 7),
];

const local =
  (texto: string): Secao =>
  y => {
    const linhas = cortar(texto, { primeira: [120, 75], linhas: 2, fixas: 1, cresce: true });
    // Two lines of room are kept even for a short place: one line or two end at y + 55, three at y
    // + 85. The next band thus never moves up closer than that.
    return [
      [
        ...corpo(y, [25, 'Local: ']),
        ...linhas.flatMap(([x, linha], i) => corpo(y + ENTRE_LINHAS * i, [x, `${linha} `])),
      ],
      y + ENTRE_LINHAS * Math.max(2, linhas.length) - 5,
    ];
  };

const paragrafo =
  (texto: string | null): Secao =>
  y => {
    // A null text becomes an empty one here, so callers can pass the stored field as it is.
    const limpo = emUmaLinha(trocarAcentuados(texto ?? ''));
    // Each line is printed with a space in front, so the cut starts one space width right of
    // MARGEM. The x that cortar returns is dropped below, because the lines are all drawn at
    // MARGEM with that space included.
    const linhas = cortar(limpo, {
      primeira: [MARGEM + larguraDe(' '), 85],
      linhas: 10,
      fixas: 6,
      cresce: true,
      aparar: true,
    });
    return [
      linhas.flatMap(([, linha], i) => corpo(y + ENTRE_LINHAS * i, [MARGEM, ` ${linha} `])),
      y + ENTRE_LINHAS * linhas.length,
    ];
  };

/** On as many lines as it needs. */
const porInteiro =
  (x: number, texto: string, ate?: number): Secao =>
  y => {
    const linhas = cortar(texto, { primeira: [x], linhas: 1, cresce: true, ate });
    return [
      linhas.flatMap((linha, i) => corpo(y + ENTRE_LINHAS * i, linha)),
      y + ENTRE_LINHAS * linhas.length,
    ];
  };

/**
 * Only items marked as used are printed, split by type into two columns that share their rows.
 */
function equipamentos(episEpcs: EpiEpcAprSolicitacao[]): Secao {
  const usados = (tipo: EnumTipoAprEpiEpc) =>
    episEpcs.filter(item => item.utilizado && item.tipo === tipo).map(item => item.descricao);
  const epis = usados(EnumTipoAprEpiEpc.Epi);
  const epcs = usados(EnumTipoAprEpiEpc.Epc);
  return empilhar(
    y => [
      [LEFT, ...faixa(y, 220, ' O QUE SERA UTILIZADO'), ...titulo(y + 70, [25, ' EPI'], [410, ' EPC'])],
      y + 100,
    ],
    ...Array.from({ length: Math.max(epis.length, epcs.length) }, (_, i): Secao => y => {
      // Row i pairs the i-th EPI with the i-th EPC, and the shorter list is filled up with a
      // blank. The left text is bounded at 405, just before the right column at 410. The row ends
      // at the lower of the two ends, so with an EPI of three lines beside an EPC of one, the next
      // row starts at y + 90.
      const [epi, fimDoEpi] = porInteiro(25, epis[i] ?? ' ', 405)(y);
      const [epc, fimDoEpc] = porInteiro(410, epcs[i] ?? ' ')(y);
      return [[...epi, ...epc], Math.max(fimDoEpi, fimDoEpc)];
    }),
  );
}

/**
 * Unused procedures are listed too, with "Não" beside them, whereas unused risks and equipment are
 * left out.
 */
const procedimentos = (lista: Apr['procedimentos']): Secao =>
  empilhar(
    y => [
      [
        LEFT,
        ...faixa(y, 26, ' PROCEDIMENTOS PRELIMINARES/MEDIDAS GERAIS DE CONTROLE', 'Ari08bpt.cpf'),
        ...corpo(y + 40, [25, 'PROCEDIMENTO'], [690, 'SITUAÇÃO']),
      ],
      y + 70,
    ],
    ...lista.map(({ descricao, utilizado }): Secao => y => {
      // The first line is taken apart from the others because the answer at x 690 stands beside it
      // alone. FIM_DO_PROCEDIMENTO keeps the description out of that column.
      const [primeira, ...outras] = cortar(descricao, {
        primeira: [25, 75],
        linhas: 3,
        fixas: 1,
        cresce: true,
        ate: FIM_DO_PROCEDIMENTO,
      });
      // The index of outras starts at 0 on the second line, hence i + 1. A description of three
      // lines is drawn at y, y + 30 and y + 60, and the next starts at y + 90.
      return [
        [
          ...corpo(y, primeira, [690, utilizado ? 'Sim ' : 'Não ']),
          ...outras.flatMap(([x, linha], i) => corpo(y + ENTRE_LINHAS * (i + 1), [x, `${linha} `])),
        ],
        y + ENTRE_LINHAS * (1 + outras.length),
      ];
    }),
  );

const riscos = (lista: Apr['riscos']): Secao =>
  empilhar(
    y => [
      [
        LEFT,
        ...faixa(y, 180, ' TABELA DE RISCOS POTENCIAIS '),
        ...titulo(y + 40, [25, ' RISCOS'], [420, ' MEDIDAS DE CONTROLE']),
      ],
      y + 70,
    ],
    ...lista
      .filter(risco => risco.utilizado)
      .map(({ descricao, codigoRiscoZel, medidasControle }): Secao => y => {
        // A measure is printed only if it is used itself and carries the code of this risk.
        const usadas = medidasControle.filter(m => m.utilizado && m.codigoRiscoZel === codigoRiscoZel);
        const [medidas] = empilhar(...usadas.map(medida => porInteiro(420, medida.descricao)))(y);
        const [risco] = porInteiro(25, descricao, 415)(y);
        // A line by itself stands in a lower frame.
        const linhas = Math.max(medidas.length, risco.length > 1 ? risco.length : 0);
        const altura = Math.max(25 * linhas + 20, ENTRE_LINHAS * linhas - 5);
        return [[...risco, caixa(y - 7, y + altura), ...medidas], y + ENTRE_LINHAS * linhas + 40];
      }),
  );

/**
 * The double role has to be tested first, or a driver who is also an electrician would be printed
 * as "Eletricista" only.
 */
function cargo({ motorista, eletricista }: FuncionarioFormacaoEquipe): string {
  if (motorista && eletricista) return 'Motorista/Eletricista';
  if (eletricista) return 'Eletricista';
  return motorista ? 'Motorista' : 'Funcionário';
}

/**
 * Rows start 70 below the band and are 30 apart: three members stand at y + 70, y + 100 and y +
 * 130, and the section ends at y + 160. An empty crew leaves just the headings.
 */
const funcionarios =
  ({ funcionarioFormacao }: FormacaoEquipe): Secao =>
  y => [
    [
      ...faixa(y, 220, 'FUNCIONARIOS ENVOLVIDOS'),
      ...corpo(y + 40, [25, 'NOME '], [430, 'CARGO '], [530, 'ASSINATURA ']),
      ...funcionarioFormacao.flatMap((membro, i) =>
        corpo(
          y + 70 + ENTRE_LINHAS * i,
          [25, { nome: textoInformado(membro.funcionario.nome) }],
          [430, cargo(membro)],
          [530, '_'.repeat(22)],
        ),
      ),
    ],
    y + 70 + ENTRE_LINHAS * funcionarioFormacao.length,
  ];

/**
 * Draws nothing and only moves the next section down.
 */
const espaco =
  (altura: number): Secao =>
  y => [[], y + altura];

/** The risk analysis, for the crew to sign before the work begins; with the given values in place of the stored ones. */
export const reciboAprCom =
  (carimbo: Partial<Apr>): MontarRecibo =>
  async ({ id, solicitacao }) => {
    // The given values are spread last, so they win over the stored ones, for this print only:
    // nothing is written back here. A key that is present wins even when its value is undefined.
    const apr = { ...exigir(await getAplicApr().ler(solicitacao.id), 'APR'), ...carimbo };
    const formacao = await lerFormacao(id);
    const [secoes, fim] = empilhar(
      local(apr.local),
      y => [[LEFT, ...faixa(y, 180, 'MEMORIAL DESCRITIVO DA TAREFA')], y + 40],
      paragrafo(apr.descricaoTarefa),
      espaco(30),
      equipamentos(apr.episEpcs),
      procedimentos(apr.procedimentos),
      espaco(10),
      riscos(apr.riscos),
      espaco(30),
      y => [faixa(y, 250, ' OBSERVACOES GERAIS'), y + 40],
      paragrafo(apr.observacaoGeral),
      funcionarios(formacao),
    )(240);
    // The sections have to be laid out before this point, since the height depends on fim.
    return {
      tipo: EnumTipoLogImpressao.APR,
      altura: fim + 1530,
      preambulo: 'journal',
      corpo: [
        ...(await timbre()),
        ...textos('T', 'Ari09pt.cpf')(110, [170, 'ANALISE PREVENCIONISTA DE RISCO']),
        caixa(103),
        ...corpo(
          150,
          [25, 'Processo: '],
          [120, trocarAcentuados(textoInformado(solicitacao.codigoProcessoVisual))],
        ),
        ...corpo(150, [480, 'Data: '], [610, dataHora(apr.dataApr)]),
        LEFT,
        ...corpo(180, [25, 'Tarefa: '], [120, TAREFAS[apr.tarefa]]),
        ...corpo(180, [480, 'Nº funcionários: '], [610, apr.numeroFuncionarios]),
        ...corpo(210, [25, 'Equipe: '], [120, trocarAcentuados(formacao.equipe.nome)]),
        ...secoes,
      ],
    };
  };

/**
 * With nothing to replace, it prints the APR as stored.
 */
export const reciboApr = reciboAprCom({});
