import Constants from 'expo-constants';
import { Platform } from 'react-native';

const extra: Record<string, unknown> = Constants.expoConfig?.extra ?? {};

export const configuracao = {
  /** Address of the crash reporter; empty: nothing is reported. */
  relatorioErros: String(extra.relatorioErros ?? ''),
  /** Address of the maps web services; empty: addresses and routes can't be looked up. */
  servicosMapas: String(extra.servicosMapas ?? ''),
  /** Address to which each use of them is reported; empty: no reports. */
  usoMapas: String(extra.usoMapas ?? ''),
  /** Whether the build carries a key for the device's own map. */
  temMapas: extra.temMapas === true,
  /** SHA-256 of the certificate that signs the app's installers; empty: the app offers no new version. */
  certificadoInstalador: String(extra.certificadoInstalador ?? '')
    .replaceAll(':', '')
    .toLowerCase(),
  /** The utility's telephone and addresses, as they head its receipts. */
  timbre: { telefone: '', site: '', endereco: '', ...(extra.timbre as object | undefined) },
  /** Domain of the back office's servers, which a release build doesn't leave; empty: it takes any address. */
  dominio: String(extra.dominio ?? '').toLowerCase(),
  /** Android lets a release build talk to servers over https only. */
  soHttps: !__DEV__ && Platform.OS !== 'web',
};

export const emDesenvolvimento = __DEV__;

/** What Android unpacks of a reply; any other kind would arrive as it is. Browsers settle it by themselves. */
export const compressao = Platform.OS === 'web' ? undefined : 'gzip';

/** The name by which Android knows the app. */
export const PACOTE = Constants.expoConfig?.android?.package ?? '';

export const VERSAO_API = Constants.expoConfig?.version ?? '';
