import { Entity, JoinColumn, OneToOne } from 'typeorm';

import { CARREGADA, data, inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

const DATA_PADRAO = '1900/01/01';

/** Someone who has signed in on this device; the id is the user's code on the server. */
@Entity({ name: 'USUARIOS' })
export class Usuarios extends EntidadeBase {
  @texto('NOME', 100) nome!: string;
  @texto('USUARIO', 250) usuario!: string;
  /** Salted one-way hash, never the password. */
  @texto('SENHA') senha!: string;
  @logico('LOGADO', { default: 0 }) logado!: boolean;
  @logico('ADMINISTRADOR', { default: 0 }) administrador!: boolean;

  @OneToOne(() => UsuarioConfigs, configs => configs.usuario, CARREGADA)
  configs!: UsuarioConfigs | null;
}

/** One row per user, under the user's id. */
@Entity({ name: 'USUARIO_CONFIGS' })
export class UsuarioConfigs extends EntidadeBase {
  @logico('EMITIR_SOM', { default: 0 }) emitirSom!: boolean;
  @logico('EMITIR_SOM_EMERGENCIAL', { default: 1 }) emitirSomEmergencial!: boolean;
  @inteiro('FREQUENCIA_SOM', { default: 2 }) frequenciaSom!: number;
  @logico('MANTER_CONECTADO', { default: 1 }) manterConectado!: boolean;

  @OneToOne(() => Usuarios, { onDelete: 'CASCADE' })
  @JoinColumn({ name: 'ID', referencedColumnName: 'id' })
  usuario?: Usuarios;
}

@Entity({ name: 'USUARIO_SESSOES' })
export class UsuarioSessoes extends EntidadeBase {
  /** Both tokens stay empty here: the protected credential store holds them. */
  @texto('TOKEN', undefined, { default: '' }) token!: string;
  @texto('REFRESH_TOKEN', undefined, { default: '' }) refreshToken!: string;
  @data('VALIDADE_TOKEN', { default: DATA_PADRAO }) validadeToken!: Date;
  @data('DATA_INICIO', { default: DATA_PADRAO }) dataInicio!: Date;
  @data('DATA_FIM', { default: DATA_PADRAO }) dataFim!: Date;
  @logico('FINALIZADA', { default: 0 }) finalizada!: boolean;
  @inteiro('IDUSUARIO') idUsuario!: number;
}
