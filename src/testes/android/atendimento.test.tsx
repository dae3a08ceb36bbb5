import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';

import { setActiveTypeStep } from '@/atendimento/acoesEtapas';
import { LinhaDeCampos } from '@/componentes/formulario/MolduraDeCampo';
import { TextoInput } from '@/componentes/formulario/TextoInput';
import { medidas } from '@/componentes/tema';
import { TextoContainer } from '@/componentes/TextoContainer';
import { EnumSolicitacoesOrigem } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { getAplicParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';
import { abrirAssistente, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, esvaziarBanco } from '@/testes/banco';
import { Cartao, Linha } from '@/visita/detalhe/Pagina';
import { renderChildren } from '@/visita/telas';

import { carregar, conferir } from './aparelho';
import { dispor, TEXTOS, type Vista } from './disposicao';

beforeAll(abrirBanco);

const vistas = new Set<unknown>();

/** The steps whose form no kind of service before had. */
function etapasNovas(origem: EnumSolicitacoesOrigem) {
  return getEstado()
    .getState()
    .etapas.RequestSteps.filter(({ StepType }) => {
      const { type } = renderChildren(StepType, origem)!;
      return !vistas.has(type) && vistas.add(type);
    });
}

const servicos = EnumSolicitacoesOrigem.valores.map(
  origem => [EnumSolicitacoesOrigem.descricao[origem], origem] as const,
);

test.each(servicos)('%s: new forms stand and answer on a phone', async (_nome, origem) => {
  await esvaziarBanco();
  await formarEquipe();
  await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true });
  await getAplicParametrosSolicitacoes().salvar({ lancarMateriaisConclusao: true });
  const ordem = await receberOrdem({ origem });
  const [primeira, ...outras] = etapasNovas(origem);
  if (!primeira) return;

  await abrirAssistente(ordem, primeira.Steps[0].step, primeira.StepType);
  for (const etapa of [primeira, ...outras]) {
    act(() => void getEstado().dispatch(setActiveTypeStep(etapa.Steps[0].step, etapa.StepType)));
    await carregar();
    conferir();
  }
});

test('fields side by side follow the height of their labels, but not its rounding', () => {
  render(
    <LinhaDeCampos>
      <TextoInput label="Leitura" />
    </LinhaDeCampos>,
  );
  const alturaCom = (height: number) => {
    fireEvent(screen.getByText('Leitura'), 'layout', { nativeEvent: { layout: { height } } });
    const lugar = screen
      .UNSAFE_getAllByType(View)
      .find(({ props }) => StyleSheet.flatten(props.style)?.minHeight);
    return StyleSheet.flatten(lugar?.props.style).minHeight;
  };
  expect([17, 17.4, 16.6, 34, 17].map(alturaCom)).toEqual([17, 17, 17, 34, 17]);
});

/** Where the middle of a text stands on the page. */
function alturaDe(texto: string, vista: Vista): number | undefined {
  if (TEXTOS.includes(vista.tipo) && vista.texto === texto) return vista.top + vista.height / 2;
  const [altura] = vista.filhas.map(filha => alturaDe(texto, filha)).filter(achada => achada !== undefined);
  return altura && vista.top + altura;
}

test.each([
  [328, false],
  [256, true],
])('on a page %d wide, what would break a word of the details goes below: %s', (width, abaixo) => {
  const { toJSON } = render(
    <View>
      <View style={{ width }}>
        <Cartao>
          <Linha>
            <TextoContainer titulo="kWh Lido" />
            <TextoContainer titulo="kWh Real" />
            <TextoContainer titulo="kWh Faturado" />
          </Linha>
        </Cartao>
        <TextoContainer
          titulo="Vizinho"
          colunaDireita="109527"
          icone={{ tipo: 'explore' }}
          acao={{ descricao: 'Rota', acao: jest.fn() }}
        />
      </View>
    </View>,
  );
  const pagina = dispor(toJSON() as ReactTestRendererJSON);
  const alturas = ['kWh Real', 'kWh Faturado', 'Vizinho', '109527'].map(texto => alturaDe(texto, pagina)!);
  const [real, faturado, vizinho, codigo] = alturas.map(Math.round);
  expect([faturado > real, codigo > vizinho]).toEqual([abaixo, abaixo]);
  // No box covers the next one.
  expect(vizinho - faturado).toBeGreaterThanOrEqual(medidas.botao / 2);
});

test('Android selects a zero on the way into its field, but not one that is typed there', () => {
  const campo = (value: string) => <TextoInput label="Leitura" provisorio="0" value={value} />;
  const { rerender } = render(campo('0'));
  const entrada = () => screen.getByLabelText('Leitura');
  const marca = [entrada().props.selectTextOnFocus];
  fireEvent(entrada(), 'focus');
  for (const digitado of ['', '0']) {
    rerender(campo(digitado));
    marca.push(entrada().props.selectTextOnFocus);
  }
  fireEvent(entrada(), 'blur');
  expect([...marca, entrada().props.selectTextOnFocus]).toEqual([true, false, false, true]);
});
