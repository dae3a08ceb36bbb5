import {
  EnumEnergiaIrrigacao,
  EnumGrupoUc,
  EnumModalidadeTarifa,
  EnumRede,
  EnumSituacaoUcMotivoDesligamento,
  EnumTipoInscricao,
} from '@/enums';

import { daquiA, DIA } from '../datas';

import { volta } from './linhas';
import { conjuntos, regioes, tensoesFornecimento } from './rede';

const ruas = [
  'Rua Marechal Deodoro',
  'Avenida Getúlio Vargas',
  'Rua São Paulo',
  'Rua das Araucárias',
  'Rua Sete de Setembro',
  'Rua Padre Anchieta',
  'Avenida Brasil',
  'Rua Tiradentes',
  'Estrada Linha São Roque',
  'Rua Barão do Rio Branco',
  'Rua Dom Pedro II',
  'Travessa das Palmeiras',
  'Rua Quinze de Novembro',
  'Rua Osvaldo Cruz',
  'Estrada Barra Funda',
];

const nomes = [
  'Antônio Vieira Lemos',
  'Beatriz Moraes Pinto',
  'Celso Ricardo Antunes',
  'Dalva Teixeira Rosa',
  'Elias Monteiro Braga',
  'Francisca Borges Lima',
  'Geraldo Fontana',
  'Helena Couto Dias',
  'Irineu Zanella',
  'Judite Prestes Amaral',
  'Mercado Boa Compra Ltda',
  'Nilton César Farias',
  'Olga Menezes Bastos',
  'Padaria Pão Dourado Ltda',
  'Raul Henrique Toledo',
  'Sônia Regina Maciel',
  'Valdir Camargo',
];

/** Centre of each municipality: UTM coordinates with the latitude and longitude that they stand for. */
const centros = [
  { x: 339401, y: 7001454, latitude: -27.1, longitude: -52.62 },
  { x: 353178, y: 7010488, latitude: -27.02, longitude: -52.48 },
  { x: 346492, y: 6989355, latitude: -27.21, longitude: -52.55 },
  { x: 361275, y: 6996177, latitude: -27.15, longitude: -52.4 },
  { x: 335216, y: 7018021, latitude: -26.95, longitude: -52.66 },
  { x: 330734, y: 6982502, latitude: -27.27, longitude: -52.71 },
  { x: 321474, y: 7006751, latitude: -27.05, longitude: -52.8 },
  { x: 349049, y: 7023735, latitude: -26.9, longitude: -52.52 },
];

const METROS_POR_GRAU_LATITUDE = 110_800;
const METROS_POR_GRAU_LONGITUDE = 99_100;

function posicao(numero: number) {
  const centro = volta(centros, numero);
  const leste = ((numero * 397) % 3000) - 1500;
  const norte = ((numero * 613) % 3000) - 1500;
  const latitude = centro.latitude + norte / METROS_POR_GRAU_LATITUDE;
  const longitude = centro.longitude + leste / METROS_POR_GRAU_LONGITUDE;
  return {
    coordenadaX: centro.x + leste,
    coordenadaY: centro.y + norte,
    latitudeLongitude: `${latitude.toFixed(6)},${longitude.toFixed(6)}`,
  };
}

/** The consumer unit with this number, always the same one. */
export function consumidor(numero: number) {
  const trifasico = numero % 4 === 0;
  const empresa = volta(nomes, numero).endsWith('Ltda');
  const regiao = volta(regioes, numero).id;
  return {
    codigoUc: 100_000 + numero * 7,
    endereco: `${volta(ruas, numero)}, ${100 + ((numero * 53) % 1800)}`,
    ...posicao(numero),
    uc: {
      nomeConsumidor: volta(nomes, numero),
      inscricao: empresa
        ? `99${String(numero).padStart(8, '0')}0001`
        : `99${String(numero).padStart(9, '0')}`,
      tipoInscricao: empresa ? EnumTipoInscricao.CNPJ : EnumTipoInscricao.CPF,
      fone: `(49) 5555-${String(numero % 10_000).padStart(4, '0')}`,
      foneCelular: `(49) 95555-${String(numero % 10_000).padStart(4, '0')}`,

      nomeRua: volta(ruas, numero),
      codigoRua: (numero % ruas.length) + 1,
      complemento: numero % 5 === 0 ? 'Fundos' : '',
      cep: `8970${regiao}000`,
      codigoBairro: (numero % 12) + 1,
      codigoRegiao: regiao,
      codigoRota: (numero % 20) + 1,
      sequenciaLeit: numero * 10,

      codigoConjunto: volta(conjuntos, numero).id,
      codigoItransfor: 4000 + numero,
      codigoRegiaoItransfor: regiao,
      codigoCondicaoAcesso: (numero % 5) + 1,
      codigoEntradaServico: trifasico ? 3 : 1,
      codigoTomadaEnergia: 1,
      codigoTensaoNominal: tensoesFornecimento[0].id,
      tensaoNominalKwh: '220/127',
      chave: 0,
      ramal: 1,
      disjuntor: trifasico ? 70 : 40,
      fase: trifasico ? 'ABC' : volta(['A', 'B', 'C'], numero),
      grupo: EnumGrupoUc.Baixa,
      ligado: 'S',
      dataLigacaoKwh: daquiA(-3000 * DIA),
      lacreEncontrado: String(2_000_000 + numero),

      nrMedidorKwh: 8_100_000 + numero,
      codigoMarcaMedidorKwh: volta(['01', '02', '07'], numero),
      constanteKwh: 1,
      digitosMedidor: 5,
      kd: 1,
      khAtiva: 3.6,
      correnteMaxima: trifasico ? '120' : '100',
      dataFabricacao: daquiA(-3200 * DIA),
      rede: trifasico ? EnumRede.Trifasico : EnumRede.Monofasico,
      tipoMedQh: ' ',
      nrMedidorQh: 0,
      leituraAtualQh: 0,
      constanteQh: 0,
      cobrarQh: 'N',
      nrMedidorMicroGeracaoRetirado: 0,
      codigoMarcaMedidorMicroGeracaoRetirado: '',

      codigoClasse: empresa ? 3 : 1,
      nomeClasse: empresa ? 'Comercial' : 'Residencial',
      codigoSubClasse: 1,
      nomeSubClasse: 'Normal',
      codigoGrupoFaturamento: (numero % 10) + 1,
      codigoTipoEspecial: 0,
      codigoMotivoDesligamentoUc: 0,
      codigoMotivoDesligamentoCorteIndevido: 0,
      situacaoMotivoDesligamento: EnumSituacaoUcMotivoDesligamento.DesligadoPedido,
      energiaIrrigacao: EnumEnergiaIrrigacao.Nao,
      kvaDisponivel: trifasico ? 25 : 8,
      leituraAtualKwh: 12_000 + numero * 3,
      microGeracao: 'N',
      modalidade: numero % 9 === 0 ? EnumModalidadeTarifa.Branca : EnumModalidadeTarifa.Convencional,
      proximoCalculoDados: daquiA(20 * DIA),
      ultimoFaturamento: daquiA(-10 * DIA),
    },
  };
}

export type Consumidor = ReturnType<typeof consumidor>;
