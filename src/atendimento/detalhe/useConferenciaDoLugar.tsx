/*
 * Checks, when an order is opened, that the network map is on the device and that the request can
 * be located. A missing map comes first: the crew is asked to synchronise, and the check of the
 * place is skipped. Otherwise a request that isn't located leads to an offer of routes to its
 * neighbours.
 */
import { useEffect, useEffectEvent } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { escolher } from '@/componentes/perguntar';
import { useNavegacao } from '@/componentes/useNavegacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumTipoDialogo } from '@/enums';
import { getAplicMapa } from '@/map/mapa';
import { registrarErro } from '@/platform/relatorioErros';

import { lerUnidade, useCaminhos } from './lugar';

const MAPA_VELHO = 'Necessária atualização obrigatória do mapa de equipamentos.';

/**
 * All four values are needed, and a coordinate of 0 counts as missing.
 */
const estaLocalizada = ({ codigoUc, endereco, equipamentos }: Solicitacao) =>
  Boolean(codigoUc && endereco && equipamentos?.coordenadaX && equipamentos.coordenadaY);

/** Once for each order that is opened: is there a map of the network, and is the request on it? */
export function useConferenciaDoLugar(): void {
  const { id, solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const { abrir, existe } = useNavegacao();
  const { tracarRotaAteUnidade } = useCaminhos();

  const pediuMapa = async () => {
    // Without a 'MapaDownload' route there is nothing to offer, so the map isn't even looked for.
    if (!existe('MapaDownload') || (await getAplicMapa().verificaExisteBanco())) return false;
    const escolhida = await escolher(MAPA_VELHO, ['Sincronizar'], { tipo: EnumTipoDialogo.Atencao });
    if (escolhida === 0) abrir('MapaDownload', { voltarPara: 'inicio encaminhamento' });
    // True whatever the crew chose, so the two dialogs don't follow each other.
    return true;
  };

  const oferecerVizinhos = async () => {
    if (estaLocalizada(solicitacao)) return;
    const { codigoUcPosterior, codigoUcAnterior } = solicitacao.dadosSolicitacao ?? {};
    // A neighbour without a code, or whose unit can't be read, gets null and is filtered out.
    const vizinhos = [
      { codigo: codigoUcPosterior, nome: 'Vizinho posterior', unidade: await lerUnidade(codigoUcPosterior) },
      { codigo: codigoUcAnterior, nome: 'Vizinho anterior', unidade: await lerUnidade(codigoUcAnterior) },
    ].filter(({ unidade }) => unidade);
    const escolhida = await escolher(
      vizinhos.length
        ? 'A UC não possui localização no mapa, deseja traçar rota a partir de vizinhos?'
        : 'Não é possível traçar a rota da UC',
      ['Fechar', ...vizinhos.map(({ nome }) => nome)],
      { tipo: EnumTipoDialogo.Erro, titulo: 'Erro ao localizar UC' },
    );
    // 'Fechar' is option 0 and falsy, so neighbours count from 1. If only the previous one was
    // found, option 1 leads to vizinhos[0].
    if (escolhida) await tracarRotaAteUnidade(vizinhos[escolhida - 1].codigo);
  };

  // An effect event sees the current request without being a dependency, so the effect runs again
  // for a new id and not for each change of the request.
  const conferir = useEffectEvent(async () => {
    if (!(await pediuMapa())) await oferecerVizinhos();
  });
  useEffect(() => {
    conferir().catch(registrarErro);
  }, [id]);
}
