/*
 * Keeps each user's settings in a local row under the user's id and exchanges them with the back
 * office. Values from there are merged into the row by atualizaConfigsUsuario. The user's own
 * choice takes the other way: salvarConfiguracoes stores it and queues an operation, and
 * comunicarApi posts the row.
 */
import { UsuarioConfigs, type Usuarios } from '@/domain/entities/usuarios';
import { EnumOperacaoEnvio } from '@/domain/enums';
import { getAplicComunicacaoApi, type AplicComunicacaoApi } from '@/services/dispatch/comunicacaoApi';

import { AplicCadBase } from './aplicacoes';
import { ClienteApiZelto } from './clienteApi';
import { RepCadBase } from './repositorios';
import { unico } from './unico';

/** The settings as the back office keeps them for the user. */
export interface ConfigsServidor {
  /**
   * A field that is left out leaves the local value as it is.
   */
  emitirSom?: boolean;
  emitirSomEmergencial?: boolean;
  frequenciaSom?: number;
}

class RepUsuarioConfigs extends RepCadBase<UsuarioConfigs> {
  /**
   * Where there is no row, the new object is neither saved nor given the id; a caller that stores
   * it must set that.
   */
  async recuperarConfigsOuNova(id: number): Promise<UsuarioConfigs> {
    return (await this.recuperarPorId(id)) ?? new UsuarioConfigs();
  }

  async recuperarManterConectado(id: number): Promise<boolean> {
    return (await this.recuperarPorId(id))?.manterConectado ?? false;
  }
}

class CliApiUsuarioConfigs extends ClienteApiZelto {
  salvarConfigs(configs: UsuarioConfigs): Promise<void> {
    return this.post('v1/ConfigUsuario/Salvar', configs);
  }
}

export class AplicUsuarioConfigs extends AplicCadBase<UsuarioConfigs, RepUsuarioConfigs> {
  constructor(
    private readonly repositorio: RepUsuarioConfigs,
    private readonly aplicComApi: AplicComunicacaoApi,
    private readonly clienteApi: CliApiUsuarioConfigs,
  ) {
    super(repositorio);
  }

  /**
   * Each value comes from the back office if given, else from the row, else from a new
   * UsuarioConfigs. Only null and undefined fall through: a false for emitirSom replaces a stored
   * true, and a frequency of 0 is kept. manterConectado isn't among the server's fields, so it
   * comes from the caller. Nothing is queued here, so these values aren't sent back.
   */
  async atualizaConfigsUsuario(usuario: Usuarios, servidor?: ConfigsServidor, manterConectado?: boolean) {
    const configs = await this.repositorio.recuperarConfigsOuNova(usuario.id);
    await this.repositorio.salvar({
      id: usuario.id,
      manterConectado: manterConectado ?? configs.manterConectado,
      frequenciaSom: servidor?.frequenciaSom ?? configs.frequenciaSom,
      emitirSomEmergencial: servidor?.emitirSomEmergencial ?? configs.emitirSomEmergencial,
      emitirSom: servidor?.emitirSom ?? configs.emitirSom,
    });
  }

  recuperarConfiguracoes(id: number): Promise<UsuarioConfigs> {
    return this.repositorio.recuperarConfigsOuNova(id);
  }

  /** Saves the user's own choice and lets the back office know with the next sending. */
  async salvarConfiguracoes(configs: UsuarioConfigs): Promise<void> {
    // Saved before it is queued: if saving fails, no sending is left behind for a choice that was
    // never stored.
    await this.salvar(configs);
    const { id, emitirSom, emitirSomEmergencial, frequenciaSom, manterConectado } = configs;
    const dados = JSON.stringify({ id, emitirSom, emitirSomEmergencial, frequenciaSom, manterConectado });
    await this.aplicComApi.adicionarNovo(id, EnumOperacaoEnvio.SalvarConfiguracoes, undefined, dados);
  }

  manterConectado(id: number): Promise<boolean> {
    return this.repositorio.recuperarManterConectado(id);
  }

  /**
   * Posts the row as it is at the time of the call, not the JSON that was queued, so after two
   * quick changes the later one goes out. Without a row, a new UsuarioConfigs is sent.
   */
  async comunicarApi(id: number): Promise<void> {
    await this.clienteApi.salvarConfigs(await this.recuperarConfiguracoes(id));
  }
}

export const getRepUsuarioConfigs = unico(() => new RepUsuarioConfigs(UsuarioConfigs));
export const getCliApiUsuarioConfigs = unico(() => new CliApiUsuarioConfigs());
export const getAplicUsuarioConfigs = unico(
  () => new AplicUsuarioConfigs(getRepUsuarioConfigs(), getAplicComunicacaoApi(), getCliApiUsuarioConfigs()),
);
