/*
 * Stores the parameters for handling service requests, among them three default services for
 * cancellation, charged visits and continued work. The reply's codes are read into nullable id
 * columns, and a relation over each column leads to the ServicoEfetuado row. Saving goes through
 * AplicParametrosServidor, with advice for the case that it fails.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, inteiro, logico } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { RepParametrosBase } from '@/base/repositorios';
import { simNao, simNaoDe, type CamposDaResposta } from '@/base/resposta';
import { unico } from '@/base/unico';
import { EnumControleSincronismo, type EnumFormaApr } from '@/enums';

import { AplicParametrosServidor, codigoDe } from './parametrosServidor';
import { ServicoEfetuado } from './servicosEfetuados';

@Entity({ name: 'PARAMETROS_SOLICITACOES' })
export class ParametrosSolicitacoes extends EntidadeBase {
  @logico('GERAR_DESLOCAMENTO_ZEL', { default: 0 }) gerarDeslocamentoZel!: boolean;
  @logico('LANCAR_MATERIAIS_CONCLUSAO', { default: 0 }) lancarMateriaisConclusao!: boolean;
  @logico('LANCAR_NOTA_SERVICO_CONCLUSAO', { default: 0 }) lancarNotaServicoConclusao!: boolean;
  @logico('ALTER_DATAHORA_ENCAMIN', { default: 0 }) alterarDataHoraEncaminhamento!: boolean;
  @inteiro('FORMA_APR', { default: 0 }) formaApr!: EnumFormaApr;
  /**
   * Null means that no default service is set for this case; the same holds for the next two ids.
   */
  @inteiro('IDSERV_EFET_CANCELAMENTO', { nullable: true }) idServEfetCancelamento!: number | null;
  @inteiro('IDSERV_EFET_COBRA_VISITA', { nullable: true }) idServEfetCobraVisita!: number | null;
  @inteiro('IDSERV_EFET_CONTINUIDADE_OBRA', { nullable: true }) idServEfetContinuidadeObra!: number | null;
  @logico('INFORMAR_CONDICAO_CLIMATICA', { default: 0 }) informarCondicaoClimatica!: boolean;

  /**
   * Three relations lead to the same entity, and only the join column tells them apart, so each
   * must name the column of its own id.
   */
  @ManyToOne(() => ServicoEfetuado, CARREGADA)
  @JoinColumn({ name: 'IDSERV_EFET_CANCELAMENTO' })
  servEfetCancelamento!: ServicoEfetuado | null;

  @ManyToOne(() => ServicoEfetuado, CARREGADA)
  @JoinColumn({ name: 'IDSERV_EFET_COBRA_VISITA' })
  servEfetCobraVisita!: ServicoEfetuado | null;

  @ManyToOne(() => ServicoEfetuado, CARREGADA)
  @JoinColumn({ name: 'IDSERV_EFET_CONTINUIDADE_OBRA' })
  servEfetContinuidadeObra!: ServicoEfetuado | null;
}

/**
 * A service code of 0 is stored as null. Most names in the reply differ from the fields; formaApr
 * and informarCondicaoClimatica are read under their own.
 */
const campos: CamposDaResposta<ParametrosSolicitacoes> = {
  gerarDeslocamentoZel: simNaoDe('geraDesloc'),
  lancarMateriaisConclusao: simNaoDe('lancarMateriaisSol'),
  lancarNotaServicoConclusao: simNaoDe('lancarNotaservicoSol'),
  alterarDataHoraEncaminhamento: simNaoDe('alterarDataEncaminhamentoSolicitacao'),
  formaApr: 'formaApr',
  idServEfetCancelamento: codigoDe('codigoServicoEfetuadoCancelamento'),
  idServEfetCobraVisita: codigoDe('codigoServicoEfetuadoCobranca'),
  idServEfetContinuidadeObra: codigoDe('codigoServicoEfetuadoObra'),
  informarCondicaoClimatica: simNao,
};

/**
 * Names one list because the three ids all refer to it. The text continues a sentence after 'Por
 * favor, ' in the error message, hence the small first letter.
 */
const conselho = `verifique a lista de ${EnumControleSincronismo.descricao[EnumControleSincronismo.ServicoEfetuado]}`;

export const getAplicParametrosSolicitacoes = unico(
  () => new AplicParametrosServidor(new RepParametrosBase(ParametrosSolicitacoes), campos, conselho),
);
