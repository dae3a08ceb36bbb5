/*
 * Maps the closing reasons of crew formations and narrows them to those that fit the latest
 * formation. The application object first asks AplicFormacoesEquipe for that formation, takes its
 * reason code, and then uses the code as a filter for both the search field and the active list.
 * The code is read again on each call, so a new formation changes the next result.
 */
import { Entity } from 'typeorm';

import { chaveInteira, logico, texto } from '@/app/colunas';
import { unico } from '@/app/unico';
import { getAplicFormacoesEquipe, type AplicFormacoesEquipe } from '@/services/dispatch/formacaoEquipe';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'MOTIVO_LOGOFF_EQUIPES' })
export class MotivoEncerramentoFormacaoEquipes {
  @chaveInteira('ID') id!: number;
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  /**
   * Part of the key together with ID, so one reason ID can appear once for each formation code.
   * The value is matched against codigoMotivoFormacao, the reason code of a formation and not the
   * formation's own id.
   */
  @chaveInteira('IDFORMACAO') codigoFormacao!: number;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

const motivoEncerramentoFormacaoEquipes: Lista<MotivoEncerramentoFormacaoEquipes> = {
  entidade: MotivoEncerramentoFormacaoEquipes,
  caminho: 'v1/MotivoEncerramentoEquipes',
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'codigoFormacao', 'descricao'] },
};

export class RepMotivoEncerramentoFormacaoEquipes extends RepLista<MotivoEncerramentoFormacaoEquipes> {
  /**
   * Adds the code to the list's active condition: for 2, the rows must have ativo true and
   * IDFORMACAO 2.
   */
  recuperarAtivosPorCodigoFormacao(codigoFormacao: number) {
    return this.recuperarAtivos({ codigoFormacao });
  }
}
export class CliApiMotivoEncerramentoFormacaoEquipes extends CliApiLista<MotivoEncerramentoFormacaoEquipes> {}

/** Offers the reasons that the last crew formation's own reason allows. */
export class AplicMotivoEncerramentoFormacaoEquipes extends AplicLista<
  MotivoEncerramentoFormacaoEquipes,
  RepMotivoEncerramentoFormacaoEquipes
> {
  constructor(
    rep: RepMotivoEncerramentoFormacaoEquipes,
    clienteApi: CliApiMotivoEncerramentoFormacaoEquipes,
    private readonly aplicFormacoesEquipe: AplicFormacoesEquipe,
  ) {
    super(rep, clienteApi);
  }

  /**
   * The fixed condition is passed as the last argument of pesquisar, so typed text can only narrow
   * the reasons already allowed, never widen them.
   */
  override async recuperarSearchField(skip?: number | null, texto?: string | null) {
    const codigoFormacao = await this.motivoDaFormacao();
    return this.pesquisar(skip, texto, undefined, { ativo: true, codigoFormacao });
  }

  override async recuperarAtivos() {
    return this.rep.recuperarAtivosPorCodigoFormacao(await this.motivoDaFormacao());
  }

  /**
   * Both overrides depend on this lookup. With no formation recorded it throws, so they reject
   * instead of returning an empty or unfiltered list.
   */
  private async motivoDaFormacao(): Promise<number> {
    const formacao = await this.aplicFormacoesEquipe.recuperarUltimaFormacao();
    if (!formacao) throw new Error('Não há formação de equipe registrada.');
    return formacao.codigoMotivoFormacao;
  }
}

export const getRepMotivoEncerramentoEquipes = unico(
  () => new RepMotivoEncerramentoFormacaoEquipes(motivoEncerramentoFormacaoEquipes),
);
export const getCliApiMotivoEncerramentoFormacaoEquipes = unico(
  () => new CliApiMotivoEncerramentoFormacaoEquipes(motivoEncerramentoFormacaoEquipes),
);
export const getAplicMotivoEncerramentoFormacaoEquipes = unico(
  () =>
    new AplicMotivoEncerramentoFormacaoEquipes(
      getRepMotivoEncerramentoEquipes(),
      getCliApiMotivoEncerramentoFormacaoEquipes(),
      getAplicFormacoesEquipe(),
    ),
);

export const useAplicMotivoEncerramentoFormacaoEquipes = getAplicMotivoEncerramentoFormacaoEquipes;
