/*
 * Maps the MARCAS_MEDIDOR table, whose rows are just a short text code and a description. The
 * description object marcasMedidor supplies the repository and the API client, and the application
 * object combines them.
 */
import { Entity } from 'typeorm';

import { chaveTexto, texto } from '@/app/colunas';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'MARCAS_MEDIDOR' })
export class MarcaMedidor {
  /**
   * The key is text, so '1' and '01' are two different brands. It is declared here because the
   * class doesn't extend EntidadeBase.
   */
  @chaveTexto('ID', 2) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
}

/**
 * Without an ativo column there is no ativos condition. The unique id leads the order.
 */
const marcasMedidor: Lista<MarcaMedidor> = {
  entidade: MarcaMedidor,
  caminho: 'v1/MarcasMedidor',
  responde: 'nenhuma',
  busca: { campos: ['id', 'descricao'], ordem: ['id', 'descricao'] },
};

export class RepMarcasMedidor extends RepLista<MarcaMedidor> {}
export class CliApiMarcasMedidor extends CliApiLista<MarcaMedidor> {}
export class AplicMarcasMedidor extends AplicLista<MarcaMedidor> {}

export const getRepMarcasMedidor = unico(() => new RepMarcasMedidor(marcasMedidor));
export const getCliApiMarcasMedidor = unico(() => new CliApiMarcasMedidor(marcasMedidor));
export const getAplicMarcasMedidor = unico(
  () => new AplicMarcasMedidor(getRepMarcasMedidor(), getCliApiMarcasMedidor()),
);

export const useAplicMarcasMedidor = getAplicMarcasMedidor;
