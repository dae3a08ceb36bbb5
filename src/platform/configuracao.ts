import Constants from 'expo-constants';
import { Platform } from 'react-native';

const extra: Record<string, unknown> = Constants.expoConfig?.extra ?? {};

export const configuracao = {
  /** Address of the crash reporter; empty: nothing is reported. */
  relatorioErros: String(extra.relatorioErros ?? ''),
  /** Whether the build carries a key for the device's own map. */
  temMapas: extra.temMapas === true,
};

export const emDesenvolvimento = __DEV__;

/** Browsers negotiate compression themselves and refuse the header. */
export const pedeCompressao = Platform.OS !== 'web';

export const VERSAO_API = Constants.expoConfig?.version ?? '';
