import type { FormacaoEquipe } from '@/domain/formacaoEquipe';
import { getEstado, gravarEstado } from '@/estado/estado';
import { anotarOdometro } from '@/estado/fatias';
import type { getAplicVeiculos, Veiculo } from '@/listas/veiculos';
import { registrarErro } from '@/platform/relatorioErros';

import { ehTerceirizada } from './formacaoEquipe';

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

/**
 * The same for a drive that belongs to an order: the vehicle's record hears of it. A crew that the office has outsourced
 * on its way still has a vehicle, but keeps no odometer.
 */
export async function anotarKm(
  veiculos: ReturnType<typeof getAplicVeiculos>,
  formacao: FormacaoEquipe,
  kmAtual: number,
): Promise<void> {
  const { codigoVeiculo } = formacao;
  if (!codigoVeiculo || ehTerceirizada(formacao)) return;
  const veiculo = { id: codigoVeiculo, kmAtual };
  await veiculos.salvar(veiculo);
  await guardarOdometro(veiculo, kmAtual);
}
