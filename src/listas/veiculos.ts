/*
 * Maps the vehicle table to a class and describes its list to `lista`, whose filters and search go
 * by the class's property names while the decorators tie those to columns.
 */
import { In, Not } from 'typeorm';

import { inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';
import { EnumSituacaoVeiculo } from '@/enums';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('VEICULOS')
export class Veiculo extends EntidadeBase {
  @inteiro('KM_ATUAL', { default: 0 }) kmAtual!: number;
  /**
   * A row without a status counts as Baixado, which both filters below leave out: `ativos` takes
   * just two statuses, the search takes every status but this one.
   */
  @inteiro('SITUACAO', { default: EnumSituacaoVeiculo.Baixado }) situacao!: EnumSituacaoVeiculo;
  @texto('NOME', 30, { default: 'VAZIO' }) nome!: string;
  @texto('PLACA', 8) placa!: string;
  /**
   * Both filters demand true, so a row that keeps the default matches neither.
   */
  @logico('DISPONIVEL_ZELTO', { default: 0 }) disponivelZelto!: boolean;
}

export const getAplicVeiculos = lista<Veiculo>({
  entidade: Veiculo,
  caminho: 'v1/Veiculos',
  campos: {
    disponivelZelto: simNao,
    // Where the office has no reading, the last one stands.
    kmAtual: ({ kmAtual }) => kmAtual ?? undefined,
  },
  ativos: {
    disponivelZelto: true,
    situacao: In([EnumSituacaoVeiculo.Disponivel, EnumSituacaoVeiculo.EmServico]),
  },
  busca: {
    campos: ['nome', 'id', 'placa'],
    ordem: ['id'],
    somente: { disponivelZelto: true, situacao: Not(EnumSituacaoVeiculo.Baixado) },
    paginada: true,
  },
});
