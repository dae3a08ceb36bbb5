import { memo, startTransition, useCallback, useEffect, useState } from 'react';

import { CartaoEncaminhamento } from '@/apresentacao/home/CartaoEncaminhamento';
import { PainelVazio } from '@/apresentacao/home/PainelVazio';
import { useAbrirSolicitacao, useRota } from '@/apresentacao/home/rotas';
import type { AcaoComIcone } from '@/componentes/acaoComIcone';
import { ModalOptions } from '@/componentes/ModalOptions';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { paleta } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { AlarmModule } from '@/platform/notificacoes';
import { filtraFila, SolicitacoesHelper } from '@/services/encaminhamentos/preferenciasFila';

import { useDistancias } from './useDistancias';
import { useFila } from './useFila';
import { useNovosRegistros } from './useNovosRegistros';

const PRIMEIROS_CARTOES = 10;
const SEM_ORDENS: Encaminhamento[] = [];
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

/** The first cards at once and the others in growing steps: a long queue keeps nobody waiting. */
function useAosPoucos<T>(lista: T[]): T[] {
  const [quantos, setQuantos] = useState(PRIMEIROS_CARTOES);
  useEffect(() => {
    if (quantos < lista.length) startTransition(() => setQuantos(quantos * 2));
  }, [quantos, lista.length]);
  return lista.slice(0, quantos);
}

const haFiltro = () => filtraFila(SolicitacoesHelper.getSolicitacoesFiltro());

async function estaConfigurada(): Promise<boolean> {
  if (haFiltro()) return true;
  return Object.keys(await SolicitacoesHelper.getSolicitacoesOrdenadores()).length > 0;
}

/** The execution queue: the orders that wait for the crew, as it has filtered and ordered them. */
export function ServicoPendentes() {
  const lida = useFila();
  const fila = lida ?? SEM_ORDENS;
  const visiveis = useAosPoucos(fila);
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
      {lida?.length === 0 && <PainelVazio>{haFiltro() ? NADA_COM_O_FILTRO : FILA_VAZIA}</PainelVazio>}
      {visiveis.map(encaminhamento => (
        <Cartao
          key={encaminhamento.id}
          encaminhamento={encaminhamento}
          exibirDistancia={exibirDistancia}
          distancia={distancias?.get(encaminhamento.id)}
          abrir={abrir}
        />
      ))}
    </SurfaceContainer>
  );
}
