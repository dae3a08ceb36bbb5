/*
 * Holds the fixed accounts of the development server; one helper pairs each name and password with
 * the user record that belongs to it.
 */
import { EnumFrequenciaSom } from '@/enums';

/**
 * Accounts are ordinary users unless the last argument says otherwise.
 */
const usuario = (
  nome: string,
  senha: string,
  codigoUsuario: number,
  nomeUsuario: string,
  administrador = false,
) => ({
  usuario: nome,
  senha,
  registro: {
    codigoUsuario,
    nomeUsuario,
    administrador,
    emitirSom: true,
    emitirSomEmergencial: false,
    frequenciaSom: EnumFrequenciaSom.CadaUmMinuto,
  },
});

/**
 * The start message prints the first entry as the sign-in, so the order matters.
 */
export const usuarios = [
  usuario('joana', 'joana123', 101, 'Joana Martins Ferreira', true),
  usuario('carlos', 'carlos123', 102, 'Carlos Eduardo Prado'),
  usuario('rute', 'rute123', 103, 'Rute Almeida Nogueira'),
];
