/*
 * Shows the fleet and GPS parameters read-only, from two independent reads made when the tab is
 * built.
 */
import { useConsulta } from '@/componentes/useConsulta';
import { getAplicParametrosFrotas } from '@/listas/parametrosFrotas';
import { getAplicParametrosGps } from '@/listas/parametrosGps';

import { Chave, Pagina, Secao, Valor } from './campos';

export function AbaGeralParametros() {
  const frotas = useConsulta(() => getAplicParametrosFrotas().recuperar(), [], { senao: null });
  // This read decides when the page appears. The fleet distance may come later; its field is empty
  // until then and fills in by itself.
  const gps = useConsulta(() => getAplicParametrosGps().recuperar(), [], { senao: null });
  return (
    <Pagina lendo={gps === undefined}>
      <Valor rotulo="Km para validação de deslocamento (frotas)" valor={frotas?.kmValidaDeslocamento} />
      <Secao>GPS</Secao>
      <Chave rotulo="Utiliza o GPS" ligada={gps?.utilizaGPS} />
      <Valor rotulo="Distância para coleta (m)" valor={gps?.distanciaColetaCoordenadas} />
      <Valor rotulo="Tempo de atualização das coordenadas (min)" valor={gps?.tempoAtualizacaoCoordenadas} />
      <Valor rotulo="Zona Datum" valor={gps?.zonaDatum} />
    </Pagina>
  );
}
