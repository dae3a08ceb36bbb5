/*
 * Maps the MOTIVO_TROCA_MEDIDOR table, a plain list of descriptions, and connects it to the shared
 * list classes. Its description object serves the repository and the API client, and the
 * application object uses both.
 */
import { Entity } from 'typeorm';

import { texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'MOTIVO_TROCA_MEDIDOR' })
export class MotivoTrocaMedidor extends EntidadeBase {
  /**
   * An insert that omits the text stores the word VAZIO, so that word can turn up in lists.
   */
  @texto('DESCRICAO', 30, { default: 'VAZIO' }) descricao!: string;
}

/**
 * No ativos is declared, as the entity has no such flag. Results go by descricao, then id.
 */
const motivosTrocaMedidor: Lista<MotivoTrocaMedidor> = {
  entidade: MotivoTrocaMedidor,
  caminho: 'v1/MotivoTrocaMedidor',
  responde: 'recebida',
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
};

export class RepMotivosTrocaMedidor extends RepLista<MotivoTrocaMedidor> {}
export class CliApiMotivosTrocaMedidor extends CliApiLista<MotivoTrocaMedidor> {}
export class AplicMotivosTrocaMedidor extends AplicLista<MotivoTrocaMedidor> {}

export const getRepMotivosTrocaMedidor = unico(() => new RepMotivosTrocaMedidor(motivosTrocaMedidor));
export const getCliApiMotivosTrocaMedidor = unico(() => new CliApiMotivosTrocaMedidor(motivosTrocaMedidor));
export const getAplicMotivosTrocaMedidor = unico(
  () => new AplicMotivosTrocaMedidor(getRepMotivosTrocaMedidor(), getCliApiMotivosTrocaMedidor()),
);

export const useAplicMotivosTrocaMedidor = getAplicMotivosTrocaMedidor;
