import { useState } from 'react';

import { SEM_VALOR } from '@/apresentacao/home/CartaoEncaminhamento';
import { textoInformado } from '@/base/textos';
import { ListaConsulta } from '@/componentes/ListaBase';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumTotalizadores } from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import { CartaoDoHistorico } from './CartaoDoHistorico';

const desenhar = ({ item }: { item: Encaminhamento }) => {
  const { codigoServico, servico } = item.solicitacao;
  return (
    <CartaoDoHistorico
      isTotalizador
      encaminhamento={item}
      icon={item.auxilio ? 'handshake' : undefined}
      servico={`${codigoServico ?? ''} - ${textoInformado(servico?.nome) || SEM_VALOR}`}
    />
  );
};

/** Every work order that the crew has finished, whatever the day. */
export function TotalizadorConcluidos() {
  const [pesquisa, setPesquisa] = useState('');
  return (
    <ListaConsulta
      title={EnumTotalizadores.descricao[EnumTotalizadores.SolicitacoesConcluidas]}
      recoverSearchFieldList={(pagina, texto) =>
        getAplicEncaminhamentos().recuperarSearchFieldConcluidas(pagina, texto)
      }
      search={pesquisa}
      onChangeSearch={setPesquisa}
      renderItem={desenhar}
      showDivider={false}
      showSyncIcon
    />
  );
}
