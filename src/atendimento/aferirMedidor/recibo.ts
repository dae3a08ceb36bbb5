/*
 * Gathers what a meter swap has left in the records and lays it out as one receipt at absolute x
 * and y positions. reciboTrocaMedidor reads the swap first, then the seals, the reason, the unit
 * and the crew, and only then computes the layout. The numbers of seals and remark lines drive it:
 * the blocks below the found seals hang on offsets derived from those above, and the signatures
 * move down once the lists outgrow their room. Nothing is printed here; the commands go back as
 * one flat list.
 */
import {
  equipe,
  exigir,
  identificacao,
  lerAcesso,
  lerFormacao,
  lerUnidade,
  medicao,
  processoEBoletim,
  classe,
} from '@/atendimento/dadosRecibo';
import { censuraCpf, isEmptyOrSpaces, textoInformado } from '@/base/textos';
import type {
  BoletimAfericaoLacreDeixadoSolicitacao as Lacre,
  BoletimAfericaoResultSolicitacao,
} from '@/domain/boletimAfericao';
import { EnumMedidoresRetirados, EnumTipoLogImpressao } from '@/enums';
import { getAplicLocalLacre } from '@/listas/localLacre';
import { getAplicMotivosTrocaMedidor } from '@/listas/motivosTrocaMedidor';
import { LEFT, textos, traco } from '@/printing/comandos';
import { depoisDe } from '@/printing/larguras';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import { cortar, dataHora, emUmaLinha } from '@/printing/textos';

import {
  getAplicBoletimAfericaoLacreDeixadoSolicitacao,
  getAplicBoletimAfericaoLacreEncontradoSolicitacao,
  getAplicBoletimAfericaoResultSolicitacao,
} from './aferirMedidor';

/**
 * The step between two rows of a list. The offsets +27, +54, +81 and so on in the body are the
 * same step written out, so a new value here moves the seals and the remark, but not the fixed
 * rows between them.
 */
const ENTRE_LINHAS = 27;
/** Of seals and remark. More of them push the signatures down. */
const LINHAS_QUE_CABEM = 22;

const corpo = textos('T');
const titulo = textos('T', 'Ari09pt.cpf');

/** The seals with a number, and where each sits. A location stays readable once it is no longer offered. */
async function localizar(lacres: Lacre[]) {
  // Seals without a number go before anything is looked up: they need no place, take no row and
  // don't count towards the height of the lists.
  const numerados = lacres.filter(({ lacre }) => !isEmptyOrSpaces(lacre));
  // One query serves all the seals. Its order doesn't matter, as each place is found again by its
  // id.
  const locais = await getAplicLocalLacre().recuperarPorIds(numerados.map(({ codigoLocal }) => codigoLocal));
  return numerados.map(({ lacre, codigoLocal }) => ({
    lacre,
    local: exigir(
      locais.find(({ id }) => id === codigoLocal),
      'local do lacre',
    ).nome,
  }));
}

/** Where the place of a seal stands: after its number, however long. */
const aoLadoDe = (lacre: string) => Math.max(258, depoisDe(201, lacre));

/** There is room for one meter: that of the consumer's own generation shows only where it alone was exchanged. */
const medidores = (troca: BoletimAfericaoResultSolicitacao) =>
  troca.medidoresRetirados === EnumMedidoresRetirados.MedidorGeracao
    ? {
        retirado: { leitura: troca.leituraMgKwhRetirado, numero: troca.numeroMedidorMgRetirado },
        colocado: {
          numero: troca.numeroMedidorMgColocado,
          marca: troca.codigoMarcaMedidorMgColocado,
          leitura: troca.leituraMgKwhColocado,
          constante: troca.constanteMedidorMgColocado,
        },
      }
    : {
        retirado: { leitura: troca.leituraRetirado },
        colocado: {
          numero: troca.numeroMedidorColocado,
          marca: troca.codigoMarcaMedidorColocado,
          leitura: troca.leituraColocado,
          constante: troca.constanteMedidorKwhInsta,
        },
      };

