import { classe, equipe, exigir, identificacao, lerFormacao, lerUnidade } from '@/atendimento/dadosRecibo';
import { leituraUtc } from '@/base/datas';
import { censuraCpf } from '@/base/textos';
import { EnumTipoLogImpressao } from '@/enums';
import { getAplicMotivosReprovacaoVistoria } from '@/listas/motivosReprovacaoVistoria';
import { LEFT, textos } from '@/printing/comandos';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import { cortar, dataHora, emUmaLinha } from '@/printing/textos';

import { getAplicVistoriaPadraoMedicaoConclusaoSolicitacao, REPROVADA } from './vistoriaPadrao';

const NATUREZAS: Partial<Record<string, string>> = { L: 'Ligacao nova', R: 'Religacao', O: 'Outros' };
const RAMAIS: Partial<Record<string, string>> = {
  A: 'Aereo',
  E: 'Embutido',
  S: 'Subterraneo',
  O: 'Outros',
};

const corpo = textos('T');
const titulo = textos('T', 'Ari09pt.cpf');

const emQuatroLinhas = (texto: string) => cortar(emUmaLinha(texto), { primeira: 69, outras: 81, linhas: 4 });

/** Whether the unit's entrance and metering standard was approved, and why not. */
export const reciboVistoriaPadrao: MontarRecibo = async ({ solicitacao }) => {
  const vistoria = exigir(
    await getAplicVistoriaPadraoMedicaoConclusaoSolicitacao().ler(solicitacao.id),
    'vistoria',
  );
  const unidade = await lerUnidade(solicitacao);
  const formacao = await lerFormacao();
  const reprovada = vistoria.situacaoVistoria === REPROVADA;
  const { uc, faturamento, consumidor } = unidade;

  const lerReprovacao = async () => {
    const codigo = vistoria.codigoMotivoReprovacao;
    const motivo = exigir(await getAplicMotivosReprovacaoVistoria().recuperarPorId(codigo), 'motivo');
    return [
      ...corpo(577, [18, 'Data reprovação: '], [164, dataHora(vistoria.dataReprovacao)]),
      ...corpo(604, [18, 'Motivo reprovação: '], [178, `${codigo} - ${motivo.descricao.slice(0, 47)}`]),
      ...corpo(634, [18, motivo.descricao.slice(47, 60)]),
    ];
  };
  const observacao = (y: number, rotulo: string, x: number, [primeira, ...outras]: string[]) => [
    ...corpo(y, [18, rotulo], [x, primeira]),
    ...outras.flatMap((linha, i) => corpo(y + 27 * (i + 1), [18, linha])),
  ];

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
      ...corpo(228, [20, 'Processo: '], [108, solicitacao.codigoProcessoVisual]),
      ...corpo(228, [231, 'Numero: '], [306, solicitacao.dadosSolicitacao?.codigoBoletim]),
      ...corpo(228, [461, 'Data Emissao: '], [601, dataHora(new Date())]),
      ...titulo(290, [18, `IDENTIFICACAO:${'-'.repeat(31)} `]),
      ...identificacao(unidade, { xFone: 621 }),
      ...corpo(406, [18, 'Complemento: '], [155, uc.complemento]),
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
      ...observacao(
        661,
        'Observacao: ',
        138,
        emQuatroLinhas(reprovada ? vistoria.obsReprovacao : vistoria.observacao),
      ),
      ...(reprovada
        ? []
        : observacao(
            769,
            'Observacao tecnica: ',
            200,
            emQuatroLinhas(vistoria.obsTecnica).map(linha => linha || ' '),
          )),
      ...corpo(1100, [18, 'Declaro que as informacoes contidas neste boletim sao verdadeiras. ']),
      ...equipe(1270, formacao.equipe.nome),
      ...corpo(1210, [18, `${consumidor} `]),
    ],
  };
};
