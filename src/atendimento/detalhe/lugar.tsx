import { Dialogo } from '@/componentes/Dialogo';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { abrirNoMapaExterno } from '@/platform/mapaExterno';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';

/** Where the request is; nothing while that isn't known. 0 stands for unknown. */
export function lugarDe({ solicitacao }: Encaminhamento): Posicao | undefined {
  const { latitude, longitude } = solicitacao.equipamentos ?? {};
  return latitude && longitude ? { latitude, longitude } : undefined;
}

export const avisarSemLugar = () =>
  Dialogo.abrir({ mensagem: 'Não está disponivel a localização desta UC no momento.' });

/** In the device's own maps application. */
export async function mostrarNoAparelho(lugar: Posicao | undefined): Promise<void> {
  if (!lugar) return avisarSemLugar();
  try {
    await abrirNoMapaExterno(lugar);
  } catch (falha) {
    registrarErro(falha);
    Dialogo.abrir({ mensagem: 'Ocorreu um erro ao exibir a solicitação no maps.' });
  }
}
