import type { Rotas } from './pedido';

const bytesPorBloco = (consulta: URLSearchParams) => Number(consulta.get('qtdeBytesTransferir'));

/** The file of the network map, in blocks. */
export const rotasMapa: Rotas = {
  'GET /v1/CargasMapa/VerificarTamanhoOffSetBanco': ({ consulta }, estado) =>
    Math.ceil(estado.mapa().length / bytesPorBloco(consulta)),

  'GET /v1/CargasMapa/DownloadBanco': ({ consulta }, estado) => {
    const inicio = Number(consulta.get('sequencia')) * bytesPorBloco(consulta);
    return {
      arquivo: estado
        .mapa()
        .subarray(inicio, inicio + bytesPorBloco(consulta))
        .toString('base64'),
    };
  },

  'GET /v1/CargasMapa/RecuperarTamanhoBanco': (_, estado) => ({ tamanho: estado.mapa().length }),
};
