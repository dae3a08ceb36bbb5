import {
  Accuracy,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  getProviderStatusAsync,
} from 'expo-location';

import { emAtividadeDoApp } from './atividade';
import { MotivoSemPosicao, SemPosicao, type OpcoesPosicao, type Posicao } from './posicao';

const motivos: Partial<Record<string, MotivoSemPosicao>> = {
  ERR_LOCATION_UNAUTHORIZED: MotivoSemPosicao.PermissaoNegada,
  ERR_CURRENT_LOCATION_IS_UNAVAILABLE: MotivoSemPosicao.Indisponivel,
  ERR_LOCATION_UNAVAILABLE: MotivoSemPosicao.Indisponivel,
  ERR_LOCATION_UNKNOWN: MotivoSemPosicao.Indisponivel,
};

/**
 * With the location services off, the system asks for them in a window of its own. Where they are on, it would ask for
 * more accuracy each time, and give no position to a crew that declines.
 */
async function localizar(accuracy: Accuracy) {
  const { locationServicesEnabled } = await getProviderStatusAsync();
  if (locationServicesEnabled) return getCurrentPositionAsync({ accuracy, mayShowUserSettingsDialog: false });
  return emAtividadeDoApp(() => getCurrentPositionAsync({ accuracy }));
}

async function pedir({ enableHighAccuracy, maximumAge }: OpcoesPosicao): Promise<Posicao> {
  const conhecida = maximumAge ? await getLastKnownPositionAsync({ maxAge: maximumAge }) : null;
  const accuracy = enableHighAccuracy ? Accuracy.High : Accuracy.Balanced;
  const { latitude, longitude } = (conhecida ?? (await localizar(accuracy))).coords;
  return { latitude, longitude };
}

/** Where the device is now. Fails with `SemPosicao`. The right to know it is asked for when the app starts. */
export function posicaoAtual(opcoes: OpcoesPosicao): Promise<Posicao> {
  return new Promise((resolver, falhar) => {
    const prazo = setTimeout(() => falhar(new SemPosicao(MotivoSemPosicao.TempoEsgotado)), opcoes.timeout);
    pedir(opcoes)
      .then(resolver, ({ code }) => falhar(new SemPosicao(motivos[code] ?? MotivoSemPosicao.GpsDesativado)))
      .finally(() => clearTimeout(prazo));
  });
}
