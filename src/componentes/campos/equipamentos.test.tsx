/*
 * Runs the equipment fields in a real form, from a device without a map to a saved record. It
 * first meets the refusal to search, then synchronises against a test server and picks a
 * transformer, and at last changes to a feeder. The steps share one database and one form, so
 * their order matters.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';

import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { getDatabaseMapa } from '@/map/databaseMapa';
import { NIVEIS } from '@/map/equipamentos';
import { getAplicMapa } from '@/map/mapa';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { abrirTela, apertar } from '@/testes/tela';

import { camposDoEquipamento, type FichaEquipamento } from './fichaEquipamento';

const gravado = jest.fn();

function Tela() {
  // Only a feeder gets a suggestion. The 0 given for other kinds becomes null in
  // camposDoEquipamento, so a transformer starts empty and has to be searched for.
  const form = useFormulario<FichaEquipamento>(
    camposDoEquipamento(NIVEIS, tipo => (tipo === 'al' ? 101 : 0), 'Nível'),
    async () => null,
    async ficha => gravado(ficha),
  );
  return (
    <>
      <Formulario {...form} />
      <button onClick={() => void form.salvar()}>Salvar</button>
    </>
  );
}

/**
 * Finds the list by the label that Tela passes to camposDoEquipamento.
 */
const escolherNivel = async (nivel: string) => {
  await apertar('Nível', 'combobox');
  await apertar(nivel, 'menuitem');
};

beforeAll(abrirBanco);
afterAll(() => getDatabaseMapa().fechar());

test('a form asks for the map first, then for an element of it, and shows what the map tells of that', async () => {
  abrirTela(<Tela />);
  await escolherNivel('Transformador');
  await apertar('Pesquisar Transformador');
  await screen.findByText('Por favor realize a sincronização do mapa para acessar essa lista');
  await apertar('OK');

  const servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
  await getAplicMapa().sincronizar(() => undefined);
  // What follows has to work without the server, from the map that was stored.
  await servidor.parar();

  await apertar('Salvar');
  await screen.findByText(/^Verifique: Transformador,/);
  await apertar('Pesquisar Transformador');
  await apertar('Pesquisar');
  fireEvent.change(await screen.findByPlaceholderText('Pesquisar'), { target: { value: '4021' } });
  await screen.findByText('1 - 4021');
  await apertar(/4021/);
  // Region, id, plate, region name and power, joined by the picker's texto. The plate alone,
  // expected next, is in a field that detalhesDoEquipamento filled.
  await screen.findByDisplayValue('1 - 4021 - T4021 - Serra Clara - 75');
  await screen.findByDisplayValue('T4021');
  expect(screen.getByLabelText('Tensão fato gerador')).toHaveProperty('value', '220');

  await escolherNivel('Alimentador');
  // Nobody searched for this one: the change of kind took 101 from the suggestion and read its
  // details, the substation among them.
  await screen.findByDisplayValue('101 - 1 - 11 - Alimentador 101');
  await screen.findByDisplayValue('11 - Serra Clara');
  expect(screen.queryByLabelText('Nº de placa')).toBeNull();
  await apertar('Salvar');
  // Keys are saved as numbers, the voltage as text.
  await waitFor(() =>
    expect(gravado).toHaveBeenCalledWith(
      expect.objectContaining({
        tipoEquipto: 'al',
        equipamento: 101,
        subestacao: 11,
        tensaoFatoGerador: '13800',
      }),
    ),
  );
});
