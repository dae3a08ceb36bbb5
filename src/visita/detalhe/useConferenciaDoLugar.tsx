/*
 * When an order is opened, this asks for the map and, if the answer is falsy, checks whether the
 * request can be placed on it. If it can't, a dialog offers a route to the neighbouring units that
 * could be read. A failure along the way goes to registrarErro.
 */
import { useEffect, useEffectEvent } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { usePedirMapa } from '@/componentes/mapa/usePedirMapa';
import { escolher } from '@/componentes/perguntar';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumTipoDialogo } from '@/enums';
import { registrarErro } from '@/platform/relatorioErros';

import { lerUnidade, useCaminhos } from './lugar';

/**
 * The values are tested for truth, so a coordinate of 0 counts as missing, just like an empty one.
 */
const estaLocalizada = ({ codigoUc, endereco, equipamentos }: Solicitacao) =>
  Boolean(codigoUc && endereco && equipamentos?.coordenadaX && equipamentos.coordenadaY);

/** Once for each order that is opened: is there a map of the network, and is the request on it? */
export function useConferenciaDoLugar(): void {
  const { id, solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const pedirMapa = usePedirMapa();
  const { tracarRotaAteUnidade } = useCaminhos();

  const oferecerVizinhos = async () => {
    if (estaLocalizada(solicitacao)) return;
    const { codigoUcPosterior, codigoUcAnterior } = solicitacao.dadosSolicitacao ?? {};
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
    // Answer 0 is "Fechar" and starts no route, so answer n stands for vizinhos[n - 1]. If just
    // the previous neighbour was read, answer 1 takes index 0, which is that neighbour.
    if (escolhida) await tracarRotaAteUnidade(vizinhos[escolhida - 1].codigo);
  };

  // An effect event sees the current request and callbacks without being a dependency, so the
  // effect below depends on the id alone.
  const conferir = useEffectEvent(async () => {
    if (!(await pedirMapa('inicio encaminhamento'))) await oferecerVizinhos();
  });
  useEffect(() => {
    conferir().catch(registrarErro);
  }, [id]);
}
