import { marcaDoMedidor } from './dados/consumidores';
import type { Rotas } from './pedido';

/** The utility's meters, installed or in stock. */
const PRIMEIRO = 8_000_000;
const ULTIMO = 8_999_999;

export const rotasMedidores: Rotas = {
  'GET /v1/Medidores/ValidarMedidor': ({ consulta }) => {
    const numero = Number(consulta.get('numeroMedidor'));
    if (!(numero >= PRIMEIRO && numero <= ULTIMO)) return [];
    return [{ marca: { id: marcaDoMedidor(numero) }, constante: 1, digitos: 5 }];
  },
};
