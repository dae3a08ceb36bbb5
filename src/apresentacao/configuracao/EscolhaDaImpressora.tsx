/*
 * Lets the crew pick the receipt printer from a window. The list starts with the paired devices
 * handed in, and a search adds what it finds; with none paired, the search starts by itself.
 * Choosing a device connects to it if needed, stores it as the printer and closes the window.
 * Searching and choosing each have their own busy state, and both run through `usarImpressora`.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { usarImpressora } from '@/atendimento/impressao';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Icone } from '@/componentes/Icone';
import { Janela } from '@/componentes/Janela';
import { Rolavel } from '@/componentes/Rolavel';
import { espacos, medidas, opacidades, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { Toque } from '@/componentes/Toque';
import { useOcupado } from '@/componentes/useOcupado';
import { EnumImpressao } from '@/enums';
import { ZebraModule, type Aparelho } from '@/platform/impressora';
import { getAplicParametrosImpressao } from '@/printing/parametrosImpressao';

const TITULO = 'Selecionar impressora';

/** A printer that isn't paired has to answer before it is taken. */
async function escolher({ nome, endereco, pareado }: Aparelho): Promise<void> {
  // If the connection fails, the save below isn't reached and the earlier printer stays.
  if (!pareado) await ZebraModule.conectar(endereco);
  // The stored record is built anew, so a printer taken here starts at contrast 0 whatever was set
  // before.
  const impressora = { nome, endereco, tipo: EnumImpressao.Rw420, contrasteImpressao: 0 };
  await getAplicParametrosImpressao().salvar(impressora);
}

interface Props {
  pareados: Aparelho[];
  fechar: () => void;
}

/** The paired printers, and those that a search finds. */
export function EscolhaDaImpressora({ pareados, fechar }: Props) {
  // Takes the paired devices as its starting value only; later changes to the prop don't reach the
  // list.
  const [aparelhos, setAparelhos] = useState(pareados);
  const [buscando, executar] = useOcupado();
  const [escolhendo, executarEscolha] = useOcupado();

  const buscar = () =>
    executar(() =>
      usarImpressora(async () => {
        const achados = await ZebraModule.procurar();
        // Works on the list as it is when the search ends, not as it was when it began.
        setAparelhos(conhecidos => {
          const todos = new Map(conhecidos.map(aparelho => [aparelho.endereco, aparelho]));
          for (const achado of achados) {
            // The address identifies a device. With A known, finding A, B and a nameless C gives A
            // and B: the known entry of A is kept, with its `pareado` mark, and C is left out
            // since its row would have no text.
            if (achado.nome && !todos.has(achado.endereco)) todos.set(achado.endereco, achado);
          }
          return [...todos.values()];
        });
      }),
    );
  // An effect event, so the effect can run on mount alone and still call the current `buscar`.
  const buscarPrimeiros = useEffectEvent(() => {
    if (!pareados.length) void buscar();
  });
  useEffect(() => buscarPrimeiros(), []);

  const aoEscolher = (aparelho: Aparelho) =>
    executarEscolha(() => usarImpressora(() => escolher(aparelho)).finally(fechar));

  // While one choice is under way all rows are disabled and dimmed, which keeps a second printer
  // from being taken at the same time.
  return (
    <Janela visivel aoFechar={fechar} rotulo={TITULO}>
      <View style={estilos.caixa}>
        <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.grande}>
          {TITULO}
        </Texto>
        <Rolavel style={estilos.lista}>
          {aparelhos.map(aparelho => (
            <Toque
              key={aparelho.endereco}
              accessibilityRole="menuitem"
              disabled={escolhendo}
              style={({ pressed }) => [estilos.linha, (pressed || escolhendo) && estilos.pressionada]}
              onPress={() => aoEscolher(aparelho)}
            >
              {aparelho.pareado && <Icone name="print" />}
              <Texto styleExtra={estilos.nome}>{aparelho.nome}</Texto>
            </Toque>
          ))}
        </Rolavel>
        <DefaultButton loading={buscando} onPress={buscar}>
          {buscando ? 'Buscando dispositivos' : 'Buscar dispositivos'}
        </DefaultButton>
      </View>
    </Janela>
  );
}

/**
 * The list doesn't grow beyond its content and scrolls past its maximum height, so the search
 * button stays visible under it.
 */
const estilos = StyleSheet.create({
  caixa: {
    width: '100%',
    maxWidth: medidas.larguraJanela,
    maxHeight: '90%',
    gap: espacos.medio,
    padding: espacos.pagina,
    borderRadius: raios.mini,
    backgroundColor: paleta.colors.surface,
  },
  lista: { flexGrow: 0, maxHeight: medidas.listaSuspensa },
  linha: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno, minHeight: medidas.toque },
  nome: { flex: 1 },
  pressionada: { opacity: opacidades.pressionado },
});
