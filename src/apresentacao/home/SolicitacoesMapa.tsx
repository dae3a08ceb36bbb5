/*
 * Shows a still map around the crew's position, which opens the full map when pressed. On mounting
 * it asks for a fix and, if the store knows an earlier position, starts a timer to show that one
 * should the fix be slow. The new fix goes to the store, from where it also moves the user's mark
 * here. A loading layer covers the map until the request has ended either way.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { avisarSemPosicao } from '@/componentes/avisarSemPosicao';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { MapaParado } from '@/componentes/mapa/MapaParado';
import { LATITUDE_DELTA, LONGITUDE_DELTA, medidas, OPCOES_GPS, raios } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { getEstado, useAppSelector } from '@/estado/estado';
import { carregarGeolocalizacao } from '@/estado/fatias';
import { posicaoAtual } from '@/platform/localizacao';
import type { Regiao } from '@/platform/mapa';
import type { Posicao } from '@/platform/posicao';

/**
 * The later values replace those of OPCOES_GPS: a fix may take up to five minutes and may be one
 * minute old.
 */
const OPCOES = { ...OPCOES_GPS, timeout: 300_000, maximumAge: 60_000 };
/** How long a fix may take before the map shows where the crew was last. */
const ESPERA_MS = 4000;

const REGIAO_INICIAL = { latitude: 0, longitude: 0, latitudeDelta: 0.09, longitudeDelta: 0.04 };
const MARCADORES = [
  { chave: '1', latitude: -28.6000759, longitude: -49.330005 },
  { chave: '2', latitude: -28.7275759, longitude: -49.3804155 },
  { chave: '3', latitude: -28.6964, longitude: -49.3569 },
];

/**
 * Keeps the position and adds the extent of the map around it.
 */
const emTornoDe = (posicao: Posicao) => ({
  ...posicao,
  latitudeDelta: LATITUDE_DELTA,
  longitudeDelta: LONGITUDE_DELTA,
});

/** Where the crew is. The fix that it takes serves the other screens, too. */
export function SolicitacoesMapa() {
  const { abrir } = useNavegacao();
  const usuario = useAppSelector(estado => estado.usuario.localizacao);
  const [regiao, setRegiao] = useState<Regiao>();
  const [localizando, setLocalizando] = useState(true);

  useEffect(() => {
    // Read once and not through the selector: the effect needs the position from before its own
    // fix, and must not run again when that fix changes the store.
    const estado = getEstado();
    const { localizacao } = estado.getState().usuario;
    // With a fix after 2 seconds the timer is cancelled; with one after 10, the map shows the old
    // place at 4 and moves at 10. If the fix fails, the timer still runs, so the old place appears
    // anyway.
    const espera = localizacao && setTimeout(() => setRegiao(emTornoDe(localizacao)), ESPERA_MS);
    let aberto = true;

    posicaoAtual(OPCOES)
      .then(posicao => {
        // Not tied to aberto: the fix is stored even if the crew has left this screen, for the
        // benefit of the others.
        estado.dispatch(carregarGeolocalizacao(posicao));
        // Without this, the timer could put the old place over the new fix.
        if (espera) clearTimeout(espera);
        if (aberto) setRegiao(emTornoDe(posicao));
      })
      .catch(falha => aberto && avisarSemPosicao(falha))
      .finally(() => aberto && setLocalizando(false));

    return () => {
      aberto = false;
      if (espera) clearTimeout(espera);
    };
  }, []);

  return (
    <View style={estilos.caixa}>
      <MapaParado
        regiaoInicial={REGIAO_INICIAL}
        regiao={regiao}
        marcadores={MARCADORES}
        usuario={usuario}
        onPress={() => abrir('Mapa')}
      />
      {localizando && (
        <View style={StyleSheet.absoluteFill}>
          <LoadingScreen transparent />
        </View>
      )}
    </View>
  );
}

/**
 * The hidden overflow cuts the map to the rounded corners.
 */
const estilos = StyleSheet.create({
  caixa: { height: medidas.mapa, borderRadius: raios.lista, overflow: 'hidden' },
});
