import { censuraNome, textoInformado } from '@/base/textos';
import type { FormacaoEquipe } from '@/domain/formacaoEquipe';
import type { Solicitacao } from '@/domain/solicitacao';
import type { UcSolicitacao } from '@/domain/ucSolicitacao';
import { getAplicBairros } from '@/listas/bairros';
import { getAplicCondicoesAcesso } from '@/listas/condicoesAcesso';
import { getAplicEntradasServico } from '@/listas/entradasServico';
import { LEFT, textos, type Comando } from '@/printing/comandos';
import { dataHora } from '@/printing/textos';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

import { getAplicInicioAtendimentoEncaminhamento } from './marcos';

/** For what a receipt can't be printed without. */
export function exigir<T>(valor: T | null | undefined, nome: string): T {
  if (valor === null || valor === undefined) throw new Error(`Recibo sem ${nome}.`);
  return valor;
}

/** Who set off for the order; who is there now, where nobody has. */
export async function lerFormacao(codigoEncaminhamento: number): Promise<FormacaoEquipe> {
  const formacoes = getAplicFormacoesEquipe();
  const inicio = await getAplicInicioAtendimentoEncaminhamento().recuperarAtivo(codigoEncaminhamento);
  const daSaida = inicio && (await formacoes.recuperarPorId(inicio.codigoFormacaoEquipe));
  return exigir(daSaida ?? (await formacoes.recuperarFormacaoAberta()), 'equipe formada');
}

/** The name of the first who holds the part. */
export function membro({ funcionarioFormacao }: FormacaoEquipe, papel: 'eletricista' | 'motorista') {
  const achado = funcionarioFormacao.find(funcionario => funcionario[papel]);
  return achado && textoInformado(achado.funcionario.nome);
}

/** The neighbourhood of the unit, which may be another than the request's. */
export async function lerBairro(uc: UcSolicitacao | null): Promise<string> {
  const bairro = uc && (await getAplicBairros().recuperarBairro(uc.codigoBairro, uc.codigoRegiao));
  return textoInformado(bairro?.nome);
}

const corpo = textos('T');

/** What the receipts on inspections, connections and meters say of the unit. None of them is printed without it. */
export async function lerUnidade({ uc, dadosSolicitacao: dados }: Solicitacao) {
  const unidade = exigir(uc, 'unidade consumidora');
  return {
    uc: unidade,
    faturamento: unidade.faturamentoUc,
    regiao: textoInformado(unidade.regiao?.nome),
    bairro: await lerBairro(unidade),
    consumidor: `${dados?.codigoConsumidor ?? ''} - ${censuraNome(unidade.nomeConsumidor)}`,
  };
}
type Unidade = Awaited<ReturnType<typeof lerUnidade>>;

export const processoEBoletim = (
  y: number,
  { codigoProcessoVisual, dadosSolicitacao }: Solicitacao,
): Comando[] => [
  ...corpo(y, [18, 'Processo: '], [108, textoInformado(codigoProcessoVisual)]),
  ...corpo(y, [231, 'Numero: '], [306, dadosSolicitacao?.codigoBoletim]),
  ...corpo(y, [461, 'Data emissão: '], [601, dataHora(new Date())]),
];

/** The rows above the unit's complement, which each receipt sets in its own way. */
export const identificacao = ({ uc, consumidor, regiao, bairro }: Unidade, yCep = 347): Comando[] => [
  ...corpo(318, [18, 'Consumidor: '], [134, { nome: consumidor }]),
  ...corpo(318, [583, 'Fone: '], [641, uc.fone]),
  ...corpo(347, [18, 'Endereco: '], [134, { nome: uc.nomeRua }]),
  ...corpo(yCep, [583, 'CEP: '], [657, uc.cep]),
  ...corpo(376, [18, 'Regiao: '], [131, { nome: regiao.slice(0, 24) }]),
  ...corpo(376, [345, 'Bairro: '], [416, bairro.slice(0, 39)]),
];

export const classe = ({ faturamento }: Unidade): Comando[] => [
  ...corpo(433, [18, 'Classe: '], [134, { nome: faturamento?.nomeClasse }]),
  ...corpo(433, [345, 'Subclasse: '], [441, { nome: faturamento?.nomeSubClasse }]),
];

/** How many phases the unit has; the records keep their letters. */
export const tipoDeLigacao = ({ fase }: UcSolicitacao) =>
  ['Monofasico', 'Bifasico'][fase.length - 1] ?? 'Trifasico';

/** Where the metering stands, as the reference lists describe it. */
export async function lerAcesso({ codigoCondicaoAcesso, codigoEntradaServico }: UcSolicitacao) {
  const condicao = await getAplicCondicoesAcesso().recuperarPorId(codigoCondicaoAcesso);
  const entrada = await getAplicEntradasServico().recuperarPorId(codigoEntradaServico);
  return {
    condicaoAcesso: textoInformado(condicao?.descricao),
    entradaServico: textoInformado(entrada?.descricao),
  };
}

/** The metering as the request brought it. */
export const medicao = (
  { uc }: Unidade,
  { condicaoAcesso, entradaServico }: Awaited<ReturnType<typeof lerAcesso>>,
  leitura: number | undefined,
): Comando[] => [
  LEFT,
  ...textos('T', 'Ari09pt.cpf')(460, [18, 'MEDICAO: ']),
  ...corpo(487, [18, 'Grupo: '], [134, uc.grupo], [241, 'Fase: '], [298, uc.fase]),
  ...corpo(514, [19, 'IT(trafo): '], [134, uc.codigoItransfor]),
  ...corpo(514, [382, 'Tipo medicao: '], [560, tipoDeLigacao(uc)]),
  ...corpo(541, [18, 'Condicoes de acesso: '], [220, { nome: condicaoAcesso }]),
  ...corpo(541, [382, 'Entrada de servico: '], [560, entradaServico]),
  ...corpo(568, [18, 'Medidor: '], [134, { inteiro: uc.medidorUc?.nrMedidorKwh }]),
  ...corpo(568, [241, 'Marca: '], [298, uc.medidorUc?.codigoMarcaMedidorKwh]),
  ...corpo(568, [382, 'Leitura: '], [458, leitura]),
  ...corpo(568, [559, 'Constante: '], [657, uc.medidorUc?.constanteKwh]),
  ...corpo(595, [18, 'Ramal: '], [134, uc.ramal], [382, 'Chave: '], [559, uc.chave]),
];

/** Under the line on which the crew signs, and the one of the responsible person. */
export const equipe = (y: number, nome: string, x = 85): Comando[] =>
  corpo(y, [18, 'Equipe: '], [x, { nome }], [514, 'Responsavel ']);
