import { Entity } from 'typeorm';

import { chaveTexto, texto } from '@/app/colunas';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'PROPRIETARIOS' })
export class Proprietario {
  @chaveTexto('ID', 1) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
}

const proprietarios: Lista<Proprietario> = {
  entidade: Proprietario,
  caminho: 'v1/Proprietario',
  responde: 'recebida',
};

export class RepProprietarios extends RepLista<Proprietario> {}
export class CliApiProprietarios extends CliApiLista<Proprietario> {
  sicronizar() {
    return this.sincronizar();
  }
}
export class AplicProprietarios extends AplicLista<Proprietario, RepProprietarios, CliApiProprietarios> {
  protected override baixar() {
    return this.clienteApi.sicronizar();
  }
}

export const getRepProprietarios = unico(() => new RepProprietarios(proprietarios));
export const getCliApiProprietarios = unico(() => new CliApiProprietarios(proprietarios));
export const getAplicProprietarios = unico(
  () => new AplicProprietarios(getRepProprietarios(), getCliApiProprietarios()),
);

export const useAplicProprietarios = getAplicProprietarios;
