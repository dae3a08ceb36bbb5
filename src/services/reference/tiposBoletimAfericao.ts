import { Entity } from 'typeorm';

import { texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';
import { EnumMotivoBoletimAfericaoTipo } from '@/domain/enums';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'BOLETIM_AFERICAO_TIPO' })
export class TipoBoletimAfericao extends EntidadeBase {
  @texto('NOME', 60, { default: 'VAZIO' }) nome!: string;
  @texto('MOTIVO', 1, { default: EnumMotivoBoletimAfericaoTipo.OutrosMotivos })
  motivo!: EnumMotivoBoletimAfericaoTipo;
}

const tiposBoletimAfericao: Lista<TipoBoletimAfericao> = {
  entidade: TipoBoletimAfericao,
  caminho: 'v1/TiposBoletimAfericao',
  responde: 'recebida',
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'], avisaFaltaDeDados: true },
};

export class RepTiposBoletimAfericao extends RepLista<TipoBoletimAfericao> {}
export class CliApiTiposBoletimAfericao extends CliApiLista<TipoBoletimAfericao> {}
export class AplicTiposBoletimAfericao extends AplicLista<TipoBoletimAfericao> {}

export const getRepTiposBoletimAfericao = unico(() => new RepTiposBoletimAfericao(tiposBoletimAfericao));
export const getCliApiTiposBoletimAfericao = unico(
  () => new CliApiTiposBoletimAfericao(tiposBoletimAfericao),
);
export const getAplicTiposBoletimAfericao = unico(
  () => new AplicTiposBoletimAfericao(getRepTiposBoletimAfericao(), getCliApiTiposBoletimAfericao()),
);

export const useAplicTiposBoletimAfericao = getAplicTiposBoletimAfericao;
