/*
 * Derives a complete consumer unit from nothing but its number, so that orders and the map file
 * agree on it without sharing any stored data. The small functions for code, name, meter and phase
 * are used both here and by the map. ligacao supplies the place and the equipment, and two helpers
 * return changed copies for units that generate energy or irrigate.
 */
import {
  EnumEnergiaIrrigacao,
  EnumGrupoUc,
  EnumModalidadeTarifa,
  EnumRede,
  EnumSituacaoUcMotivoDesligamento,
  EnumTipoInscricao,
} from '@/enums';

import { daquiA, DIA } from '../datas';

import { ligacao } from './cidades';
import { volta } from './linhas';
import { conjuntos, regioes, tensoesFornecimento } from './rede';

/**
 * The index is the street number of ligacao, so the order matters: the map marks street 8, a
 * country road here, as rural.
 */
export const ruas = [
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

/**
 * An ending of Ltda makes the unit a company, with a CNPJ and the commercial class.
 */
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

/**
 * The step of 7 leaves room for a building, whose six units take consecutive codes in the map:
 * number 39 has 100,273 to 100,278, and number 40 starts at 100,280.
 */
export const codigoUc = (numero: number) => 100_000 + numero * 7;
export const nomeConsumidor = (numero: number) => volta(nomes, numero);
/**
 * comMicrogeracao adds 500,000 for the second meter, so the two ranges stay apart for numbers
 * below 500,000.
 */
export const nrMedidor = (numero: number) => 8_100_000 + numero;
export const marcaDoMedidor = (numero: number) => volta(['01', '02', '07'], numero);
/**
 * Every fourth unit has three phases, the others one: 5 gives C, as 5 % 3 is 2.
 */
export const faseDaUc = (numero: number) => (numero % 4 === 0 ? 'ABC' : volta(['A', 'B', 'C'], numero));

/** The consumer unit with this number, always the same one. */
export function consumidor(numero: number) {
  // Must follow the same rule as faseDaUc, since breaker, meter and network type depend on it.
  const trifasico = numero % 4 === 0;
  const empresa = nomeConsumidor(numero).endsWith('Ltda');
  // The town follows from the number modulo the eight centres, so region and town match only while
  // regioes has the same length and order.
  const regiao = volta(regioes, numero).id;
  const rede = ligacao(numero);
  const { rua, poste, numeroDaCasa, lugar } = rede;
  // The inscription is padded to the length of its kind: unit 5 gets the 11 digits 99000000005,
  // and unit 10, a company, the 14 digits 99000000100001. Dates are counted from today through
  // daquiA, so they never grow old.
  return {
    codigoUc: codigoUc(numero),
    endereco: `${ruas[rua]}, ${numeroDaCasa}`,
    coordenadaX: lugar.coordenadax,
    coordenadaY: lugar.coordenaday,
    latitudeLongitude: `${lugar.latitude},${lugar.longitude}`,
    rede,
    uc: {
      nomeConsumidor: nomeConsumidor(numero),
      inscricao: empresa
        ? `99${String(numero).padStart(8, '0')}0001`
        : `99${String(numero).padStart(9, '0')}`,
      tipoInscricao: empresa ? EnumTipoInscricao.CNPJ : EnumTipoInscricao.CPF,
      fone: `(49) 5555-${String(numero % 10_000).padStart(4, '0')}`,
      foneCelular: `(49) 95555-${String(numero % 10_000).padStart(4, '0')}`,

      nomeRua: ruas[rua],
      codigoRua: rua + 1,
      complemento: numero % 5 === 0 ? 'Fundos' : '',
      cep: `8970${regiao}000`,
      codigoBairro: rua + 1,
      codigoRegiao: regiao,
      codigoRota: rua + 1,
      sequenciaLeit: (poste + 1) * 10,

      codigoConjunto: volta(conjuntos, numero).id,
      codigoItransfor: rede.idTransformador,
      codigoRegiaoItransfor: regiao,
      codigoCondicaoAcesso: (numero % 5) + 1,
      codigoEntradaServico: trifasico ? 3 : 1,
      codigoTomadaEnergia: 1,
      codigoTensaoNominal: tensoesFornecimento[0].id,
      tensaoNominalKwh: '220/127',
      chave: 0,
      ramal: 1,
      disjuntor: trifasico ? 70 : 40,
      fase: faseDaUc(numero),
      grupo: EnumGrupoUc.Baixa,
      ligado: 'S',
      dataLigacaoKwh: daquiA(-3000 * DIA),
      lacreEncontrado: String(2_000_000 + numero),

      nrMedidorKwh: nrMedidor(numero),
      codigoMarcaMedidorKwh: marcaDoMedidor(numero),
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
      energiaIrrigacao: EnumEnergiaIrrigacao.Nao as EnumEnergiaIrrigacao,
      kvaDisponivel: trifasico ? 25 : 8,
      leituraAtualKwh: 12_000 + numero * 3,
      microGeracao: 'N',
      modalidade: numero % 9 === 0 ? EnumModalidadeTarifa.Branca : EnumModalidadeTarifa.Convencional,
      proximoCalculoDados: daquiA(20 * DIA),
      ultimoFaturamento: daquiA(-10 * DIA),
    },
  };
}

/**
 * Taken from the function itself, so a field added there reaches the helpers below without a
 * second declaration.
 */
export type Consumidor = ReturnType<typeof consumidor>;

/** The same consumer with a second meter, for the energy that it generates. */
export const comMicrogeracao = (consumidor: Consumidor): Consumidor => ({
  ...consumidor,
  uc: {
    ...consumidor.uc,
    microGeracao: 'S',
    nrMedidorMicroGeracaoRetirado: consumidor.uc.nrMedidorKwh + 500_000,
    codigoMarcaMedidorMicroGeracaoRetirado: consumidor.uc.codigoMarcaMedidorKwh,
  },
});

/**
 * Copies uc as well, so the consumer passed in stays as it was.
 */
export const irrigante = (consumidor: Consumidor): Consumidor => ({
  ...consumidor,
  uc: { ...consumidor.uc, energiaIrrigacao: EnumEnergiaIrrigacao.SimIrrigante },
});
