/*
 * Shows the pending orders as a list of cards, with actions for distances, new records and the
 * queue's settings. A query reads the orders with the stored filter and ordering, and
 * useDistancias adds a distance to each by its id. Each card is memoised, so a change to one order
 * does not redraw the others. An empty result is explained by a message that depends on the
 * connection, the first synchronisation and the filter.
 */
import { memo } from 'react';

import type { AcaoComIcone } from '@/componentes/acaoComIcone';
import { ModalOptions } from '@/componentes/ModalOptions';
import { ListaRolavel } from '@/componentes/Rolavel';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { paleta } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import { Encaminhamento } from '@/domain/encaminhamento';
import { useAppSelector } from '@/estado/estado';
import { AlarmModule } from '@/platform/notificacoes';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { filtraFila, SolicitacoesHelper } from '@/services/preferenciasFila';

import { CartaoEncaminhamento } from './CartaoEncaminhamento';
import { PainelVazio } from './PainelVazio';
import { useDistancias } from './useDistancias';
import { useNovosRegistros } from './useNovosRegistros';

/**
 * One shared array, so that useDistancias gets the same reference on every render before the first
 * reading is in. A literal [] would be a new one each time.
 */
const SEM_ORDENS: Encaminhamento[] = [];
const PRIMEIRAS_A_CAMINHO = 'Buscando as solicitações da equipe...';
const FILA_VAZIA = 'Ainda não há nada na fila.';
const NADA_COM_O_FILTRO = 'Não encontrei nada com o filtro da fila.';

/**
 * memo compares these props one by one with the previous ones. A press handler passed from the
 * list would be a new function on each render and defeat that, so Cartao makes its own.
 */
interface CartaoProps {
  encaminhamento: Encaminhamento;
  exibirDistancia: boolean;
  distancia?: string;
}

/** Drawn anew only when something of its own has changed. */
const Cartao = memo(function Cartao(cartao: CartaoProps) {
  const { abrir } = useNavegacao();
  const abrirDetalhes = () => {
    AlarmModule.cancelAlarm();
    abrir('DetalhesSolicitacaoStack', {
      screen: 'DetalhesSolicitacao',
      codigoEncaminhamento: cartao.encaminhamento.id,
    });
  };
  return (
    <CartaoEncaminhamento
      comComplemento
      {...cartao}
      isLocalizacaoCarregada={() => cartao.distancia !== undefined}
      onPress={abrirDetalhes}
    />
  );
});

/**
 * The preferences are read on every run and not held by the component, so a repeated query uses
 * the current ones.
 */
async function lerFila(): Promise<Encaminhamento[]> {
  const ordenadores = await SolicitacoesHelper.getSolicitacoesOrdenadores();
  const filtro = SolicitacoesHelper.getSolicitacoesFiltro();
  return getAplicEncaminhamentos().recuperarEncaminhamentosPendentesHome(filtro, ordenadores);
}

const haFiltro = () => filtraFila(SolicitacoesHelper.getSolicitacoesFiltro());

/**
 * The filter is at hand without waiting, so the ordering is fetched only when there is no filter.
 * A stored {} counts as not configured.
 */
async function estaConfigurada(): Promise<boolean> {
  if (haFiltro()) return true;
  return Object.keys(await SolicitacoesHelper.getSolicitacoesOrdenadores()).length > 0;
}

interface Props {
  /** The server can be asked: until it has answered once, an empty queue says nothing. */
  conectado?: boolean;
}

/** The execution queue: the orders that wait for the crew, as it has filtered and ordered them. */
export function ServicoPendentes({ conectado = false }: Props) {
  // Undefined until a reading has succeeded, which is different from an empty list: the message
  // below appears only for the latter. The Encaminhamento entry ties the query to changes of those
  // records, so that it reads again.
  const lida = useConsulta(lerFila, [Encaminhamento]);
  const fila = lida ?? SEM_ORDENS;
  const recebeu = useAppSelector(({ sistema }) => sistema.isSincronizado);
  const { exibirDistancia, distancias, atualizarDistancias } = useDistancias(fila);
  const configurada = useConsulta(estaConfigurada);
  const novos = useNovosRegistros();
  const { abrir } = useNavegacao();

  // The order of the checks matters. With a connection but no synchronisation yet, an empty queue
  // proves nothing, so neither of the other messages may show. Without a connection the stored
  // data is all there is, and the filter decides between them.
  const aviso = () => {
    if (conectado && !recebeu) return PRIMEIRAS_A_CAMINHO;
    return haFiltro() ? NADA_COM_O_FILTRO : FILA_VAZIA;
  };

  // The settings icon is green while a filter or an ordering is stored, a hint that the queue may
  // not show everything or may be sorted differently.
  const acoes: AcaoComIcone[] = [
    { descricao: 'Mostrar distâncias', icone: { tipo: 'location-pin' }, acao: atualizarDistancias },
    {
      descricao: 'Adicionar',
      icone: { tipo: 'note-add' },
      acao: () => ModalOptions.abrir({ titulo: 'Adicionar', itens: novos }),
    },
    {
      descricao: 'Configurar fila',
      icone: { tipo: 'tune', cor: configurada ? paleta.colors.padroes.verde : undefined },
      acao: () => abrir('ConfiguracoesDashboard'),
    },
  ];

  return (
    <SurfaceContainer title="Fila de execução" actions={acoes}>
      {lida?.length === 0 && <PainelVazio>{aviso()}</PainelVazio>}
      {/* Scrolls with the page around it, and draws what is near the screen. */}
      <ListaRolavel
        data={fila}
        keyExtractor={({ id }) => String(id)}
        windowSize={11}
        renderItem={({ item }) => (
          <Cartao
            encaminhamento={item}
            exibirDistancia={exibirDistancia}
            distancia={distancias?.get(item.id)}
          />
        )}
      />
    </SurfaceContainer>
  );
}
