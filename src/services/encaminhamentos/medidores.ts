import { AplicCadBase } from '@/base/aplicacoes';
import { ClienteApiZelto } from '@/base/clienteApi';
import { RepCadBase } from '@/base/repositorios';
import { isEmptyOrSpaces } from '@/base/textos';
import { unico } from '@/base/unico';
import { MedidorUcSolicitacao } from '@/domain/ucSolicitacao';

/** A meter as the server knows it. */
export interface Medidor {
  marca: { id: string };
  constante: number;
  digitos: number;
}

/** The number that the crew has typed, to be searched for. */
export function numeroDoMedidor(digitado: string): number {
  const numero = Number(digitado);
  if (isEmptyOrSpaces(digitado) || Number.isNaN(numero)) {
    throw new Error('Informe corretamente o número do medidor');
  }
  return numero;
}

class CliApiMedidor extends ClienteApiZelto {
  /** Every meter with this number; the server may know none. */
  validarMedidor(numeroMedidor: number): Promise<Medidor[]> {
    const opcoes = { params: { numeroMedidor }, umaVez: true, timeout: 10_000 };
    return this.get('v1/Medidores/ValidarMedidor', opcoes);
  }
}

export class AplicMedidorUcSolicitacao extends AplicCadBase<MedidorUcSolicitacao> {
  private readonly clienteApi = new CliApiMedidor();

  validarMedidor(numeroMedidor: number): Promise<Medidor[]> {
    return this.clienteApi.validarMedidor(numeroMedidor);
  }

  /** Fails with what to tell the crew. */
  async procurarMedidor(numero: number): Promise<Medidor> {
    const [medidor] = await this.validarMedidor(numero);
    if (!medidor) throw new Error('Não foi possível buscar o medidor');
    return medidor;
  }
}

export const getAplicMedidorUcSolicitacao = unico(
  () => new AplicMedidorUcSolicitacao(new RepCadBase(MedidorUcSolicitacao)),
);
