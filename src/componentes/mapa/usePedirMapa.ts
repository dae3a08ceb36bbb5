import { escolher } from '@/componentes/perguntar';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumTipoDialogo } from '@/enums';
import { getAplicMapa } from '@/map/mapa';

const MAPA_VELHO = 'Necessária atualização obrigatória do mapa de equipamentos.';

/** Offers to fetch the network map where there is none, and answers whether it had to. */
export function usePedirMapa() {
  const { abrir } = useNavegacao();
  /** `voltarPara` says in words where the crew comes from. */
  return async (voltarPara: string): Promise<boolean> => {
    if (await getAplicMapa().verificaExisteBanco()) return false;
    const escolhida = await escolher(MAPA_VELHO, ['Sincronizar'], { tipo: EnumTipoDialogo.Atencao });
    if (escolhida === 0) abrir('MapaDownload', { voltarPara });
    return true;
  };
}
