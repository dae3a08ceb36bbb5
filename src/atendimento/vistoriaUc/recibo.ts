/*
 * Composes the printed inspection bulletin from absolute positions. It reads the checklist, the
 * unit, the crew and the access data, then lays the checklist out first, because the height it
 * reaches places what follows. Each item is a function from a starting y to its print commands and
 * the next free y, and empilhar chains them. The observation and signature line follow the
 * checklist's end, while the crew's block moves only when the list outgrows its space.
 */
import {
  classe,
  equipe,
  exigir,
  identificacao,
  lerAcesso,
  lerFormacao,
  lerUnidade,
  medicao,
  tipoDeLigacao,
} from '@/atendimento/dadosRecibo';
import { textoInformado, trocarAcentuados } from '@/base/textos';
import type { ItemVistoriaUnidadeConsumidoraSolicitacao } from '@/domain/vistoriaUcSolicitacao';
import { EnumGrupoUc, EnumItemVistoriaSituacao, EnumTipoLogImpressao } from '@/enums';
import { empilhar, LEFT, textos, traco, type Secao } from '@/printing/comandos';
import { larguraDe } from '@/printing/larguras';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import { cortar, dataHora, emUmaLinha } from '@/printing/textos';

import { getAplicItemVistoriaUnidadeConsumidoraSolicitacao, observacaoDe } from './vistoriaUcSolicitacao';

const ENTRE_LINHAS = 27;
/** Where the checklist begins. Lines after the 19th push the signatures down. */
const CHECKLIST = 892;
/**
 * 19 lines of 27 take 513, so the checklist has room from 892 down to 1405.
 */
const LINHAS_QUE_CABEM = 19;
/** Beside the first line of an item. */
const VISTORIADO = 400;

/**
 * Keyed by the stored letter. Any letter not listed here is printed as 'Adequado'.
 */
const SITUACOES: Partial<Record<string, string>> = {
  [EnumItemVistoriaSituacao.letra[EnumItemVistoriaSituacao.NaoInformado]]: 'Nao analisado',
  [EnumItemVistoriaSituacao.letra[EnumItemVistoriaSituacao.Inadequado]]: 'Inadequado',
};

const corpo = textos('T');
const titulo = textos('T', 'Ari09pt.cpf');

/**
 * Only the text is stripped of accents and put in capitals; the label stays as given. Callers get
 * pairs of x and line. Leaving out linhas makes it equal to fixas, as the description does with 4,
 * while the observation passes 7 and 10.
 */
const emMaiusculas = (rotulo: string, texto: string, fixas: number, linhas = fixas) =>
  cortar(rotulo + emUmaLinha(trocarAcentuados(texto).toUpperCase()), {
    primeira: [18, 85],
    linhas,
    fixas,
    aparar: true,
  });

const item =
  ({ descricaoItem, vistoriado, situacaoEncontrado }: ItemVistoriaUnidadeConsumidoraSolicitacao): Secao =>
  y => {
    // A description 382 wide just fits, since 18 + 382 = 400. A wider one is cut to a limit that
    // is one space narrower, because each line gets a space added at its end.
    const cabe = 18 + larguraDe(descricaoItem.trimEnd()) <= VISTORIADO;
    const [primeira, ...outras] = cortar(descricaoItem, {
      primeira: [18],
      linhas: 1,
      cresce: true,
      ate: cabe ? VISTORIADO : VISTORIADO - larguraDe(' '),
    }).map(([x, linha]): [number, string] => [x, `${linha} `]);
    // The first line shares its row with the two answers, and the others go below it. The second
    // value is where the next item starts: from 892, one line gives 919 and three lines give 973.
    return [
      [
        ...corpo(
          y,
          primeira,
          [VISTORIADO, vistoriado === 'S' ? 'Sim ' : 'Nao '],
          [560, `${SITUACOES[situacaoEncontrado] ?? 'Adequado'} `],
        ),
        ...outras.flatMap((linha, i) => corpo(y + ENTRE_LINHAS * (i + 1), linha)),
      ],
      y + ENTRE_LINHAS * (1 + outras.length),
    ];
  };

