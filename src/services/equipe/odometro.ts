import type { FormacaoEquipe } from '@/domain/formacaoEquipe';
import { getEstado, gravarEstado } from '@/estado/estado';
import { anotarOdometro } from '@/estado/fatias';
import type { Veiculo } from '@/listas/veiculos';
import { registrarErro } from '@/platform/relatorioErros';

/**
 * What the vehicle's odometer shows, as far as the crew has said. The vehicle's record hears nothing of a drive of the
 * crew's own, and takes an older odometer from an office that still waits for the crew's reports.
 */
export function odometroDe({ veiculo }: FormacaoEquipe): number | undefined {
  if (!veiculo) return undefined;
  const anotado = getEstado().getState().odometro[veiculo.id];
  if (!anotado) return veiculo.kmAtual;
  const { kmGravado, kmAtual } = anotado;
  return kmGravado === veiculo.kmAtual ? kmAtual : Math.max(kmAtual, veiculo.kmAtual);
}

/** Called inside the drive's unit: if the app ends right after it, the next trip would start from the old kilometres. */
export async function guardarOdometro(
  veiculo: Pick<Veiculo, 'id' | 'kmAtual'>,
  kmAtual: number,
): Promise<void> {
  getEstado().dispatch(anotarOdometro(veiculo, kmAtual));
  await gravarEstado().catch(registrarErro);
}
