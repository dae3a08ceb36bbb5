/*
 * Lists the finished orders behind the counter on the home screen, with a search field. The search
 * text lives here and is handed to ListaBase, which passes it back when it asks for more orders.
 * Each order is drawn with the same card as in the history, marked as part of a counter.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { servicoDe } from '@/apresentacao/fila/CartaoEncaminhamento';
import { ListaBase } from '@/componentes/ListaBase';
import { estilosComuns } from '@/componentes/vistas';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumTotalizadores } from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import { CartaoDoHistorico } from './CartaoDoHistorico';

/**
 * An order with auxilio gets the handshake icon, any other none. The service text comes from
 * servicoDe, so it reads as on the queue's cards.
 */
const desenhar = ({ item }: { item: Encaminhamento }) => (
  <View style={estilosComuns.flex1}>
    <CartaoDoHistorico
      isTotalizador
      encaminhamento={item}
      icon={item.auxilio ? 'handshake' : undefined}
      servico={servicoDe(item.solicitacao)}
    />
  </View>
);

/** Every work order that the crew has finished, whatever the day. */
export function TotalizadorConcluidos() {
  const [pesquisa, setPesquisa] = useState('');
  return (
    <ListaBase
      title={EnumTotalizadores.descricao[EnumTotalizadores.SolicitacoesConcluidas]}
      pageSearchField
      recoverSearchFieldList={(_, texto, ultima) =>
        getAplicEncaminhamentos().recuperarSearchFieldConcluidas(ultima, texto)
      }
      search={pesquisa}
      onChangeSearch={setPesquisa}
      renderItem={desenhar}
      showDivider={false}
      showSyncIcon
    />
  );
}
