import { useLeitura } from '@/apresentacao/useLeitura';
import { useAplicParametrosFrotas } from '@/services/reference/parametrosFrotas';
import { useAplicParametrosGps } from '@/services/reference/parametrosGps';

import { Chave, Pagina, Secao, Valor } from './campos';

export function AbaGeralParametros() {
  const frotas = useLeitura(useAplicParametrosFrotas().recuperar, null);
  const gps = useLeitura(useAplicParametrosGps().recuperar, null);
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
