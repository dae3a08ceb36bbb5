/*
 * Maps the MOTIVOS_REPROVACAO_VISTORIA table, where each reason also has a rejection type. The
 * description feeds the repository and the API client as usual, but the download takes one extra
 * step: the application object's baixar calls a method of this client, which hands over to the
 * shared sincronizar.
 */
import { Entity } from 'typeorm';

import { inteiro, logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';
import { EnumTipoReprovacao } from '@/domain/enums';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'MOTIVOS_REPROVACAO_VISTORIA' })
export class MotivoReprovacaoVistoria extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  /**
   * Stored as an integer, so renumbering EnumTipoReprovacao would change the meaning of rows
   * already saved.
   */
  @inteiro('TIPO_REPROVACAO', { default: EnumTipoReprovacao.NecessidadeDeObra })
  tipoReprovacao!: EnumTipoReprovacao;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

const motivosReprovacaoVistoria: Lista<MotivoReprovacaoVistoria> = {
  entidade: MotivoReprovacaoVistoria,
  caminho: 'v1/MotivoReprovacaoVistoria',
  campos: { ativo: simNao },
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
};

export class RepMotivosReprovacaoVistoria extends RepLista<MotivoReprovacaoVistoria> {}
export class CliApiMotivosReprovacaoVistoria extends CliApiLista<MotivoReprovacaoVistoria> {
  /**
   * Called by baixar below, so renaming it means changing both places.
   */
  sincrocnizar() {
    return this.sincronizar();
  }
}
/**
 * The third type argument is needed: it gives clienteApi the concrete client type, without which
 * sincrocnizar wouldn't compile.
 */
export class AplicMotivosReprovacaoVistoria extends AplicLista<
  MotivoReprovacaoVistoria,
  RepMotivosReprovacaoVistoria,
  CliApiMotivosReprovacaoVistoria
> {
  protected override baixar() {
    return this.clienteApi.sincrocnizar();
  }
}

export const getRepMotivosReprovacaoVistoria = unico(
  () => new RepMotivosReprovacaoVistoria(motivosReprovacaoVistoria),
);
export const getCliApiMotivosReprovacaoVistoria = unico(
  () => new CliApiMotivosReprovacaoVistoria(motivosReprovacaoVistoria),
);
export const getAplicMotivosReprovacaoVistoria = unico(
  () =>
    new AplicMotivosReprovacaoVistoria(
      getRepMotivosReprovacaoVistoria(),
      getCliApiMotivosReprovacaoVistoria(),
    ),
);

export const useAplicMotivosReprovacaoVistoria = getAplicMotivosReprovacaoVistoria;
