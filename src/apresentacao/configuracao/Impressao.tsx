/*
 * Shows the chosen printer, its contrast and a test print, and opens the window for choosing
 * another. The stored parameters are the single source: the field and the slider show what
 * `useConsulta` returns, and changes go through the service rather than local state. Local state
 * holds only the paired devices, whose presence keeps the window open.
 */
import Slider from '@react-native-community/slider';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { usarImpressora } from '@/atendimento/impressao';
import { DefaultButton } from '@/componentes/DefaultButton';
import { TextoInput } from '@/componentes/formulario/TextoInput';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { Rolavel } from '@/componentes/Rolavel';
import { espacos, opacidades, paleta } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useConsulta } from '@/componentes/useConsulta';
import { useOcupado } from '@/componentes/useOcupado';
import { ParametrosImpressao } from '@/domain/impressao';
import type { Aparelho } from '@/platform/impressora';
import { ZebraModule } from '@/platform/impressora';
import { requestBluetooth } from '@/platform/permissoes';
import { getAplicParametrosImpressao } from '@/printing/parametrosImpressao';

import { EscolhaDaImpressora } from './EscolhaDaImpressora';

const CONTRASTE_MAXIMO = 200;

/** The printer that every receipt goes to. */
export function Impressao() {
  const servico = getAplicParametrosImpressao();
  const impressora = useConsulta(() => servico.recuperar(), [ParametrosImpressao], { senao: null });
  // Undefined means the window is closed; an empty list means it is open with nothing paired, and
  // it then starts a search by itself.
  const [pareados, setPareados] = useState<Aparelho[]>();
  const [imprimindo, executar] = useOcupado();
  // Asked for once, when the tab mounts, ahead of any use of the printer.
  useEffect(requestBluetooth, []);

  const selecionar = () =>
    usarImpressora(async () => {
      // The window opens only after the paired devices have been read, because it takes them as
      // its starting list.
      try {
        setPareados(await ZebraModule.pareados());
      } catch (falha) {
        // One that isn't paired yet can still be found.
        setPareados([]);
        // Thrown again so that the failure still reaches `usarImpressora`, although the window
        // opens all the same.
        throw falha;
      }
    });
  const mudarContraste = (contraste: number) => {
    // Without a printer there is no record to copy, and saving would store a contrast with no name
    // or address.
    if (!impressora) return;
    // Copies the whole record so that only the contrast changes. The slider can report a fraction,
    // and 120.4 is stored as 120.
    servico.salvar({ ...impressora, contrasteImpressao: Math.round(contraste) }).catch(mostrarFalha);
  };

  // The contrast is saved when the finger leaves the slider, not at every step of the drag.
  // Without a printer the slider is disabled, dimmed and set to 0. Only the test print shows a
  // loading state on its button.
  return (
    <Rolavel contentContainerStyle={estilos.conteudo}>
      <TextoInput label="Impressora selecionada" value={impressora?.nome ?? ''} disabled />
      <View style={[estilos.contraste, !impressora && estilos.travado]}>
        <Texto>Contraste da impressão</Texto>
        <Slider
          accessibilityLabel="Contraste da impressão"
          minimumValue={0}
          maximumValue={CONTRASTE_MAXIMO}
          step={1}
          disabled={!impressora}
          value={impressora?.contrasteImpressao ?? 0}
          minimumTrackTintColor={paleta.colors.primary}
          thumbTintColor={paleta.colors.primary}
          onSlidingComplete={mudarContraste}
        />
      </View>
      <DefaultButton onPress={selecionar}>Selecionar impressora</DefaultButton>
      <DefaultButton
        loading={imprimindo}
        onPress={() => executar(() => usarImpressora(() => servico.impressaoTeste()))}
      >
        Imprimir teste
      </DefaultButton>
      {pareados && <EscolhaDaImpressora pareados={pareados} fechar={() => setPareados(undefined)} />}
    </Rolavel>
  );
}

/**
 * `travado` only dims the contrast block; what stops the slider is its own `disabled`.
 */
const estilos = StyleSheet.create({
  conteudo: { gap: espacos.grande, padding: espacos.pagina },
  contraste: { gap: espacos.grande },
  travado: { opacity: opacidades.travado },
});
