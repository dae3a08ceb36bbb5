/*
 * Asks the maps services through a local server that plays both them and the receiver of the usage
 * reports. The single test builds up its state step by step: first no address for reports, then no
 * company, then both, with the first report refused.
 */
import { getAplicEmpresa } from '@/listas/empresa';
import { CHAVE_MAPAS } from '@/listas/parametrosGps';
import { gravarSegredo } from '@/platform/cofre';
import { configuracao } from '@/platform/configuracao';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao, semEsperas } from '@/testes/servidor';
import { consumidor } from '@dev/dados/consumidores';
import type { Servidor } from '@dev/servidor';

import { getAplicServicosMapas } from './servicosMapas';

let servidor: Servidor;
beforeAll(async () => {
  await abrirBanco();
  servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
  await gravarSegredo(CHAVE_MAPAS, 'segredo');
  configuracao.servicosMapas = servidor.url;
  semEsperas();
});
afterAll(() => servidor.parar());

const USO = '/api/SolicitacaoMapa';
const relatorios = () => servidor.estado.pedidos.filter(({ caminho }) => caminho === USO);

test('answers count whatever becomes of the report on their use, and the session stays at home', async () => {
  const { endereco, rede } = consumidor(8);
  const { latitude, longitude } = rede.lugar;
  const procurar = (texto: string) => getAplicServicosMapas().carregarLocalizacaoPorEndereco(texto);

  // The & and # must travel as part of the address and not split the query.
  expect(await procurar(`${endereco} & #fundos`)).toEqual({ latitude, longitude });
  configuracao.usoMapas = servidor.url;
  expect(await procurar(endereco)).toEqual({ latitude, longitude });
  // The address for reports is set by now, but without a company there is nobody to report for.
  expect(relatorios()).toEqual([]);

  await getAplicEmpresa().salvar({ nome: 'Vale', inscricao: '99' });
  servidor.falhas.push({ caminho: USO, vezes: 1, recusa: 'Não' });
  // The service replied, only without a result, so this use is reported as well; its report is the
  // one refused.
  await expect(procurar('Rua Nenhuma')).rejects.toThrow(
    'Não foi possivel carregar a localização através do endereço.',
  );
  const { data } = await getAplicServicosMapas().tracarRotaMapsDirections(
    { latitude, longitude },
    { latitude: latitude + 0.01, longitude },
  );
  // 0.01 degrees of latitude are about 1.1 km; the comma comes from asking in Portuguese.
  expect(data.routes[0].legs[0].distance.text).toBe('1,1 km');

  // Nobody waits for the reports.
  while (relatorios().length < 2) await new Promise(setImmediate);
  expect(relatorios().map(({ corpo }) => corpo)).toEqual([
    { Nome: 'Vale', Cnpj: '99', LinkApi: 'GEOCODING' },
    { Nome: 'Vale', Cnpj: '99', LinkApi: 'DIRECTIONS' },
  ]);
  // Covers the reports as well as the maps requests: none may carry the session's headers.
  for (const { caminho, cabecalhos, consulta } of servidor.estado.pedidos) {
    expect(Object.keys(cabecalhos).filter(nome => /^(authorization|qovauth)/.test(nome))).toEqual([]);
    if (caminho.startsWith('/maps')) expect(consulta.get('key')).toBe('segredo');
  }
});
