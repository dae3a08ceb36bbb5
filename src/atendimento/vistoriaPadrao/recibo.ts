/*
 * Prints the outcome of a metering standard inspection, one layout for approval and rejection. The
 * stored situacaoVistoria picks the log type, the title and the observation; a rejection adds its
 * date and reason, an approval the technical observation. The y positions are fixed, so the blocks
 * don't push each other down, and the commands needn't follow the order of the paper: the
 * customer's line at 1210 comes after the crew's at 1270.
 */
import { classe, equipe, exigir, identificacao, lerFormacao, lerUnidade } from '@/atendimento/dadosRecibo';
import { leituraUtc } from '@/base/datas';
import { censuraCpf, textoInformado } from '@/base/textos';
import { EnumTipoLogImpressao } from '@/enums';
import { getAplicMotivosReprovacaoVistoria } from '@/listas/motivosReprovacaoVistoria';
import { LEFT, textos, type Comando } from '@/printing/comandos';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import { cortar, dataHora, emUmaLinha } from '@/printing/textos';

import {
  getAplicVistoriaPadraoMedicaoConclusaoSolicitacao,
  SITUACAO_VISTORIA_REPROVADA,
} from './vistoriaPadrao';

const NATUREZAS: Partial<Record<string, string>> = { L: 'Ligacao nova', R: 'Religacao', O: 'Outros' };
/**
 * Partial makes a lookup possibly undefined, so an unlisted code has to be handled: the receipt
 * prints a blank in its place.
 */
const RAMAIS: Partial<Record<string, string>> = {
  A: 'Aereo',
  E: 'Embutido',
  S: 'Subterraneo',
  O: 'Outros',
};

const corpo = textos('T');
const titulo = textos('T', 'Ari09pt.cpf');

/**
 * The first line starts at x, beside the label, and holds 69 characters; the others go back to the
 * margin and hold 81. At 27 apart, four lines from 661 fall on 661, 688, 715 and 742, just before
 * the next block at 769. vazia is printed in place of an empty line.
 */
const observacao = (y: number, rotulo: string, x: number, texto: string, vazia = ''): Comando[] => [
  ...corpo(y, [18, rotulo]),
  ...cortar(emUmaLinha(texto), { primeira: [x, 69], outras: [18, 81], linhas: 4, cresce: true }).flatMap(
    ([xLinha, linha], i) => corpo(y + 27 * i, [xLinha, linha || vazia]),
  ),
];

/** Whether the unit's entrance and metering standard was approved, and why not. */
export const reciboVistoriaPadrao: MontarRecibo = async ({ id, solicitacao }) => {
  const vistoria = exigir(
    await getAplicVistoriaPadraoMedicaoConclusaoSolicitacao().ler(solicitacao.id),
    'vistoria',
  );
  const unidade = await lerUnidade(solicitacao);
  const formacao = await lerFormacao(id);
  // Any other situation is printed as an approval.
  const reprovada = vistoria.situacaoVistoria === SITUACAO_VISTORIA_REPROVADA;
  const { uc, faturamento, consumidor } = unidade;

  // Kept as a function so that the reason is looked up for rejections alone. An approval stores 0
  // as its reason code, and exigir asks for a reason that exists.
  const lerReprovacao = async () => {
    const codigo = vistoria.codigoMotivoReprovacao;
    const motivo = exigir(await getAplicMotivosReprovacaoVistoria().recuperarPorId(codigo), 'motivo');
    const numero = `${codigo} - `;
    // The width grows with the code, so the description has 47 characters on the first line
    // whatever the code's length: '12 - ' takes 5, which makes 52. The second line has room for
    // 13.
    const linhas = cortar(numero + textoInformado(motivo.descricao), {
      primeira: [178, numero.length + 47],
      outras: [18, 13],
      linhas: 2,
    });
    // Each cut line is already a pair of x and text, so it goes to corpo as it is, at 604 and then
    // 634.
    return [
      ...corpo(577, [18, 'Data reprovação: '], [164, dataHora(vistoria.dataReprovacao)]),
      ...corpo(604, [18, 'Motivo reprovação: ']),
      ...linhas.flatMap((linha, i) => corpo(604 + 30 * i, linha)),
    ];
  };

  return {
    tipo: reprovada
      ? EnumTipoLogImpressao.VistoriaPadraoMedicaoReprovacao
      : EnumTipoLogImpressao.VistoriaPadraoMedicaoAprovacao,
    altura: 1500,
    preambulo: 'journal-form',
    corpo: [
      LEFT,
      ...titulo(195, [120, `${reprovada ? 'REPROVACAO' : 'APROVACAO'} DE VISTORIA DE PADRAO`]),
      LEFT,
      ...corpo(228, [20, 'Processo: '], [108, textoInformado(solicitacao.codigoProcessoVisual)]),
      ...corpo(228, [231, 'Numero: '], [306, solicitacao.dadosSolicitacao?.codigoBoletim]),
      ...corpo(228, [461, 'Data Emissao: '], [601, dataHora(new Date())]),
      ...titulo(290, [18, `IDENTIFICACAO:${'-'.repeat(31)} `]),
      ...identificacao(unidade),
      ...corpo(406, [18, 'Complemento: '], [155, { nome: uc.complemento }]),
      ...corpo(406, [345, 'CNPJ/CPF: '], [449, censuraCpf(uc.inscricao)]),
      ...corpo(406, [583, 'Gr. fat.: '], [657, faturamento?.codigoGrupoFaturamento]),
      ...classe(unidade),
      LEFT,
      ...titulo(469, [18, `MEDICAO:${'-'.repeat(36)} `]),
      ...corpo(497, [18, 'Grupo: '], [134, uc.grupo]),
      ...corpo(496, [231, 'Natureza: '], [315, NATUREZAS[vistoria.naturezaLig]]),
      ...corpo(496, [461, 'Data limite: '], [601, dataHora(leituraUtc(vistoria.dataVistoria))]),
      ...corpo(523, [18, 'Entrada medicao: '], [174, vistoria.entradaMedicaoUc]),
      ...corpo(550, [18, 'Ramal entrada: '], [154, ` ${RAMAIS[vistoria.ramalEntrada] ?? ''}`]),
      ...(reprovada ? await lerReprovacao() : []),
      ...observacao(661, 'Observacao: ', 138, reprovada ? vistoria.obsReprovacao : vistoria.observacao),
      ...(reprovada ? [] : observacao(769, 'Observacao tecnica: ', 200, vistoria.obsTecnica, ' ')),
      ...corpo(1100, [18, 'Declaro que as informacoes contidas neste boletim sao verdadeiras. ']),
      ...equipe(1270, formacao.equipe.nome),
      ...corpo(1210, [18, `${consumidor} `]),
    ],
  };
};
