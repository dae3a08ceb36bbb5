/*
 * Holds what settings screens share about the server: the address field, a hidden administrator
 * flag and the function that loads their values. The flag decides whether the address can be
 * edited, so a form needs both.
 */
import { oculto, texto } from '@/componentes/formulario/campos';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { getAplicUsuarios } from '@/services/acesso/usuarios';

/** What two screens ask of the device's settings. */
export interface Servidor {
  urlApi: string;
  idUnidadeMovel: number | null;
  administrador: boolean;
}

export const INTERVALO_SINCRONIZACAO = 1;
export const erro = 'Campo obrigatório';

export const urlApi = texto<Servidor>(
  'URL do servidor',
  { erro, editavel: ({ administrador }) => administrador },
  { autoCapitalize: 'none', inputMode: 'url' },
);
export const administrador = oculto(false);

export async function lerServidor() {
  const usuario = await getAplicUsuarios().recuperarUsuarioLogado();
  const config = await getAplicConfigCentralSolicitacoes().recuperarConfiguracoes();
  // When no user is found, administrador is undefined rather than false.
  return { ...config, usuario, administrador: usuario?.administrador };
}
