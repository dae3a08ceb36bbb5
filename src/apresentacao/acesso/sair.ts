import { mostrarFalha } from '@/componentes/mostrarFalha';
import { getAplicUsuarios } from '@/services/acesso/usuarios';

/** Back to the login. What the crew has recorded stays on the device and is sent from there. */
export const sair = (): void => {
  getAplicUsuarios().fazerLogoff().catch(mostrarFalha);
};
