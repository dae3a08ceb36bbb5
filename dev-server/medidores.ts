import { marcaDoMedidor } from './dados/consumidores';
import type { Rotas } from './pedido';

/** The utility's meters, installed or in stock. */
export const MEDIDORES = { primeiro: 8_000_000, ultimo: 8_999_999 };

export const rotasMedidores: Rotas = {
  'GET /v1/Medidores/ValidarMedidor': ({ consulta }) => {
    const numero = Number(consulta.get('numeroMedidor'));
    if (!(numero >= MEDIDORES.primeiro && numero <= MEDIDORES.ultimo)) return [];
    return [{ marca: { id: marcaDoMedidor(numero) }, constante: 1, digitos: 5 }];
  },
};
