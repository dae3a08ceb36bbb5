import { emFila } from '@/platform/emFila';
import { registrarErro } from '@/platform/relatorioErros';

type Gravacao = () => Promise<void>;

/**
 * What has become of what was sent, until the device has stored it. While there is no room for that it stays here, in its
 * order: nothing may go twice, and no older outcome take the place of a newer one.
 */
export class Desfechos {
  private readonly porGravar: Gravacao[] = [];
  private readonly naVez = emFila();

  /** What can't be stored now is stored before anything else is sent. Answers whether all is. */
  async anotar(gravacao: Gravacao): Promise<boolean> {
    this.porGravar.push(gravacao);
    try {
      await this.gravar();
      return true;
    } catch (falha) {
      registrarErro(falha);
      return false;
    }
  }

  /** Stores all there are, or fails. */
  gravar(): Promise<void> {
    return this.naVez(async () => {
      while (this.porGravar.length) {
        await this.porGravar[0]();
        this.porGravar.shift();
      }
    });
  }
}
