/*
 * Holds what the communication log can do: resend a process, show its operations, queue one row
 * again and start a synchronisation. The last three pass their failures to `mostrarFalha`, while
 * `reenviarProcesso` lets its failure through to the caller.
 */
import { getClienteConexao } from '@/base/clienteConexao';
import { Dialogo } from '@/componentes/Dialogo';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import type { ComunicacaoApi } from '@/domain/comunicacaoApi';
import { EnumOperacaoEnvio, EnumSituacaoEnvio, EnumTipoDialogo } from '@/enums';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

/** Sends everything of the process once more, what has arrived included. */
export async function reenviarProcesso(processo: number): Promise<void> {
  const servico = getAplicComunicacaoApi();
  // Read before the toast, so a failed read announces no resend.
  const linhas = await servico.recuperarPorProcesso(processo);
  mostrarToast(`Reenviando etapas do processo ${processo}`, true);
  await servico.reprocessar(linhas);
}

const descrever = ({ operacao, situacao, erro }: ComunicacaoApi) => {
  const linha = `${EnumOperacaoEnvio.descricao[operacao] ?? operacao}: ${EnumSituacaoEnvio.descricao[situacao] ?? ''}`;
  // A row that has been sent hides any error still stored on it from an earlier attempt.
  return situacao !== EnumSituacaoEnvio.Enviado && erro ? `${linha}\n${erro}` : linha;
};

/** What the process consists of, and what went wrong. */
export async function mostrarOperacoes(processo: number): Promise<void> {
  // With `processo` 0, a sent row and a failed one give a dialog with the failed one only; with
  // `processo` 12 both appear. If no row is left, the joined text is empty and the fallback
  // sentence takes its place.
  try {
    const linhas = await getAplicComunicacaoApi().recuperarPorProcesso(processo);
    // The operations outside any process gather over months.
    const relevantes = linhas.filter(({ situacao }) => processo || situacao !== EnumSituacaoEnvio.Enviado);
    Dialogo.abrir({
      tipo: EnumTipoDialogo.Atencao,
      titulo: processo ? `Processo ${processo}` : 'Operações sem processo',
      mensagem: relevantes.map(descrever).join('\n\n') || 'Nenhuma operação aguarda envio.',
    });
  } catch (falha) {
    mostrarFalha(falha);
  }
}

export const reenfileirar = (linha: ComunicacaoApi): void => {
  getAplicComunicacaoApi().reenfileirarItem(linha).catch(mostrarFalha);
};

/**
 * The closing toast comes only after the step has succeeded. `lembrarRecusas` runs after that, so
 * its own failure can still be shown following the toast.
 */
async function enviar(passo: () => Promise<void>): Promise<void> {
  try {
    await getClienteConexao().exigirDurante(async () => {
      mostrarToast('Sincronismo iniciado, Aguarde...', true);
      await passo();
    });
    mostrarToast('Sincronismo finalizado', true);
    await getAplicComunicacaoApi().lembrarRecusas();
  } catch (falha) {
    mostrarFalha(falha);
  }
}

export const enviarComErro = (): Promise<void> => enviar(() => getAplicComunicacaoApi().sincronismoErro());

export const enviarPendentes = (): Promise<void> =>
  enviar(() => getAplicComunicacaoApi().iniciarSincronismo());
