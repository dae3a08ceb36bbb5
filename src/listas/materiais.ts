/*
 * Maps MATERIAIS and builds its list service, adding lookups by one or several material codes to
 * what the list base already offers.
 */
import { In } from 'typeorm';

import { chaveInteira, inteiro, logico, texto } from '@/base/colunas';
import { unico } from '@/base/unico';

import { AplicLista, RepLista, TabelaDeLista } from './lista';

@TabelaDeLista('MATERIAIS')
export class Material {
  /**
   * Not the primary key: IDMATERIAL is, and the lookups and the search go by that code.
   */
  @inteiro('ID') id!: number;
  @chaveInteira('IDMATERIAL') codigoMaterial!: number;
  @texto('NOME', 60, { default: 'VAZIO' }) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

export class AplicMateriais extends AplicLista<Material> {
  recuperarMateriaisPorCodigo(codigoMaterial: number): Promise<Material | null> {
    return this.recuperarUm({ where: { codigoMaterial } });
  }

  recuperarMateriaisPorCodigos(codigos: number[]): Promise<Material[]> {
    return this.recuperar({ where: { codigoMaterial: In(codigos) } });
  }
}

export const getAplicMateriais = unico(
  () =>
    new AplicMateriais(
      new RepLista({
        entidade: Material,
        caminho: 'v1/Materiais',
        responde: 'nenhuma',
        ativos: { ativo: true },
        busca: {
          // Text made only of digits searches the code, all other text the name: '1204' gives
          // codigoMaterial, while 'cabo 10' gives nome.
          campos: texto => [/^\d+$/.test(texto) ? 'codigoMaterial' : 'nome'],
          ordem: ['codigoMaterial'],
          paginada: 'sempre',
        },
      }),
    ),
);
