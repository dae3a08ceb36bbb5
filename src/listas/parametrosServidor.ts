import { AplicParametrosBase } from '@/base/aplicacoes';
import type { Registro } from '@/base/entidadeBase';
import type { RepParametrosBase } from '@/base/repositorios';

import { ler, type CamposDaResposta, type Linha } from './resposta';

/** The service of one parameter table; all of them are filled from one reply. */
export class AplicParametrosServidor<T extends Registro> extends AplicParametrosBase<T> {
  constructor(
    rep: RepParametrosBase<T>,
    private readonly campos: CamposDaResposta<T>,
  ) {
    super(rep);
  }

  async sincronizar(parametros: Linha): Promise<void> {
    await this.guardar(ler(this.campos, parametros) as T);
  }

  protected async guardar(parametros: T): Promise<void> {
    await this.salvar(parametros);
  }
}

export const falhaAoSalvar = (conselho: string, erro: unknown): Error =>
  new Error(`Erro ao salvar parâmetros!\nPor favor, ${conselho}\nErro: ${(erro as Error).message}`);
