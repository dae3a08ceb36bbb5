import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { UsuarioConfigs, type Usuarios } from '@/domain/usuarios';
import { EnumOperacaoEnvio } from '@/enums';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

/** The settings as the back office keeps them for the user. */
export interface ConfigsServidor {
  emitirSom?: boolean;
  emitirSomEmergencial?: boolean;
  frequenciaSom?: number;
}

class RepUsuarioConfigs extends RepCadBase<UsuarioConfigs> {
  async recuperarConfigsOuNova(id: number): Promise<UsuarioConfigs> {
    return (await this.recuperarPorId(id)) ?? new UsuarioConfigs();
  }

  async recuperarManterConectado(id: number): Promise<boolean> {
    return (await this.recuperarPorId(id))?.manterConectado ?? false;
  }
}

export class AplicUsuarioConfigs extends AplicCadBase<UsuarioConfigs, RepUsuarioConfigs> {
  async atualizaConfigsUsuario(
    usuario: Usuarios,
    servidor: ConfigsServidor | undefined,
    manterConectado: boolean,
  ) {
    const configs = await this.rep.recuperarConfigsOuNova(usuario.id);
    await this.rep.salvar({
      id: usuario.id,
      manterConectado,
      frequenciaSom: servidor?.frequenciaSom ?? configs.frequenciaSom,
      emitirSomEmergencial: servidor?.emitirSomEmergencial ?? configs.emitirSomEmergencial,
      emitirSom: servidor?.emitirSom ?? configs.emitirSom,
    });
  }

  /** Saves the user's own choice and lets the back office know with the next sending. */
  async salvarConfiguracoes(configs: Omit<UsuarioConfigs, 'usuario'>): Promise<void> {
    const dados = JSON.stringify(configs);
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
}

export const getAplicUsuarioConfigs = unico(
  () => new AplicUsuarioConfigs(new RepUsuarioConfigs(UsuarioConfigs)),
);
