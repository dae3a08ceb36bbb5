import { getAplicApr } from '@/atendimento/apr/apr';
import {
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicInicioAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { getAplicVistoriaUnidadeConsumidoraSolicitacao } from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import { Servico } from '@/base/aplicacoes';
import type { Transacao } from '@/base/baseDados';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { AnotacaoSolicitacao } from '@/domain/anotacoesSolicitacao';
import { RegistroSolicitacao } from '@/domain/registroSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumEtapaEncaminhamento, EnumOperacaoEnvio, EnumSituacaoEncaminhamento } from '@/enums';
import { apagarRascunhos } from '@/estado/rascunhos';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';

import { getAplicExecucaoAtendimentoEncaminhamento } from './conclusao/execucao';

/** All kinds of records that extend the given one. */
const especiesDe = <T>({ dataSource }: Transacao, base: abstract new () => T) =>
  dataSource.entityMetadatas
    .map(({ target }) => target as new () => T)
    .filter(({ prototype }) => prototype instanceof base);

/** Takes back what a crew has done. */
class AplicEstorno extends Servico {
  /** The crew's own records, without the photos. What came with the request stays, and so does the timeline of the attendance. */
  limparRegistros(id: Solicitacao['id']): Promise<void> {
    return this.unidade(async (eu, t) => {
      for (const registro of especiesDe(t, RegistroSolicitacao)) {
        await eu.com(() => new RepCadBase(registro)).remover({ codigoZtSolicitacao: id });
      }
      for (const anotacao of especiesDe(t, AnotacaoSolicitacao)) {
        await eu.com(() => new RepCadBase(anotacao)).remover({ idSolicitacao: id });
      }
      await eu.com(getAplicVistoriaUnidadeConsumidoraSolicitacao).apagar(id);
      await eu.com(getAplicApr).resetAprSolicitacao(id);
    });
  }

  async foiExecutado(codigoEncaminhamento: number): Promise<boolean> {
    const execucoes = this.com(getAplicExecucaoAtendimentoEncaminhamento);
    return Boolean(await execucoes.recuperarConclusao(codigoEncaminhamento));
  }

  /** The order waits in the queue again, as if the crew had never left for it, and the server is told. */
  async estornoAtendimentoEncaminhamento(codigoEncaminhamento: number): Promise<void> {
    await this.unidade(async eu => {
      const encaminhamento = await eu.com(getAplicEncaminhamentos).recuperarAberto(codigoEncaminhamento);
      // A second press finds nothing left to take back.
      if (encaminhamento.etapa === EnumEtapaEncaminhamento.Pendente) return;
      const { codigoSolicitacao, codigoProcesso } = encaminhamento.solicitacao;

      await eu.com(getAplicInicioAtendimentoEncaminhamento).estornar(codigoEncaminhamento);
      await eu.com(getAplicChegadaLocalAtendimentoEncaminhamento).estornar(codigoEncaminhamento);
      await eu.com(getAplicSaidaLocalAtendimentoEncaminhamento).estornar(codigoEncaminhamento);
      await eu.com(getAplicExecucaoAtendimentoEncaminhamento).remover({ codigoEncaminhamento });
      await eu.limparRegistros(encaminhamento.codigoZTSolicitacao);
      await eu.com(getAplicFotoAtendimentoEncaminhamento).deletarPorCodigoSolicitacao(codigoSolicitacao);
      await eu.com(getRepEncaminhamentos).atualizar(codigoEncaminhamento, {
        situacao: EnumSituacaoEncaminhamento.Aceito,
        etapa: EnumEtapaEncaminhamento.Pendente,
      });
      await eu
        .com(getAplicComunicacaoApi)
        .adicionarNovo(
          codigoEncaminhamento,
          EnumOperacaoEnvio.EstornoDeAtendimento,
          codigoProcesso,
          JSON.stringify({ codigoEncaminhamento, codigoSolicitacao }),
        );
      // Inside the unit: if the app ends right after it, the next start of the order must not find them.
      await apagarRascunhos(codigoEncaminhamento);
    });
  }
}

export const getAplicEstorno = unico(() => new AplicEstorno());
