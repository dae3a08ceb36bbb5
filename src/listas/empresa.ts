import { Entity } from 'typeorm';

import { AplicCadBase } from '@/base/aplicacoes';
import { ClienteApiZelto } from '@/base/clienteApi';
import { texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';

/** The utility that runs the back office. */
@Entity({ name: 'EMPRESA' })
export class Empresa extends EntidadeBase {
  @texto('NOME', 200) nome!: string;
  @texto('INSCRICAO', 14) inscricao!: string;
}

class CliApiEmpresa extends ClienteApiZelto {
  recuperarEmpresa(): Promise<Empresa | undefined> {
    return this.get('/v1/DadosEmpresa');
  }
}

export class AplicEmpresa extends AplicCadBase<Empresa> {
  private readonly clienteApi = new CliApiEmpresa();

  async sincronizar(): Promise<void> {
    const empresa = await this.clienteApi.recuperarEmpresa();
    if (!empresa) throw new Error('O servidor não informou a empresa.');
    await this.salvar(empresa);
  }

  recuperarEmpresa(): Promise<Empresa | null> {
    return this.recuperarUm({ where: { id: 1 } });
  }
}

export const getAplicEmpresa = unico(() => new AplicEmpresa(new RepCadBase(Empresa)));
