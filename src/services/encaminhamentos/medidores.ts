import { AplicCadBase } from '@/base/aplicacoes';
import { ClienteApiZelto } from '@/base/clienteApi';
import { RepCadBase } from '@/base/repositorios';
import { isEmptyOrSpaces } from '@/base/textos';
import { unico } from '@/base/unico';
import { MedidorUcSolicitacao } from '@/domain/ucSolicitacao';

/** A meter as the server knows it, which may not be everything. */
interface MedidorDoServidor {
  marca?: { id: string } | null;
  constante: number | null;
  digitos: number | null;
}

/** A meter as a form shows it: what the server doesn't know is left to the crew. */
export interface Medidor {
  marca: string | null;
  constante: string;
  digitos: number;
}

/** The code of a meter's brand. The server and the records say '0' where there is none. */
export const marcaConhecida = (codigo: unknown): string | null =>
  codigo && codigo !== '0' ? String(codigo) : null;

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
  validarMedidor(numeroMedidor: number): Promise<MedidorDoServidor[]> {
    const opcoes = { params: { numeroMedidor }, umaVez: true, timeout: 10_000 };
    return this.get('v1/Medidores/ValidarMedidor', opcoes);
  }
}

export class AplicMedidorUcSolicitacao extends AplicCadBase<MedidorUcSolicitacao> {
  private readonly clienteApi = new CliApiMedidor();

  validarMedidor(numeroMedidor: number): Promise<MedidorDoServidor[]> {
    return this.clienteApi.validarMedidor(numeroMedidor);
  }

  /** Fails with what to tell the crew. */
  async procurarMedidor(numero: number): Promise<Medidor> {
    const [medidor] = await this.validarMedidor(numero);
    if (!medidor) throw new Error('Não foi possível buscar o medidor');
    const { marca, constante, digitos } = medidor;
    return {
      marca: marcaConhecida(marca?.id),
      constante: constante ? String(constante) : '',
      digitos: digitos || 0,
    };
  }
}

export const getAplicMedidorUcSolicitacao = unico(
  () => new AplicMedidorUcSolicitacao(new RepCadBase(MedidorUcSolicitacao)),
);
