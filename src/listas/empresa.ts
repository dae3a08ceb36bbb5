/*
 * Fetches the company's data and keeps it as a single row, replaced on each run.
 */
import { Entity } from 'typeorm';

import { AplicParametrosBase } from '@/base/aplicacoes';
import { ClienteApiZelto } from '@/base/clienteApi';
import { texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { RepParametrosBase } from '@/base/repositorios';
import { unico } from '@/base/unico';

/** The utility that runs the back office: one row, whatever its id there. */
@Entity({ name: 'EMPRESA' })
export class Empresa extends EntidadeBase {
  @texto('NOME', 200, { default: '' }) nome!: string;
  @texto('INSCRICAO', 14, { default: '' }) inscricao!: string;
}

class CliApiEmpresa extends ClienteApiZelto {
  recuperarEmpresa(): Promise<Empresa | undefined> {
    return this.get('/v1/DadosEmpresa');
  }
}

export class AplicEmpresa extends AplicParametrosBase<Empresa> {
  private readonly clienteApi = new CliApiEmpresa();

  async sincronizar(): Promise<void> {
    const empresa = await this.clienteApi.recuperarEmpresa();
    // Rejects the whole refresh: the company comes before the lists, so none of them is fetched
    // after this.
    if (!empresa) throw new Error('O servidor não informou a empresa.');
    // The server's id doesn't survive: a company sent with id 7 is stored as row 1, so another
    // company replaces the row instead of adding one.
    await this.salvar(empresa);
  }
}

export const getAplicEmpresa = unico(() => new AplicEmpresa(new RepParametrosBase(Empresa)));
