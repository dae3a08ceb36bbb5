/*
 * Builds the print job of a notification term from the saved term, its items and the unit's data.
 * Fixed y positions carry the form down to the observation; below it two offsets rule, desce for
 * extra observation lines and fim for the end of the item list, so the signature block moves with
 * the content. The term has to be saved before this runs, since its text and items are read back
 * from storage by the request's id.
 */
import { exigir, lerBairro, lerFormacao } from '@/atendimento/dadosRecibo';
import { censuraCpf, censuraNome, textoInformado, trocarAcentuados } from '@/base/textos';
import { EnumTipoLogImpressao } from '@/enums';
import { empilhar, LEFT, textos, traco, type Secao } from '@/printing/comandos';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import { cortar, dia, emUmaLinha } from '@/printing/textos';
import { timbre } from '@/printing/timbre';

import {
  getAplicTermoItemNotificacaoSolicitacoes,
  getAplicTermoNotificacaoSolicitacoes,
} from './termoNotificacao';

const ENTRE_LINHAS = 30;
const NOME_INTEIRO = 23;

const corpo = textos('T');
const titulo = textos('T', 'Ari09pt.cpf');

/**
 * A name of up to 23 characters stays whole; a longer one keeps 20 and gets three dots, so a name
 * of 30 also ends up at 23.
 */
const nomeCurto = (nome: string) =>
  nome.length <= NOME_INTEIRO ? trocarAcentuados(nome) : `${nome.slice(0, 20)}...`;

/**
 * Works as a Secao: given a y, it returns its commands and the y for the next item. A description
 * cut into two lines at 730 prints at 730 and 760 and hands on 790.
 */
const item =
  (descricao: string): Secao =>
  y => {
    const linhas = cortar(trocarAcentuados(descricao), { primeira: [18, 71], linhas: 2, fixas: 1 });
    return [
      linhas.flatMap(([x, linha], i) => corpo(y + ENTRE_LINHAS * i, [x, `${linha} `])),
      y + ENTRE_LINHAS * linhas.length,
    ];
  };

/** What the customer is notified of, to be signed. */
export const reciboTermoNotificacao: MontarRecibo = async ({ id, solicitacao }) => {
  const { uc, dadosSolicitacao } = solicitacao;
  const termo = exigir(
    await getAplicTermoNotificacaoSolicitacoes().ler(solicitacao.id),
    'termo de notificação',
  );
  const notificados = await getAplicTermoItemNotificacaoSolicitacoes().ler(solicitacao.id);
  const formacao = await lerFormacao(id);
  // Shortened first and censored after, so censuraNome works on the cut name. The result is
  // printed in the identification and again under the lower signature line.
  const nome = censuraNome(nomeCurto(uc?.nomeConsumidor ?? ''));
  const consumidor = `${dadosSolicitacao?.codigoConsumidor ?? ''} - ${nome} `;
  const regiao = trocarAcentuados(textoInformado(uc?.regiao?.nome));
  const bairro = trocarAcentuados(await lerBairro(uc));
  const observacao = cortar(emUmaLinha(trocarAcentuados(termo.observacao ?? '')), {
    primeira: [134, 69],
    outras: [25, 90],
    linhas: 6,
    cresce: true,
  });
  // The form leaves room for six observation lines. Eight lines give 30 * (8 - 6) = 60, which puts
  // the items title at 750 and the list at 790.
  const desce = ENTRE_LINHAS * (observacao.length - 6);
  const [itens, fim] = empilhar(
    ...notificados.map(({ itemTermoNotificacao }) => item(textoInformado(itemTermoNotificacao?.descricao))),
  )(730 + desce);
  return {
    tipo: EnumTipoLogImpressao.TermoNotificacao,
    altura: 1359,
    preambulo: 'journal',
    corpo: [
      ...(await timbre('T')),
      ...textos('T', 'Ari11Bpt.cpf')(181, [65, 'TERMO DE NOTIFICACAO ']),
      LEFT,
      ...corpo(228, [481, 'Data Emissao: '], [615, dia(new Date())]),
      ...corpo(228, [25, 'Numero: '], [108, termo.numeroNotificacao]),
      ...titulo(290, [25, 'IDENTIFICACAO ']),
      ...corpo(318, [25, 'Consumidor: '], [134, { nome: consumidor }], [583, 'Fone: '], [641, uc?.fone]),
      ...corpo(347, [25, 'Endereco: '], [134, { nome: trocarAcentuados(uc?.nomeRua ?? '') }]),
      ...corpo(347, [583, 'CEP: '], [657, uc?.cep]),
      ...corpo(376, [25, 'Regiao '], [134, { nome: regiao.slice(0, 24) }]),
      ...corpo(376, [345, 'Bairro: '], [441, bairro.slice(0, 39)]),
      ...corpo(
        406,
        [25, 'Complemento: '],
        [149, { nome: trocarAcentuados(uc?.complemento ?? '').slice(0, 18) }],
      ),
      ...corpo(406, [345, 'CNPJ/CPF: '], [449, censuraCpf(uc?.inscricao)]),
      ...corpo(406, [583, 'Gr. fat.: '], [661, uc?.faturamentoUc?.codigoGrupoFaturamento]),
      LEFT,
      ...titulo(469, [25, 'TERMO ']),
      ...corpo(497, [25, 'Observacao: ']),
      ...observacao.flatMap(([x, linha], i) => corpo(497 + ENTRE_LINHAS * i, [x, `${linha} `])),
      LEFT,
      ...titulo(690 + desce, [25, 'ITENS DE NOTIFICACAO ']),
      ...itens,
      ...corpo(fim + 180, [25, 'Equipe: '], [85, { nome: trocarAcentuados(formacao.equipe.nome) }]),
      ...corpo(fim + 180, [514, 'Responsavel ']),
      ...corpo(fim + 60, [25, consumidor]),
      traco(25, 366, fim + 175),
      traco(394, 736, fim + 175),
      traco(25, 366, fim + 55),
    ],
  };
};
