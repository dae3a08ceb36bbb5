/*
 * Fetches the utility's own record, stores it and publishes it to the application state. Unlike
 * the lists it is a single record, so nothing is pruned and there is no search. Later reads come
 * from the local table.
 */
import { Entity } from 'typeorm';

import { AplicCadBase } from '@/app/aplicacoes';
import { ClienteApiZelto } from '@/app/clienteApi';
import { texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { getEstado } from '@/app/estado/estado';
import { setEmpresa } from '@/app/estado/fatias';
import { RepCadBase } from '@/app/repositorios';
import { unico } from '@/app/unico';

/** The utility that runs the back office. */
@Entity({ name: 'EMPRESA' })
export class Empresa extends EntidadeBase {
  @texto('NOME', 200) nome!: string;
  @texto('INSCRICAO', 14) inscricao!: string;
}

export class RepEmpresa extends RepCadBase<Empresa> {}

export class CliApiEmpresa extends ClienteApiZelto {
  recuperarEmpresa(): Promise<Empresa> {
    return this.get('/v1/DadosEmpresa');
  }
}

export class AplicEmpresa extends AplicCadBase<Empresa> {
  constructor(
    rep: RepEmpresa,
    private readonly cliApi: CliApiEmpresa,
  ) {
    super(rep);
  }

  /**
   * The order matters: the state changes only after the record is stored, so a failed download or
   * save leaves the state as it was.
   */
  async sincronizar(): Promise<void> {
    const empresa = await this.cliApi.recuperarEmpresa();
    await this.salvar(empresa);
    getEstado().dispatch(setEmpresa(empresa));
  }

  /**
   * Reads the local table, not the server. The id is fixed at 1; a company stored under another id
   * gives null here.
   */
  recuperarEmpresa(): Promise<Empresa | null> {
    return this.recuperarUm({ where: { id: 1 } });
  }
}

export const getRepEmpresa = unico(() => new RepEmpresa(Empresa));
export const getCliApiEmpresa = unico(() => new CliApiEmpresa());
export const getAplicEmpresa = unico(() => new AplicEmpresa(getRepEmpresa(), getCliApiEmpresa()));

export const useAplicEmpresa = getAplicEmpresa;
