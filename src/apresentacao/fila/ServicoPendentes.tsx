import { memo, useCallback } from 'react';
import { FlatList } from 'react-native';

import { CartaoEncaminhamento } from '@/apresentacao/home/CartaoEncaminhamento';
import { PainelVazio } from '@/apresentacao/home/PainelVazio';
import { useAbrirSolicitacao, useRota } from '@/apresentacao/home/rotas';
import type { AcaoComIcone } from '@/componentes/acaoComIcone';
import { ModalOptions } from '@/componentes/ModalOptions';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { paleta } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { useAppSelector } from '@/estado/estado';
import { AlarmModule } from '@/platform/notificacoes';
import { filtraFila, SolicitacoesHelper } from '@/services/encaminhamentos/preferenciasFila';

import { useDistancias } from './useDistancias';
import { useFila } from './useFila';
import { useNovosRegistros } from './useNovosRegistros';

const SEM_ORDENS: Encaminhamento[] = [];
const PRIMEIRAS_A_CAMINHO = 'Buscando as solicitações da equipe...';
const FILA_VAZIA = 'Ainda não há nada na fila.';
const NADA_COM_O_FILTRO = 'Não encontrei nada com o filtro da fila.';

interface CartaoProps {
  encaminhamento: Encaminhamento;
  exibirDistancia: boolean;
  distancia?: string;
  abrir: (encaminhamento: Encaminhamento) => void;
}

/** Drawn anew only when something of its own has changed. */
const Cartao = memo(function Cartao({ abrir, ...resto }: CartaoProps) {
  return (
    <CartaoEncaminhamento
      comComplemento
      {...resto}
      isLocalizacaoCarregada={() => resto.distancia !== undefined}
      onPress={() => abrir(resto.encaminhamento)}
    />
  );
});

const haFiltro = () => filtraFila(SolicitacoesHelper.getSolicitacoesFiltro());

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
  const lida = useFila();
  const fila = lida ?? SEM_ORDENS;
  const recebeu = useAppSelector(({ sistema }) => sistema.isSincronizado);
  const { exibirDistancia, distancias, atualizarDistancias } = useDistancias(fila);
  const configurada = useConsulta(estaConfigurada);
  const configurar = useRota('ConfiguracoesDashboard');
  const novos = useNovosRegistros();

  const abrirDetalhes = useAbrirSolicitacao('DetalhesSolicitacao');
  const abrir = useCallback(
    (encaminhamento: Encaminhamento) => {
      AlarmModule.cancelAlarm();
      void abrirDetalhes?.(encaminhamento);
    },
    [abrirDetalhes],
  );

  const aviso = () => {
    if (conectado && !recebeu) return PRIMEIRAS_A_CAMINHO;
    return haFiltro() ? NADA_COM_O_FILTRO : FILA_VAZIA;
  };

  const acoes: AcaoComIcone[] = [
    { descricao: 'Mostrar distâncias', icone: { tipo: 'location-pin' }, acao: atualizarDistancias },
    {
      descricao: 'Adicionar',
      icone: { tipo: 'note-add' },
      ativo: novos.some(({ ativo }) => ativo),
      acao: () => ModalOptions.abrir({ titulo: 'Adicionar', itens: novos }),
    },
    {
      descricao: 'Configurar fila',
      icone: { tipo: 'tune', cor: configurada ? paleta.colors.padroes.verde : undefined },
      acao: () => configurar?.(),
    },
  ];

  return (
    <SurfaceContainer title="Fila de execução" actions={acoes.filter(({ ativo }) => ativo !== false)}>
      {lida?.length === 0 && <PainelVazio>{aviso()}</PainelVazio>}
      {/* Scrolls with the page around it, and draws what is near the screen. */}
      <FlatList
        data={fila}
        keyExtractor={({ id }) => String(id)}
        windowSize={11}
        renderItem={({ item }) => (
          <Cartao
            encaminhamento={item}
            exibirDistancia={exibirDistancia}
            distancia={distancias?.get(item.id)}
            abrir={abrir}
          />
        )}
      />
    </SurfaceContainer>
  );
}