/** The bulletin of a unit's inspection, with its checklist. */
export const reciboVistoriaUc: MontarRecibo = async ({ id, solicitacao }) => {
  const vistoria = exigir(solicitacao.vistoriaUc, 'vistoria');
  const itens = await getAplicItemVistoriaUnidadeConsumidoraSolicitacao().recuperarItemVistoriaPorSolicitacao(
    solicitacao.id,
  );
  const unidade = await lerUnidade(solicitacao);
  const formacao = await lerFormacao(id);
  const { uc, faturamento } = unidade;
  // Needs the uc that lerUnidade has returned, so these two reads cannot change places.
  const acesso = await lerAcesso(uc);
  const [checklist, fim] = empilhar(...itens.map(item))(CHECKLIST);
  // With 19 lines or fewer the crew's block stays at 1724. With 21, fim is 1459, the excess is
  // 1459 - 892 - 513 = 54, and the block moves to 1778.
  const yEquipe = 1724 + Math.max(0, fim - CHECKLIST - ENTRE_LINHAS * LINHAS_QUE_CABEM);
  // The signature line stands at fim + 297, which is 27 × 11: one step below a tenth line of
  // observation. With a full checklist that is 1702, just above the crew's block at 1724.
  return {
    tipo: EnumTipoLogImpressao.BoletimInspecaoQuenvar,
    altura: 2346,
    preambulo: 'journal-form-sense',
    corpo: [
      LEFT,
      ...titulo(220, [65, 'BOLETIM DE INSPECAO EM UNIDADE CONSUMIDORA ']),
      ...corpo(130, [20, 'Processo: '], [131, textoInformado(solicitacao.codigoProcessoVisual)]),
      ...corpo(130, [277, 'UC: '], [388, solicitacao.codigoUc]),
      ...corpo(125, [570, 'Data emissao: ']),
      ...corpo(144, [575, dataHora(new Date())]),
      ...titulo(290, [18, 'IDENTIFICACAO: ']),
      ...identificacao(unidade),
      ...corpo(406, [18, 'Complemento: '], [155, { nome: uc.complemento }]),
      ...corpo(406, [345, 'CNPJ/CPF: '], [449, uc.inscricao]),
      ...corpo(406, [625, 'Gr. fat.: '], [695, faturamento?.codigoGrupoFaturamento]),
      ...classe(unidade),
      ...medicao(unidade, acesso, solicitacao.dadosSolicitacao?.leituraMedidor),
      ...titulo(622, [18, 'DADOS DA INSPECAO: ']),
      ...corpo(649, [18, 'Tipo fornecimento: ']),
      ...corpo(649, [190, uc.grupo === EnumGrupoUc.Alta ? 'Alta tensao' : 'Baixa tensao']),
      ...corpo(649, [382, 'Classificacao: '], [550, faturamento?.nomeClasse]),
      ...corpo(676, [18, 'Tipo de ligacao: '], [190, tipoDeLigacao(uc)]),
      ...corpo(676, [382, 'Condicao acesso: '], [550, acesso.condicaoAcesso]),
      ...corpo(703, [18, 'Tipo de ramal: '], [190, acesso.entradaServico]),
      ...emMaiusculas('Descricao: ', vistoria.descricaoTipoVistoria, 4).flatMap(([x, linha], i) =>
        corpo(730 + ENTRE_LINHAS * i, [x, `${linha} `]),
      ),
      ...titulo(838, [18, 'TIPO DE VISTORIA: ']),
      ...corpo(865, [18, 'Item '], [VISTORIADO, 'Vistoriado '], [560, 'Situacao encontrada ']),
      ...checklist,
      ...emMaiusculas('Observacao: ', observacaoDe(vistoria), 7, 10).flatMap(([x, linha], i) =>
        corpo(fim + ENTRE_LINHAS * (i + 1), [x, linha]),
      ),
      ...corpo(fim + 297, [18, `Vistoria executada por:${'_'.repeat(26)} Data: ____/____/${'_'.repeat(9)} `]),
      ...equipe(yEquipe, trocarAcentuados(formacao.equipe.nome), 90),
      traco(18, 366, yEquipe - 2),
      traco(394, 736, yEquipe - 2),
    ],
  };
};
