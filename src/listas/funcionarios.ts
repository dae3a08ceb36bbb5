/*
 * Keeps the employees, with their electrician and crew codes read from reply fields of other
 * names. List screens show those who are active and available, while the picker has no such
 * condition: it leaves out withdrawn rows only, so an inactive employee can still be found there.
 */
import { inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('FUNCIONARIOS')
export class Funcionario extends EntidadeBase {
  @logico('DISPONIVEL_ZELTO', { default: 0 }) disponivelZelto!: boolean;
  @logico('ELETRICISTA', { default: 0 }) eletricista!: boolean;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @inteiro('IDELETRICISTA', { nullable: true }) idEletricista!: number | null;
  @inteiro('IDEQUIPE', { nullable: true }) idEquipe!: number | null;
  @texto('NOME', 60, { default: 'VAZIO' }) nome!: string;
}

export const getAplicFuncionarios = lista<Funcionario>({
  entidade: Funcionario,
  caminho: 'v1/Funcionarios',
  campos: {
    ativo: simNao,
    disponivelZelto: simNao,
    eletricista: simNao,
    idEletricista: 'codigoEletricista',
    idEquipe: 'codigoEquipe',
  },
  ativos: { ativo: true, disponivelZelto: true },
  busca: { campos: ['id', 'nome'], ordem: ['id'], paginada: 'sempre' },
});
