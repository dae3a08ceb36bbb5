import {
  classe,
  equipe,
  exigir,
  identificacao,
  lerFormacao,
  lerUnidade,
  processoEBoletim,
  tipoDeLigacao,
} from '@/atendimento/dadosRecibo';
import { leituraUtc } from '@/base/datas';
import { EnumTipoLogImpressao } from '@/enums';
import { LEFT, textos, traco } from '@/printing/comandos';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import { cortar, dataHora } from '@/printing/textos';

import { getAplicPedidoLigacaoConclusaoSolicitacao, SITUACAO_LIGACAO_REPROVADA } from './pedidoLigacao';

const corpo = textos('T');
const titulo = textos('T', 'Ari09pt.cpf');

/** Whether the unit was connected, and how. */
export const reciboPedidoLigacao: MontarRecibo = async ({ id, solicitacao }) => {
  const ligacao = exigir(await getAplicPedidoLigacaoConclusaoSolicitacao().ler(solicitacao.id), 'ligação');
  const unidade = await lerUnidade(solicitacao);
  const formacao = await lerFormacao(id);
  const reprovado = ligacao.situacaoLigacao === SITUACAO_LIGACAO_REPROVADA;
  const { uc, faturamento, consumidor } = unidade;
  const [observacao, ...outras] = cortar(ligacao.observacao, {
    primeira: [134, 69],
    outras: [18, 81],
    linhas: 7,
    fixas: 4,
  });
  return {
    tipo: reprovado
      ? EnumTipoLogImpressao.PedidoLigacaoReprovacao
      : EnumTipoLogImpressao.PedidoLigacaoAprovacao,
    altura: 1400,
    preambulo: 'journal-form',
    corpo: [
      LEFT,
      ...titulo(200, [50, `${reprovado ? 'REPROVACAO' : 'APROVACAO'} DE LIGACAO DE UNIDADE CONSUMIDORA`]),
      LEFT,
      ...processoEBoletim(225, solicitacao),
      ...titulo(290, [18, `IDENTIFICACAO:${'-'.repeat(31)} `]),
      ...identificacao(unidade),
      ...corpo(406, [18, 'Complemento: '], [155, { nome: uc.complemento }]),
      ...corpo(406, [345, 'CNPJ/CPF: '], [449, uc.inscricao]),
      ...corpo(406, [625, 'Gr. fat.: '], [695, faturamento?.codigoGrupoFaturamento]),
      ...classe(unidade),
      ...titulo(469, [18, `MEDICAO:${'-'.repeat(36)} `]),
      ...corpo(497, [18, 'Grupo: '], [134, uc.grupo]),
      ...corpo(496, [241, 'Fase: '], [298, ` ${uc.fase}`]),
      ...corpo(523, [18, 'IT(trafo): '], [134, uc.codigoItransfor]),
      ...corpo(523, [382, 'Tipo medicao: '], [560, tipoDeLigacao(uc)]),
      ...corpo(551, [18, 'Condicoes de acesso: '], [210, ligacao.condicaoAcesso]),
      ...corpo(551, [382, 'Entrada de Servico: '], [560, ligacao.entradaServico]),
      ...corpo(578, [18, 'Medidor: '], [134, { inteiro: ` ${ligacao.nrMedidorKwh}` }]),
      ...corpo(578, [241, 'Marca: '], [298, ligacao.codigoMarcaMedidorKwh]),
      ...corpo(579, [382, 'Leitura: '], [458, ligacao.leituraAtualKwh]),
      ...corpo(579, [559, 'Constante: '], [657, ligacao.constanteKwh]),
      ...corpo(606, [18, 'Ramal: '], [134, ligacao.ramal], [382, 'Chave: '], [559, ligacao.chave]),
      ...(reprovado
        ? corpo(657, [18, 'Data reprovação'], [168, dataHora(ligacao.dataReprovacao)])
        : corpo(657, [18, 'Data ligação'], [154, dataHora(leituraUtc(ligacao.dataLigacao))])),
      ...corpo(700, [18, 'Observacao: '], [observacao[0], `${observacao[1]} `]),
      ...outras.flatMap(([x, linha], i) => corpo(730 + 27 * i, [x, `${linha} `])),
      ...corpo(900, [18, 'Declaro que as informacoes contidas neste boletim sao verdadeiras. ']),
      ...equipe(1124, formacao.equipe.nome),
      ...corpo(1010, [18, `${consumidor} `]),
      traco(25, 366, 1122),
      traco(394, 736, 1122),
      traco(25, 366, 1005),
    ],
  };
};
