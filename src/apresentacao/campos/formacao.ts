/*
 * Builds the search fields for vehicles, teams and the reasons for forming or closing a team. Each
 * hands criarSearchField a label, a service, the list it is synchronized by and a way to show its
 * rows, ready-made or its own. What is spread at the end wins over a key of the same name above
 * it.
 */
import { EnumControleSincronismo } from '@/domain/enums';
import { getAplicEquipes } from '@/services/reference/equipes';
import { getAplicMotivoEncerramentoFormacaoEquipes } from '@/services/reference/motivoEncerramentoFormacaoEquipes';
import { getAplicMotivosFormacaoEquipe } from '@/services/reference/motivosFormacaoEquipe';
import { getAplicVeiculos } from '@/services/reference/veiculos';

import { pelaDescricao, peloNome } from './aparencias';
import { criarSearchField } from './criarSearchField';

export const SearchFieldVeiculo = criarSearchField({
  label: 'Veículo',
  servico: getAplicVeiculos,
  idSincronismo: EnumControleSincronismo.Veiculos,
  paginada: true,
  // The row carries the plate besides the name, while texto gives the name alone.
  linha: ({ id, nome, placa }) => ({
    id,
    descricao: nome,
    outrasColunas: [{ descricao: 'Placa: ', valor: placa }],
  }),
  texto: ({ nome }) => nome,
});

export const SearchFieldMotivoFormacao = criarSearchField({
  label: 'Motivo',
  servico: getAplicMotivosFormacaoEquipe,
  idSincronismo: EnumControleSincronismo.MotivoFormacaoEquipe,
  ...pelaDescricao,
});

export const SearchFieldEquipe = criarSearchField({
  label: 'Equipe',
  servico: getAplicEquipes,
  idSincronismo: EnumControleSincronismo.Equipes,
  ...peloNome,
});

/** Each formation reason numbers its closing reasons anew: the chosen one is looked up among those offered. */
export const SearchFieldMotivoEncerramento = criarSearchField({
  label: 'Motivo Encerramento Equipe',
  servico: () => {
    // Both functions are taken off the service and called without it, so they must not rely on
    // "this".
    const { recuperarSearchField, recuperarAtivos } = getAplicMotivoEncerramentoFormacaoEquipes();
    return {
      recuperarSearchField,
      // Searches the active reasons, so an id that isn't among them gives null rather than a
      // reason that belongs elsewhere.
      recuperarPorId: async (id: number) =>
        (await recuperarAtivos()).find(motivo => motivo.id === id) ?? null,
    };
  },
  idSincronismo: EnumControleSincronismo.MotivoEncerramentoFormacaoEquipes,
  ...pelaDescricao,
});
