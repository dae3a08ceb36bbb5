import { listaDaSolicitacao, registroUnico } from '@/atendimento/registro';
import { Servico } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import {
  BoletimAfericaoConclusaoSolicitacao,
  BoletimAfericaoLacreDeixadoSolicitacao,
  BoletimAfericaoLacreEncontradoSolicitacao,
  BoletimAfericaoResultSolicitacao,
} from '@/domain/boletimAfericao';
import { TrocaMedidorSolicitacao } from '@/domain/decisoesExecucao';
import { TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao } from '@/domain/trocaMedidor';
import { EnumSimNaoString } from '@/enums';

export const getAplicBoletimAfericaoResultSolicitacao = registroUnico(BoletimAfericaoResultSolicitacao, {
  falha: 'Erro ao recuperar boletim afericao resultado no banco',
});

export const getAplicBoletimAfericaoLacreDeixadoSolicitacao = listaDaSolicitacao(
  BoletimAfericaoLacreDeixadoSolicitacao,
  { falha: 'Erro ao recuperar boletim afericao lacre deixado no banco' },
);

export const getAplicBoletimAfericaoLacreEncontradoSolicitacao = listaDaSolicitacao(
  BoletimAfericaoLacreEncontradoSolicitacao,
  { falha: 'Erro ao recuperar boletim afericao lacre encontrado no banco' },
);

export const getAplicBoletimAfericaoConclusaoSolicitacao = registroUnico(
  BoletimAfericaoConclusaoSolicitacao,
  {
    falha: 'Erro ao recuperar boletim afericao no banco',
  },
);

export const getAplicTrocaMedidorSolicitacaoExecucao = registroUnico(
  TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao,
  { falha: 'Erro ao recuperar troca medidor solicitacao no banco' },
);

/** A swap that wasn't made after all. */
export class AplicTrocaMedidor extends Servico {
  desfazer(codigoZtSolicitacao: number): Promise<void> {
    return this.unidade(async eu => {
      await eu.com(getAplicTrocaMedidorSolicitacaoExecucao).apagar(codigoZtSolicitacao);
      await eu.com(() => new RepCadBase(TrocaMedidorSolicitacao)).remover({ codigoZtSolicitacao });
      await eu.com(getAplicBoletimAfericaoResultSolicitacao).apagar(codigoZtSolicitacao);
      await eu.com(getAplicBoletimAfericaoLacreDeixadoSolicitacao).apagar(codigoZtSolicitacao);
      await eu.com(getAplicBoletimAfericaoLacreEncontradoSolicitacao).apagar(codigoZtSolicitacao);
      // The bulletin keeps its number: only what it says of the meters is taken back.
      const { nao } = EnumSimNaoString;
      await eu
        .com(() => new RepCadBase(BoletimAfericaoConclusaoSolicitacao))
        .atualizar({ codigoZtSolicitacao }, { medidorRetiradoVistoria: nao, medidorInstaladoRetirada: nao });
    });
  }
}

export const getAplicTrocaMedidor = unico(() => new AplicTrocaMedidor());
