import { exigir, lerBairro, lerFormacao } from '@/atendimento/dadosRecibo';
import { censuraCpf, censuraNome, trocarAcentuados } from '@/base/textos';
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

const nomeCurto = (nome: string) =>
  nome.length <= NOME_INTEIRO ? trocarAcentuados(nome) : `${nome.slice(0, 20)}...`;

const item =
  (descricao: string): Secao =>
  y => {
    const linhas = cortar(trocarAcentuados(descricao), { primeira: 71, linhas: 2, resto: true });
    const escritas = linhas.filter((linha, i) => i === 0 || linha);
    return [
      escritas.flatMap((linha, i) => corpo(y + ENTRE_LINHAS * i, [18, `${linha} `])),
      y + ENTRE_LINHAS * escritas.length,
    ];
  };

/** What the customer is notified of, to be signed. */
export const reciboTermoNotificacao: MontarRecibo = async ({ solicitacao }) => {
  const { uc, dadosSolicitacao } = solicitacao;
  const termo = exigir(
    await getAplicTermoNotificacaoSolicitacoes().ler(solicitacao.id),
    'termo de notificação',
  );
  const notificados = await getAplicTermoItemNotificacaoSolicitacoes().ler(solicitacao.id);
  const formacao = await lerFormacao();
  const nome = censuraNome(nomeCurto(uc?.nomeConsumidor ?? ''));
  const consumidor = `${dadosSolicitacao?.codigoConsumidor ?? ''} - ${nome} `;
  const bairro = trocarAcentuados((await lerBairro(uc)) ?? '');
  const [observacao, ...outras] = cortar(emUmaLinha(trocarAcentuados(termo.observacao ?? '')), {
    primeira: 69,
    outras: 90,
    linhas: 6,
    resto: true,
  });
  const [itens, fim] = empilhar(
    ...notificados.map(({ itemTermoNotificacao }) => item(itemTermoNotificacao?.descricao ?? '')),
  )(730);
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
      ...corpo(318, [25, 'Consumidor: '], [134, consumidor], [583, 'Fone: '], [621, uc?.fone]),
      ...corpo(347, [25, 'Endereco: '], [134, trocarAcentuados(uc?.nomeRua ?? '')]),
      ...corpo(347, [583, 'CEP: '], [657, uc?.cep]),
      ...corpo(376, [25, 'Regiao '], [134, trocarAcentuados(uc?.regiao?.nome ?? '').slice(0, 24)]),
      ...corpo(376, [345, 'Bairro: '], [441, bairro.slice(0, 39)]),
      ...corpo(406, [25, 'Complemento: '], [149, trocarAcentuados(uc?.complemento ?? '').slice(0, 18)]),
      ...corpo(406, [345, 'CNPJ/CPF: '], [449, censuraCpf(uc?.inscricao)]),
      ...corpo(406, [583, 'Gr. fat.: '], [661, uc?.faturamentoUc?.codigoGrupoFaturamento]),
      LEFT,
      ...titulo(469, [25, 'TERMO ']),
      ...corpo(497, [25, 'Observacao: '], [134, `${observacao} `]),
      ...outras.flatMap((linha, i) => corpo(527 + ENTRE_LINHAS * i, [25, `${linha} `])),
      LEFT,
      ...titulo(690, [25, 'ITENS DE NOTIFICACAO ']),
      ...itens,
      ...corpo(fim + 180, [25, 'Equipe: '], [85, trocarAcentuados(formacao.equipe.nome)]),
      ...corpo(fim + 180, [514, 'Responsavel ']),
      ...corpo(fim + 60, [25, consumidor]),
      traco(25, 366, fim + 175),
      traco(394, 736, fim + 175),
      traco(25, 366, fim + 55),
    ],
  };
};
