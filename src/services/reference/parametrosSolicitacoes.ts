/*
 * Stores the service request settings received from the server and publishes them to the
 * application state. The map campos turns the received row into an entity, guardar saves it, reads
 * it back and dispatches the result. The second read matters because the received row holds only
 * the ids of the special services, while the state needs the related ServicoEfetuado objects.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, inteiro, logico } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { getEstado } from '@/app/estado/estado';
import { setParametros } from '@/app/estado/fatias';
import { RepParametrosBase } from '@/app/repositorios';
import { unico } from '@/app/unico';
import { EnumControleSincronismo, EnumControleSincronismoDescricao, type EnumFormaApr } from '@/domain/enums';

import { simNao, simNaoDe, type Campos } from './leitura';
import { AplicParametrosServidor, falhaAoSalvar } from './parametrosServidor';
import { ServicoEfetuado } from './servicosEfetuados';

@Entity({ name: 'PARAMETROS_SOLICITACOES' })
export class ParametrosSolicitacoes extends EntidadeBase {
  @logico('GERAR_DESLOCAMENTO_ZEL', { default: 0 }) gerarDeslocamentoZel!: boolean;
  @logico('LANCAR_MATERIAIS_CONCLUSAO', { default: 0 }) lancarMateriaisConclusao!: boolean;
  @logico('LANCAR_NOTA_SERVICO_CONCLUSAO', { default: 0 }) lancarNotaServicoConclusao!: boolean;
  @logico('ALTER_DATAHORA_ENCAMIN', { default: 0 }) alterarDataHoraEncaminhamento!: boolean;
  @inteiro('FORMA_APR', { default: 0 }) formaApr!: EnumFormaApr;
  /**
   * This id and the two after it may be null, meaning that no service is set for that case. Each
   * shares its column with a relation below, so the id is what gets filled from the server.
   */
  @inteiro('IDSERV_EFET_CANCELAMENTO', { nullable: true }) idServEfetCancelamento!: number | null;
  @inteiro('IDSERV_EFET_COBRA_VISITA', { nullable: true }) idServEfetCobraVisita!: number | null;
  @inteiro('IDSERV_EFET_CONTINUIDADE_OBRA', { nullable: true }) idServEfetContinuidadeObra!: number | null;
  @logico('INFORMAR_CONDICAO_CLIMATICA', { default: 0 }) informarCondicaoClimatica!: boolean;

  /**
   * Uses the same column as idServEfetCancelamento, so a null id leaves this relation null too.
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
 * The flags under other received names use simNaoDe with that name; informarCondicaoClimatica
 * keeps its own name and uses simNao directly. A plain string only points to the received field.
 */
const campos: Campos<ParametrosSolicitacoes> = {
  gerarDeslocamentoZel: simNaoDe('geraDesloc'),
  lancarMateriaisConclusao: simNaoDe('lancarMateriaisSol'),
  lancarNotaServicoConclusao: simNaoDe('lancarNotaservicoSol'),
  alterarDataHoraEncaminhamento: simNaoDe('alterarDataEncaminhamentoSolicitacao'),
  formaApr: 'formaApr',
  idServEfetCancelamento: 'codigoServicoEfetuadoCancelamento',
  idServEfetCobraVisita: 'codigoServicoEfetuadoCobranca',
  idServEfetContinuidadeObra: 'codigoServicoEfetuadoObra',
  informarCondicaoClimatica: simNao,
};

export class RepParametrosSolicitacoes extends RepParametrosBase<ParametrosSolicitacoes> {}
export class AplicParametrosSolicitacoes extends AplicParametrosServidor<ParametrosSolicitacoes> {
  /** The steps read the names of the special services from the state: it gets the row with them. */
  protected override async guardar(parametros: ParametrosSolicitacoes): Promise<void> {
    // Both awaits have to stay inside the try, or a rejected save or read would skip the message
    // built below.
    try {
      await this.salvar(parametros);
      // Runs only after the save has finished, so a failed save leaves the state with its previous
      // parameters.
      getEstado().dispatch(setParametros((await this.recuperar()) as ParametrosSolicitacoes));
    } catch (erro) {
      // An error from the save, the read or the dispatch ends up here. The message points to the
      // list of services because the three ids refer to its rows, and the caught error is passed
      // along as well.
      const lista = EnumControleSincronismoDescricao[EnumControleSincronismo.ServicoEfetuado];
      throw falhaAoSalvar(`verifique a lista de ${lista}`, erro);
    }
  }
}

export const getRepParametrosSolicitacoes = unico(
  () => new RepParametrosSolicitacoes(ParametrosSolicitacoes),
);
export const getAplicParametrosSolicitacoes = unico(
  () => new AplicParametrosSolicitacoes(getRepParametrosSolicitacoes(), campos),
);

export const useAplicParametrosSolicitacoes = getAplicParametrosSolicitacoes;
