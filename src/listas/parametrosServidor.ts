import { AplicParametrosBase } from '@/base/aplicacoes';
import type { Registro } from '@/base/entidadeBase';
import { mensagemDe } from '@/base/falhas';
import type { RepParametrosBase } from '@/base/repositorios';
import { ler, type CamposDaResposta, type Linha } from '@/base/resposta';

/** Reads the code of a list's row. Where there is none, the server writes null or 0. */
export const codigoDe =
  (chave: string) =>
  (parametros: Linha): unknown =>
    parametros[chave] === 0 ? null : parametros[chave];

/** The service of one parameter table; all of them are filled from one reply. */
export class AplicParametrosServidor<T extends Registro> extends AplicParametrosBase<T> {
  constructor(
    rep: RepParametrosBase<T>,
    private readonly campos: CamposDaResposta<T>,
    /** What helps where the parameters name rows of lists that may be missing. */
    private readonly conselho?: string,
  ) {
    super(rep);
  }

  async sincronizar(parametros: Linha): Promise<void> {
    const lidos = ler(this.campos, parametros);
    try {
      await this.salvar(lidos);
    } catch (erro) {
      if (!this.conselho) throw erro;
      throw new Error(`Erro ao salvar parâmetros!\nPor favor, ${this.conselho}\nErro: ${mensagemDe(erro)}`);
    }
  }
}

export const VERIFIQUE_LISTAS = 'verifique se há inconsistência nas listas.';
