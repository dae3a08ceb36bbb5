/*
 * Keeps a user's sound and stay-signed-in settings on the device and reconciles them with those of
 * the back office. A sign-in merges the server's values into the stored row, while a choice made
 * by the user is saved and queued for sending. The queue also decides the merge: as long as an
 * entry for that user is pending there, the server's values are passed over.
 */
import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { UsuarioConfigs, type Usuarios } from '@/domain/usuarios';
import { EnumOperacaoEnvio, EnumSituacaoEnvio } from '@/enums';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

/** The settings as the back office keeps them for the user. */
export interface ConfigsServidor {
  emitirSom?: boolean;
  emitirSomEmergencial?: boolean;
  frequenciaSom?: number;
}

class RepUsuarioConfigs extends RepCadBase<UsuarioConfigs> {
  /**
   * For a user without a stored row the defaults of a fresh object are what the merge falls back
   * on; nothing is saved here.
   */
  async recuperarConfigsOuNova(id: number): Promise<UsuarioConfigs> {
    return (await this.recuperarPorId(id)) ?? new UsuarioConfigs();
  }

  async recuperarManterConectado(id: number): Promise<boolean> {
    return (await this.recuperarPorId(id))?.manterConectado ?? false;
  }
}

export class AplicUsuarioConfigs extends AplicCadBase<UsuarioConfigs, RepUsuarioConfigs> {
  /** The back office's settings count, unless it has still to hear of what the user has chosen since. */
  async atualizaConfigsUsuario(
    { id }: Usuarios,
    servidor: ConfigsServidor | undefined,
    manterConectado: boolean,
  ) {
    await this.unidade(async eu => {
      const configs = await eu.rep.recuperarConfigsOuNova(id);
      // With 5 stored as frequenciaSom and 10 from the server the result is 10, but it stays 5
      // while the user's own choice is pending.
      const novas = (await eu.esperaEnvio(id)) ? undefined : servidor;
      // A false or 0 from the server still replaces the stored value; just null or undefined
      // leaves it.
      await eu.rep.salvar({
        id,
        manterConectado,
        frequenciaSom: novas?.frequenciaSom ?? configs.frequenciaSom,
        emitirSomEmergencial: novas?.emitirSomEmergencial ?? configs.emitirSomEmergencial,
        emitirSom: novas?.emitirSom ?? configs.emitirSom,
      });
    });
  }

  /** Saves the user's own choice and lets the back office know with the next sending. */
  async salvarConfiguracoes(configs: Omit<UsuarioConfigs, 'usuario'>): Promise<void> {
    const dados = JSON.stringify(configs);
    // Row and queue entry are written in one unit, because atualizaConfigsUsuario takes the
    // pending entry as the sign that the stored choice is the newer one.
    await this.unidade(async eu => {
      await eu.salvar(configs);
      await eu
        .com(getAplicComunicacaoApi)
        .adicionarNovo(configs.id, EnumOperacaoEnvio.SalvarConfiguracoes, undefined, dados);
    });
  }

  manterConectado(id: number): Promise<boolean> {
    return this.rep.recuperarManterConectado(id);
  }

  /**
   * The identificacao of such an entry is the user's id, which salvarConfiguracoes passes as
   * configs.id.
   */
  private esperaEnvio(identificacao: number): Promise<boolean> {
    const { SalvarConfiguracoes: operacao } = EnumOperacaoEnvio;
    const { Pendente: situacao } = EnumSituacaoEnvio;
    return this.com(getAplicComunicacaoApi).existe({ where: { identificacao, operacao, situacao } });
  }
}

export const getAplicUsuarioConfigs = unico(
  () => new AplicUsuarioConfigs(new RepUsuarioConfigs(UsuarioConfigs)),
);
