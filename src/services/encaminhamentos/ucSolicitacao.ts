import { AplicCadBase } from '@/base/aplicacoes';
import { ClienteApiZelto } from '@/base/clienteApi';
import type { Registro } from '@/base/entidadeBase';
import { RepCadBase } from '@/base/repositorios';
import { isEmptyOrSpaces } from '@/base/textos';
import { unico } from '@/base/unico';
import { MedidorUcSolicitacao, UcSolicitacao } from '@/domain/ucSolicitacao';
import { pesquisar } from '@/listas/busca';

/** A meter as the server knows it. */
export interface Medidor {
  marca: { id: string };
  constante: number;
  digitos: number;
}

/** Every row with the text in one of the fields, in the fields' order; without a text, all rows. */
const procurar = <T extends Registro>(
  rep: RepCadBase<T>,
  campos: (keyof T & string)[],
  texto?: string | null,
) => pesquisar<T>(opcoes => rep.recuperar(opcoes), { campos, ordem: campos }, null, texto);

class CliApiMedidor extends ClienteApiZelto {
  /** Every meter with this number; the server may know none. */
  validarMedidor(numeroMedidor: number): Promise<Medidor[]> {
    return this.get('v1/Medidores/ValidarMedidor', { params: { numeroMedidor }, timeout: 10_000 });
  }
}

/** The consumer units of the requests on this device. */
export class AplicUcSolicitacao extends AplicCadBase<UcSolicitacao> {
  recuperarSearchField(_pagina?: number, texto?: string | null) {
    return procurar(this.rep, ['nomeConsumidor', 'id'], texto);
  }
}

export class AplicMedidorUcSolicitacao extends AplicCadBase<MedidorUcSolicitacao> {
  private readonly clienteApi = new CliApiMedidor();

  validarMedidor(numeroMedidor: number): Promise<Medidor[]> {
    return this.clienteApi.validarMedidor(numeroMedidor);
  }

  /** The meter whose number the crew has typed. Fails with what to tell it. */
  async procurarMedidor(digitado: string): Promise<Medidor> {
    const numero = Number(digitado);
    if (isEmptyOrSpaces(digitado) || Number.isNaN(numero)) {
      throw new Error('Informe corretamente o número do medidor');
    }
    const [medidor] = await this.validarMedidor(numero);
    if (!medidor) throw new Error('Não foi possível buscar o medidor');
    return medidor;
  }

  recuperarSearchField(_pagina?: number, texto?: string | null) {
    return procurar(this.rep, ['id', 'nrMedidorKwh'], texto);
  }
}

export const getAplicUcSolicitacao = unico(() => new AplicUcSolicitacao(new RepCadBase(UcSolicitacao)));
export const getAplicMedidorUcSolicitacao = unico(
  () => new AplicMedidorUcSolicitacao(new RepCadBase(MedidorUcSolicitacao)),
);
