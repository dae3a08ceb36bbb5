import { emBlocos } from './blocos';
import { UNIDADES } from './dados/cidades';
import { consumidor } from './dados/consumidores';
import { Resposta, type Rotas } from './pedido';

/** The file of the network map. */
export const rotasMapa = emBlocos(estado => estado.mapa(), {
  quantos: '/v1/CargasMapa/VerificarTamanhoOffSetBanco',
  bloco: '/v1/CargasMapa/DownloadBanco',
  tamanho: '/v1/CargasMapa/RecuperarTamanhoBanco',
  sequencia: 'sequencia',
});

const emJson = (corpo: unknown) => new Resposta(200, 'application/json', JSON.stringify(corpo));

/** The unit whose address stands in the text. */
function localizar(texto: string) {
  for (let numero = 0; numero < UNIDADES; numero++) {
    const { endereco, rede } = consumidor(numero);
    if (texto.includes(endereco)) return rede.lugar;
  }
}

/** One number of an encoded line: groups of five bits, the last one first, each as a letter. */
function codificar(valor: number): string {
  let resto = valor < 0 ? ~(valor << 1) : valor << 1;
  let letras = '';
  for (; resto >= 0x20; resto >>= 5) letras += String.fromCharCode((0x20 | (resto & 0x1f)) + 63);
  return letras + String.fromCharCode(resto + 63);
}

type Ponto = [latitude: number, longitude: number];

function codificarLinha(pontos: Ponto[]): string {
  const inteiros = pontos.map(ponto => ponto.map(grau => Math.round(grau * 1e5)));
  return inteiros
    .flatMap((ponto, i) => ponto.map((grau, eixo) => codificar(grau - (inteiros[i - 1]?.[eixo] ?? 0))))
    .join('');
}

const METROS_POR_GRAU = 105_000;

/** Around the block, one way or the other. */
function rotas([latitude, longitude]: Ponto, [outraLatitude, outraLongitude]: Ponto) {
  const metros = Math.round(
    (Math.abs(latitude - outraLatitude) + Math.abs(longitude - outraLongitude)) * METROS_POR_GRAU,
  );
  const esquinas: Ponto[] = [
    [latitude, outraLongitude],
    [outraLatitude, longitude],
  ];
  return esquinas.map((esquina, i) => {
    const segundos = Math.round(metros / 10) + i * 60;
    const pontos: Ponto[] = [[latitude, longitude], esquina, [outraLatitude, outraLongitude]];
    return {
      legs: [
        {
          distance: { value: metros, text: `${(metros / 1000).toFixed(1).replace('.', ',')} km` },
          duration: { value: segundos, text: `${Math.ceil(segundos / 60)} min` },
          steps: [{ polyline: { points: codificarLinha(pontos) } }],
        },
      ],
    };
  });
}

/** Stands in for the maps web services and for whoever counts their use. */
export const rotasServicosMapas: Rotas = {
  'GET /maps/api/geocode/json': ({ consulta }) => {
    const lugar = localizar(consulta.get('address') ?? '');
    const location = lugar && { lat: lugar.latitude, lng: lugar.longitude };
    return emJson({ results: location ? [{ geometry: { location } }] : [] });
  },

  'GET /maps/api/directions/json': ({ consulta }) => {
    const [origem, destino] = ['origin', 'destination'].map(
      ponta => (consulta.get(ponta) ?? '').split(',').map(Number) as Ponto,
    );
    return emJson({ routes: rotas(origem, destino) });
  },

  'POST /api/SolicitacaoMapa': () => emJson({}),
};
