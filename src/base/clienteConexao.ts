import { ouvirRede } from '@/platform/rede';

import { InternetUtils } from './sessao';
import { unico } from './unico';

/** Whether the server can be reached: whoever must not try it while offline asks here first. */
export class ClienteConexao {
  private listener: (() => void) | undefined;

  static conectado(): Promise<boolean> {
    return InternetUtils.isConnected();
  }

  /** False as well while the platform doesn't know yet. */
  conectado(): Promise<boolean> {
    return ClienteConexao.conectado();
  }

  get existe(): boolean {
    return this.listener !== undefined;
  }

  /** One listener at a time: while one is registered, a second is ignored. */
  adicionarListener(aoMudar: () => void): void {
    this.listener ??= ouvirRede(aoMudar);
  }

  removerListener(): void {
    this.listener?.();
    this.listener = undefined;
  }
}

export const getClienteConexao = unico(() => new ClienteConexao());
