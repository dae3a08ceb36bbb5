import { combineReducers, configureStore, Tuple } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import { persistReducer, persistStore } from 'redux-persist';

import { esperar } from '@/base/espera';
import { unico } from '@/base/unico';
import { armazenamento } from '@/platform/armazenamento';
import { registrarErro } from '@/platform/relatorioErros';

import { mantidas, passageiras } from './fatias';
import { deTexto, paraTexto } from './serializacao';

const gravarTexto = async (chave: string, estado: unknown) => armazenamento.setItem(chave, paraTexto(estado));

/** Without its kept state the app would write an empty one over it: it waits until the device can read it. */
async function lerTexto(chave: string): Promise<string | null> {
  try {
    return await armazenamento.getItem(chave);
  } catch (falha) {
    registrarErro(falha);
    await esperar(1000);
    return lerTexto(chave);
  }
}

const persistencia = {
  key: 'root',
  keyPrefix: '',
  whitelist: Object.keys(mantidas),
  storage: {
    getItem: async (chave: string) => {
      const texto = await lerTexto(chave);
      return texto && deTexto(texto);
    },
    setItem: gravarTexto,
    removeItem: (chave: string) => armazenamento.removeItem(chave),
  },
  serialize: false,
  deserialize: false,
  /** A slow device must not start with an empty state and then write it over the kept one. */
  timeout: 0,
  writeFailHandler: registrarErro,
};

/** The one state that screens and services share. Services use it directly: `getEstado().dispatch(...)`. */
export const getEstado = unico(() =>
  configureStore({
    reducer: persistReducer(persistencia, combineReducers({ ...mantidas, ...passageiras })),
    middleware: () => new Tuple(),
  }),
);

/** The first call restores the kept slices; the screens wait for it. `flush` writes what is still on its way. */
export const getPersistor = unico(() => persistStore(getEstado()));

/** Completes once all changes so far have reached the device's storage, and fails when they can't. */
export async function gravarEstado(): Promise<void> {
  await getPersistor().flush();
  await armazenamento.gravarTudo();
}

/** Tells every slice that the session is over. None resets: work in progress belongs to the device. */
export const reiniciarState = () => getEstado().dispatch({ type: 'REINICIAR_STATE' });

type Estado = ReturnType<typeof getEstado>;

export const useAppSelector = useSelector.withTypes<ReturnType<Estado['getState']>>();
export const useAppDispatch = useDispatch.withTypes<Estado['dispatch']>();
