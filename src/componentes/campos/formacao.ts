/*
 * Sets up the search fields for the vehicle, the formation reason, the crew and the closing
 * reason. Each hands `criarSearchField` a label, a source of records and a sync entry, and most
 * take their look from a shared spread. The vehicle writes its own row, so that the plate stands
 * beside the name.
 */
import { EnumControleSincronismo } from '@/enums';
import { getAplicEquipes } from '@/listas/equipes';
import { getAplicMotivoEncerramentoFormacaoEquipes } from '@/listas/motivoEncerramentoFormacaoEquipes';
import { getAplicMotivosFormacaoEquipe } from '@/listas/motivosFormacaoEquipe';
import { getAplicVeiculos } from '@/listas/veiculos';

import { pelaDescricao, peloNome } from './aparencias';
import { criarSearchField } from './criarSearchField';

export const SearchFieldVeiculo = criarSearchField({
  label: 'Veículo',
  servico: getAplicVeiculos,
  idSincronismo: EnumControleSincronismo.Veiculos,
  paginada: true,
  linha: ({ id, nome, placa }) => ({
    id,
    descricao: nome,
    outrasColunas: [{ descricao: 'Placa: ', valor: placa }],
  }),
  texto: peloNome.texto,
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
  // Paged search goes straight through; the lookup by id is answered here instead of by the
  // service.
  servico: () => {
    const motivos = getAplicMotivoEncerramentoFormacaoEquipes();
    return {
      recuperarSearchField: (offset: number, texto: string) => motivos.recuperarSearchField(offset, texto),
      // Searches without offset or text, then picks the id from that answer. An id that isn't in
      // it gives null, not undefined.
      recuperarPorId: async (id: number) =>
        (await motivos.recuperarSearchField()).dados.find(motivo => motivo.id === id) ?? null,
    };
  },
  idSincronismo: EnumControleSincronismo.MotivoEncerramentoFormacaoEquipes,
  ...pelaDescricao,
});
