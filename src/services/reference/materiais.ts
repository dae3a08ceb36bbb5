/*
 * Maps the MATERIAIS table and offers it through the paginated versions of the shared repository
 * and application classes. The search picks its column from the typed text, and two extra lookups
 * find materials by code.
 */
import { Entity, In } from 'typeorm';

import { chaveInteira, inteiro, logico, texto } from '@/app/colunas';
import { unico } from '@/app/unico';

import { AplicListaPaginada, CliApiLista, RepListaPaginada, type Lista } from './familia';

@Entity({ name: 'MATERIAIS' })
export class Material {
  @inteiro('ID') id!: number;
  /**
   * This is the key of the table; ID above is an ordinary column.
   */
  @chaveInteira('IDMATERIAL') codigoMaterial!: number;
  @texto('NOME', 60, { default: 'VAZIO' }) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

const materiais: Lista<Material> = {
  entidade: Material,
  caminho: 'v1/Materiais',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: {
    // Only text made wholly of digits searches by code: '1234' gives codigoMaterial, while '12A'
    // or '12 ' gives nome.
    campos: texto => [/^\d+$/.test(texto) ? 'codigoMaterial' : 'nome'],
    ordem: ['codigoMaterial'],
  },
};

export class RepMateriais extends RepListaPaginada<Material> {}
export class CliApiMateriais extends CliApiLista<Material> {}
export class AplicMateriais extends AplicListaPaginada<Material> {
  recuperarMateriaisPorCodigo(codigoMaterial: number): Promise<Material | null> {
    return this.recuperarUm({ where: { codigoMaterial } });
  }

  /**
   * Codes without a row are simply left out, a repeated code yields one row, and the result
   * doesn't promise the order of codigos.
   */
  recuperarMateriaisPorCodigos(codigos: number[]): Promise<Material[]> {
    return this.recuperar({ where: { codigoMaterial: In(codigos) } });
  }
}

export const getRepMateriais = unico(() => new RepMateriais(materiais));
export const getCliApiMateriais = unico(() => new CliApiMateriais(materiais));
export const getAplicMateriais = unico(() => new AplicMateriais(getRepMateriais(), getCliApiMateriais()));

export const useAplicMateriais = getAplicMateriais;
