/*
 * Shows the current phase of the request's consumer unit and lets the crew choose another one with
 * the same number of letters. The form reads and stores the choice by request id through
 * getAplicNovaFaseSolictacao.
 */
import { StyleSheet, View } from 'react-native';

import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { itensDe, lista } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FormularioModal } from '@/componentes/formulario/FolhaModal';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { espacos, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import type { NovaFaseSolictacao } from '@/domain/anotacoesSolicitacao';
import { EnumFase, EnumQuantidadeFases } from '@/enums';
import { fasesPossiveis } from '@/map/equipamentos';

import { getAplicNovaFaseSolictacao } from './novaFase';

interface NovaFase {
  /**
   * Null until a phase has been chosen, which keeps podeSalvar false.
   */
  novaFase: EnumFase | null;
}

const { Monofasico, Bifasico, Trifasico } = EnumQuantidadeFases;
/**
 * Indexed by the length of the phase string: 'AB' has length 2 and gives Bifasico. Length 0 gives
 * undefined, and so does a length above 3.
 */
const QUANTIDADES = [undefined, Monofasico, Bifasico, Trifasico] as const;

/**
 * The filter compares lengths, so with 'AB' as the current phase an entry such as 'ABC' is left
 * out and only two-letter ones remain.
 */
const camposDe = (atual: string): Campos<NovaFase> => ({
  novaFase: lista(
    'Nova fase',
    {
      items: itensDe(fasesPossiveis(atual).filter(fase => fase.length === atual.length)),
      placeholder: 'Selecione a nova fase',
    },
    { erro: '' },
  ),
});

/** The phases of the consumer unit, after the crew has changed them. Their number stays. */
export function ModalSoliciticaoNovaFase() {
  const { id, uc } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  // Without a consumer unit the phase is an empty string, so the length can still be taken, and
  // the text with the number of phases isn't shown.
  const atual = uc?.fase ?? '';
  const quantidade = QUANTIDADES[atual.length];
  const form = useFormulario<NovaFase, NovaFaseSolictacao>(
    camposDe(atual),
    () => getAplicNovaFaseSolictacao().ler(id),
    novaFase => getAplicNovaFaseSolictacao().gravar(id, novaFase),
    useRascunho(),
  );
  return (
    <FormularioModal
      titulo="Informar Nova Fase"
      icone="lightning-bolt-circle"
      form={form}
      podeSalvar={Boolean(form.valores.novaFase)}
    >
      <View style={estilos.atual}>
        <View style={estilos.textos}>
          <Texto>Fase atual</Texto>
          {quantidade !== undefined && <Texto>{EnumQuantidadeFases.descricao[quantidade]}</Texto>}
        </View>
        <Texto tamanhoFonte={tamanhos.fonte.titulo}>{atual}</Texto>
      </View>
    </FormularioModal>
  );
}

const estilos = StyleSheet.create({
  atual: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: espacos.medio,
    padding: espacos.medio,
    borderRadius: raios.campo,
    backgroundColor: paleta.colors.onSurface,
  },
  textos: { flex: 1 },
});
