import type { Estado } from './estado';
import type { Rotas } from './pedido';

interface Caminhos {
  quantos: string;
  bloco: string;
  tamanho: string;
  /** The parameter that numbers the blocks. */
  sequencia: string;
}

/** A file that the devices fetch in blocks of the size that they like. */
export function emBlocos(arquivo: (estado: Estado) => Buffer, caminhos: Caminhos): Rotas {
  const bytes = (consulta: URLSearchParams) => Number(consulta.get('qtdeBytesTransferir'));
  return {
    [`GET ${caminhos.quantos}`]: ({ consulta }, estado) =>
      Math.ceil(arquivo(estado).length / bytes(consulta)),

    [`GET ${caminhos.bloco}`]: ({ consulta }, estado) => {
      const inicio = Number(consulta.get(caminhos.sequencia)) * bytes(consulta);
      const bloco = arquivo(estado).subarray(inicio, inicio + bytes(consulta));
      return { arquivo: bloco.toString('base64') };
    },

    [`GET ${caminhos.tamanho}`]: (_, estado) => ({ tamanho: arquivo(estado).length }),
  };
}
