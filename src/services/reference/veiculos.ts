import { Entity, In, Not } from 'typeorm';

import { inteiro, logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';
import { EnumSituacaoVeiculo } from '@/domain/enums';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'VEICULOS' })
export class Veiculo extends EntidadeBase {
  @inteiro('KM_ATUAL', { default: 0 }) kmAtual!: number;
  @inteiro('SITUACAO', { default: EnumSituacaoVeiculo.Baixado }) situacao!: EnumSituacaoVeiculo;
  @texto('NOME', 30, { default: 'VAZIO' }) nome!: string;
  @texto('PLACA', 8) placa!: string;
  @logico('DISPONIVEL_ZELTO', { default: 0 }) disponivelZelto!: boolean;
}

const veiculos: Lista<Veiculo> = {
  entidade: Veiculo,
  caminho: 'v1/Veiculos',
  campos: { disponivelZelto: simNao },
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
};

export class RepVeiculos extends RepLista<Veiculo> {}
export class CliApiVeiculos extends CliApiLista<Veiculo> {}
export class AplicVeiculos extends AplicLista<Veiculo> {}

export const getRepVeiculos = unico(() => new RepVeiculos(veiculos));
export const getCliApiVeiculos = unico(() => new CliApiVeiculos(veiculos));
export const getAplicVeiculos = unico(() => new AplicVeiculos(getRepVeiculos(), getCliApiVeiculos()));

export const useAplicVeiculos = getAplicVeiculos;
