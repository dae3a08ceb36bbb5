import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { configuracao } from '@/platform/configuracao';

import { LEFT, textos, type Comando } from './comandos';

const EMPRESA = '60708090000133';
const titulo = textos('TEXT', 'Ari09pt.cpf');

/** The head of the paper of the one utility that prints its own; other companies get none. */
export async function timbre(comando: 'T' | 'TEXT' = 'TEXT'): Promise<Comando[]> {
  const parametros = await getAplicParametrosComerciais().recuperar();
  if (parametros?.inscricaoEmpresa !== EMPRESA) return [];
  const { telefone, site, endereco } = configuracao.timbre;
  return [
    ...titulo(10, [20, 'ORV'], [570, telefone]),
    ...titulo(40, [20, 'Distribuicao'], [570, site]),
    ...textos(comando)(70, [96, endereco]),
    LEFT,
  ];
}
