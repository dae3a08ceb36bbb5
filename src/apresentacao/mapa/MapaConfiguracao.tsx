/*
 * Lets the crew edit the map settings and store them as one row. The campos table says how each
 * setting is read, drawn and written; useFormulario joins it to ler, which fetches the last row,
 * and to the service that saves. A successful save opens a dialog whose button goes back. Leaving
 * the screen, saved or not, has the shared map state read the row again a moment later.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { chave, opcao } from '@/componentes/formulario/campos';
import { Deslizante } from '@/componentes/formulario/Deslizante';
import type { Campo, Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { Header } from '@/componentes/Header';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos, paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { BackgroundPadrao, Coluna, FooterView } from '@/componentes/vistas';
import { EnumTipoDialogo, EnumTipoMapa, EnumZoom } from '@/enums';
import { getAplicParametrosMapa, TODAS_AS_CAMADAS, type ParametrosMapa } from '@/map/parametrosMapa';

import { useMapa } from './MapaContext';

/**
 * The form may hold null for the two choices. They are omitted first, because an intersection
 * keeps what both sides allow, and null would drop out again.
 */
type Formulado = Omit<ParametrosMapa, 'tipoMapa' | 'zoomAberturaMapa'> & {
  tipoMapa: EnumTipoMapa | null;
  zoomAberturaMapa: EnumZoom | null;
};

/**
 * Two decimals with a comma: 20 becomes "20,00".
 */
const doisDecimais = (valor: number) => valor.toFixed(2).replace('.', ',');

/**
 * A percentage moved with a slider. camadas.ts turns it into the zoom from which the primary
 * network shows, so a higher value makes that network appear only when the map is closer.
 */
const porcentagem = (titulo: string): Campo<Formulado, number> => ({
  inicial: 20,
  ler: Number,
  gravar: valor => valor,
  desenhar: ({ valor, mudar, disabled }) => (
    <Deslizante
      label={`${titulo}(${doisDecimais(valor)}%)`}
      value={valor}
      onChangeValue={mudar}
      disabled={disabled}
    />
  ),
});

const SEMPRE = { required: true, isRemoveFirst: false };

/**
 * The keys are the names of the stored settings. camadas.ts looks the switches up by the same
 * names, so a renamed key must change there too.
 */
const campos: Campos<Formulado> = {
  tipoMapa: opcao('Tipo de mapa', EnumTipoMapa, { inicial: EnumTipoMapa.Normal }, SEMPRE),
  zoomAberturaMapa: opcao('Zoom abertura', EnumZoom, { inicial: EnumZoom.Quatorze }, SEMPRE),
  zoomRedePrimaria: porcentagem('Zoom Rede Primária'),
  exibirPoste: chave('Poste', { secao: 'Layers' }),
  exibirConsumidor: chave('Consumidor'),
  exibirRedePrimaria: chave('Rede primária'),
  exibirRedeSecundaria: chave('Rede secundária'),
  exibirTransformador: chave('Inst. Transformadora'),
  exibirSeccionador: chave('Inst. Seccionadora'),
  exibirCapacitor: chave('Inst. Capacitora'),
  exibirRegulador: chave('Inst. Reguladora'),
};

/** Settings that can't be read may be set anew. */
async function ler(): Promise<Partial<ParametrosMapa>> {
  try {
    return (await getAplicParametrosMapa().recuperarUltimaLinha()) ?? TODAS_AS_CAMADAS;
  } catch (falha) {
    mostrarFalha(falha);
    // The promise resolves even after a failure, so the form gets an empty object instead of an
    // error.
    return {};
  }
}

const ESPERA_DO_MAPA = 400;

/** How the crew wants to see the map, which takes it up once this screen has gone. */
export function MapaConfiguracao() {
  const { voltar } = useNavegacao();
  const { carregarParametrosMapa } = useMapa();
  // The work sits in the cleanup, so it runs on leaving. carregarParametrosMapa keeps its identity
  // between renders; if it didn't, each change would start a reload too. The state belongs to the
  // provider, so the timer may outlast this screen.
  useEffect(
    () => () => void setTimeout(() => void carregarParametrosMapa(), ESPERA_DO_MAPA),
    [carregarParametrosMapa],
  );
  const form = useFormulario<Formulado, ParametrosMapa>(campos, ler, parametros =>
    getAplicParametrosMapa().salvar(parametros),
  );
  const salvar = async () => {
    // Without a successful save no dialog opens, and the crew stays on the form.
    if (!(await form.salvar())) return;
    Dialogo.abrir({
      tipo: EnumTipoDialogo.Dialogo,
      titulo: 'Sucesso',
      mensagem: 'Configurações do mapa salvas com sucesso!',
      acaoPrincipal: { descricao: 'Ok', acao: voltar },
    });
  };
  // The button is missing during the phase 'lendo', so nothing can be saved from here before the
  // stored settings have been read.
  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Configurar mapa" corFundo={paleta.colors.gradient.azul} />
      <Rolagem contentContainerStyle={estilos.conteudo}>
        <Coluna style={estilos.coluna}>
          <Formulario {...form} />
          {form.fase !== 'lendo' && <DefaultButton onPress={salvar}>SALVAR</DefaultButton>}
          <FooterView />
        </Coluna>
      </Rolagem>
    </BackgroundPadrao>
  );
}

const estilos = StyleSheet.create({
  conteudo: { padding: espacos.pagina },
  coluna: { gap: espacos.grande },
});
