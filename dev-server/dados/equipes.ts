/*
 * Holds the sample teams, vehicles, staff and the reasons and cost centres that go with them. Rows
 * get their ids from their position, and other rows refer to them by that number, so inserting or
 * moving an entry shifts what the references mean. Variety comes from walking around short lists,
 * which gives the same data on every start.
 */
import { EnumSituacaoVeiculo, EnumTipoEquipeServico } from '@/enums';

import { com, descrever, nomear, numerar, volta } from './linhas';

const classificacoes = descrever('Plantão', 'Comercial', 'Linha viva', 'Manutenção', 'Medição');

const { Proprio, Tercerizado } = EnumTipoEquipeServico;

/** Name, classification, kind and how many teams there are of it. */
const tiposEquipe = [
  ['Plantão', 1, Proprio, 8],
  ['Comercial', 2, Proprio, 7],
  ['Corte e religação', 2, Tercerizado, 5],
  ['Linha viva', 3, Proprio, 2],
  ['Manutenção de redes', 4, Proprio, 4],
  ['Poda e limpeza de faixa', 4, Tercerizado, 2],
  ['Medição', 5, Proprio, 4],
] as const;

/**
 * Numbered after all kinds are joined, so ids run on: 1 to 8 are Plantão, 9 to 15 Comercial, up to
 * 32 in all. The 96 employees fill exactly these teams, three each.
 */
export const equipes = numerar(
  tiposEquipe.flatMap(([nome, classificacao, tipo, quantas]) =>
    Array.from({ length: quantas }, (_, i) => ({
      nome: `${nome} ${String(i + 1).padStart(2, '0')}`,
      tipo,
      ativo: 1,
      disponivelZelto: 'S',
      classificacao: classificacoes[classificacao - 1],
    })),
  ),
);

const modelos = [
  'Camionete 4x4',
  'Camionete cesto aéreo',
  'Utilitário',
  'Caminhão munck',
  'Caminhão cesto duplo',
];
const { Disponivel, EmServico, EmManutencao, Baixado } = EnumSituacaoVeiculo;
/**
 * Repeats set the share of each state: five in seven vehicles are available. The last of the 36 is
 * written off instead.
 */
const situacoes = [Disponivel, Disponivel, Disponivel, EmServico, Disponivel, EmManutencao, Disponivel];

/**
 * Vehicle 1 gives RKB1B37. As 37 and 100 share no factor, the last two digits alone differ for up
 * to 100 vehicles.
 */
const placa = (i: number) =>
  `R${'HKLMPT'[i % 6]}${'ABCDEFG'[i % 7]}${i % 10}${'ABCDEFGHJ'[i % 9]}${String((i * 37) % 100).padStart(2, '0')}`;

export const veiculos = numerar(
  Array.from({ length: 36 }, (_, i) => ({
    nome: `${volta(modelos, i)} ${String(i + 1).padStart(2, '0')}`,
    placa: placa(i),
    kmAtual: 18_400 + i * 4_321,
    situacao: i === 35 ? Baixado : volta(situacoes, i),
    disponivelZelto: 'S',
  })),
);

const prenomes = [
  'Adriano',
  'Bruna',
  'Cláudio',
  'Débora',
  'Edson',
  'Fabiana',
  'Gilberto',
  'Heloísa',
  'Ivan',
  'Joana',
  'Leandro',
  'Márcia',
  'Nelson',
  'Patrícia',
  'Rogério',
  'Sílvia',
];
/**
 * With 16 first names and 13 surnames a pair returns only after 208 people, and the shift by 5
 * keeps the two surnames of a person different.
 */
const sobrenomes = [
  'Almeida',
  'Barbosa',
  'Cardoso',
  'Duarte',
  'Esteves',
  'Ferreira',
  'Gonçalves',
  'Lopes',
  'Machado',
  'Nogueira',
  'Pacheco',
  'Rezende',
  'Siqueira',
];

/** Three to a team; every third one drives and is no electrician. */
export const funcionarios = numerar(
  Array.from({ length: 96 }, (_, i) => ({
    nome: `${volta(prenomes, i)} ${volta(sobrenomes, i)} ${volta(sobrenomes, i + 5)}`,
    ativo: i === 95 ? 'N' : 'S',
    disponivelZelto: 'S',
    eletricista: i % 3 === 2 ? 'N' : 'S',
    codigoEletricista: i % 3 === 2 ? null : 500 + i,
    codigoEquipe: Math.floor(i / 3) + 1,
  })),
);

/**
 * The ids 1 to 4 serve as codigoFormacao below. Closing reasons are numbered afresh under each, so
 * one of those 16 rows is identified only by both numbers.
 */
export const motivosFormacao = com(
  { ativo: true },
  descrever('Início de turno', 'Troca de veículo', 'Troca de integrante', 'Plantão de sobreaviso'),
);

/** The same closing reason stands under several formation reasons. */
export const motivosEncerramento = motivosFormacao.flatMap(({ id: codigoFormacao }) =>
  com(
    { ativo: true, codigoFormacao },
    descrever('Fim de turno', 'Troca de equipe', 'Veículo em manutenção', 'Equipe remanejada'),
  ),
);

export const unidadesMoveis = com(
  { ativo: 'S' },
  numerar(Array.from({ length: 24 }, (_, i) => ({ descricao: `UM ${String(i + 1).padStart(2, '0')}` }))),
);

/** In capitals, as the back office keeps them. */
export const motivosDesistencia = com(
  { ativo: 'S' },
  descrever(
    'FIM DO TURNO DA EQUIPE',
    'EQUIPE CHAMADA PARA OUTRO ATENDIMENTO',
    'LOCAL SEM ACESSO',
    'FALTA DE MATERIAL',
    'TEMPORAL',
    'VIATURA COM DEFEITO',
  ),
);

export const centrosCusto = com(
  { ativo: true },
  nomear('Operação e manutenção', 'Comercial', 'Obras', 'Administração', 'Segurança do trabalho'),
);

/**
 * codigoCentroCusto is the position in centrosCusto: 3 stands for Obras.
 */
export const tiposDeslocamento = com(
  { ativo: true },
  numerar([
    { nome: 'Inspeção de rede', codigoCentroCusto: 1 },
    { nome: 'Abastecimento', codigoCentroCusto: 4 },
    { nome: 'Transporte de material', codigoCentroCusto: 3 },
    { nome: 'Entrega de notificação', codigoCentroCusto: 2 },
    { nome: 'Treinamento', codigoCentroCusto: 5 },
    { nome: 'Revisão do veículo', codigoCentroCusto: 4 },
  ]),
);