/** Which meter was removed, which was placed, and the seals of both. */
export const reciboTrocaMedidor: MontarRecibo = async ({ id: codigoEncaminhamento, solicitacao }) => {
  // Two ids are in play: that of the request finds the swap and its seals, while
  // codigoEncaminhamento finds the crew.
  const { id, dadosSolicitacao } = solicitacao;
  const troca = exigir(await getAplicBoletimAfericaoResultSolicitacao().ler(id), 'troca de medidor');
  const encontrados = await localizar(await getAplicBoletimAfericaoLacreEncontradoSolicitacao().ler(id));
  const deixados = await localizar(await getAplicBoletimAfericaoLacreDeixadoSolicitacao().ler(id));
  const motivo = exigir(
    await getAplicMotivosTrocaMedidor().recuperarPorId(troca.codigoMotivoRetirada),
    'motivo',
  );
  const unidade = await lerUnidade(solicitacao);
  const formacao = await lerFormacao(codigoEncaminhamento);
  const { uc, faturamento, consumidor } = unidade;
  // Unless the generation meter alone was exchanged, retirado has no numero. The body tests for
  // undefined and then leaves out the number of the removed meter.
  const { retirado, colocado } = medidores(troca);

  // With 3 seals found, their rows stand at 722, 749 and 776, and instalado is 776, the last of
  // them. With none it stays at 695, the row of the label itself.
  const instalado = 695 + ENTRE_LINHAS * encontrados.length;
  // The last fixed row of the placed meter is at instalado + 135, and 172 clears it. After 3 found
  // seals this gives 948, and 2 seals left then put detalhes at 1002.
  const yDeixados = instalado + 172;
  const detalhes = yDeixados + ENTRE_LINHAS * deixados.length;
  // The remark is cut before the footer is placed, because the number of its lines counts there.
  const observacao = cortar(emUmaLinha(troca.observacao), {
    primeira: [134, 69],
    outras: [18, 81],
    linhas: 4,
    cresce: true,
  });
  const linhas = encontrados.length + deixados.length + observacao.length;
  const rodape = 1724 + ENTRE_LINHAS * Math.max(0, linhas - LINHAS_QUE_CABEM);
  return {
    tipo: EnumTipoLogImpressao.TrocaMedidor,
    altura: 3000,
    preambulo: 'journal-form',
    corpo: [
      LEFT,
      ...textos('T', 'Ari11Bpt.cpf')(200, [150, 'SUBSTITUICAO DE MEDIDOR ']),
      LEFT,
      ...processoEBoletim(265, solicitacao),
      ...titulo(290, [18, `IDENTIFICACAO:${'-'.repeat(31)} `]),
      ...identificacao(unidade),
      ...corpo(406, [18, 'Complemento: '], [155, uc.complemento.slice(0, 17)]),
      ...corpo(406, [490, 'CNPJ/CPF: '], [586, censuraCpf(uc.inscricao)]),
      ...classe(unidade),
      ...corpo(433, [635, 'Gr. fat.: '], [695, faturamento?.codigoGrupoFaturamento]),
      ...medicao(unidade, await lerAcesso(uc), dadosSolicitacao?.leituraMedidor),
      LEFT,
      ...titulo(633, [18, 'DADOS MEDIDOR RETIRADO: ']),
      ...corpo(660, [18, 'Leitura: '], [134, { inteiro: retirado.leitura }]),
      ...(retirado.numero === undefined ? [] : corpo(660, [241, 'Medidor: '], [334, retirado.numero])),
      ...corpo(695, [18, 'Lacres encontrados: ']),
      ...encontrados.flatMap(({ lacre, local }, i) =>
        corpo(695 + ENTRE_LINHAS * (i + 1), [201, lacre], [aoLadoDe(lacre), local]),
      ),
      LEFT,
      ...titulo(instalado + 27, [18, 'DADOS MEDIDOR INSTALADO ']),
      ...corpo(instalado + 54, [18, 'Medidor: '], [134, { inteiro: ` ${colocado.numero}` }]),
      ...corpo(instalado + 54, [241, 'Marca: '], [298, colocado.marca]),
      ...corpo(instalado + 81, [18, 'Leitura: '], [134, ` ${colocado.leitura}`]),
      ...corpo(instalado + 108, [18, 'Fases: '], [134, ` ${troca.novaFase}`]),
      ...corpo(instalado + 108, [241, 'Disjuntor (A): '], [355, troca.disjuntorColocado]),
      ...corpo(instalado + 135, [18, 'Constante: '], [134, colocado.constante]),
      ...corpo(
        instalado + 135,
        [241, 'Corrente: '],
        [355, troca.tc1],
        [583, 'Potencial: '],
        [670, troca.tp1],
      ),
      ...corpo(yDeixados, [25, 'Lacres deixados: ']),
      ...deixados.flatMap(({ lacre, local }, i) =>
        corpo(yDeixados + ENTRE_LINHAS * (i + 1), [201, `${lacre} `], [aoLadoDe(lacre), `${local} `]),
      ),
      LEFT,
      ...titulo(detalhes + 27, [18, 'DETALHAMENTO: ']),
      ...corpo(detalhes + 54, [18, 'Data da substituição: '], [200, dataHora(troca.dataColocado)]),
      ...corpo(detalhes + 81, [18, 'Motivo substituição: '], [200, textoInformado(motivo.descricao)]),
      LEFT,
      ...corpo(detalhes + 118, [18, 'Observacao:  ']),
      ...observacao.flatMap(([x, linha], i) => corpo(detalhes + 145 + ENTRE_LINHAS * i, [x, `${linha} `])),
      ...equipe(rodape, formacao.equipe.nome),
      ...corpo(rodape - 114, [18, `${consumidor} `]),
      traco(18, 366, rodape - 2),
      traco(394, 736, rodape - 2),
      traco(18, 366, rodape - 119),
    ],
  };
};
