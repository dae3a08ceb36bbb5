import { Dialogo } from '@/componentes/Dialogo';
import { perguntar } from '@/componentes/perguntar';
import { EnumTipoDialogo } from '@/enums';
import { abrirNoMapaExterno } from '@/platform/mapaExterno';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';

/** For what is asked of a place that nobody knows. */
export const avisarSemLugar = () =>
  Dialogo.abrir({ mensagem: 'Não está disponivel a localização desta UC no momento.' });

/** Shows a place in the device's maps application. */
export async function mostrarNoAparelho(lugar: Posicao): Promise<void> {
  try {
    await abrirNoMapaExterno(lugar);
  } catch (falha) {
    registrarErro(falha);
    Dialogo.abrir({ mensagem: 'Ocorreu um erro ao exibir a solicitação no maps.' });
  }
}

/** Without a connection there is no route; the device's maps application may have the land on board. */
export async function oferecerAparelho(lugar: Posicao): Promise<void> {
  const pergunta = 'Não é possivel traçar a rota no momento.\nDeseja abrir no google maps?';
  if (await perguntar(pergunta, { tipo: EnumTipoDialogo.Erro })) await mostrarNoAparelho(lugar);
}
