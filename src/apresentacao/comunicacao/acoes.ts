import { Dialogo } from '@/componentes/Dialogo';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import type { ComunicacaoApi } from '@/domain/comunicacaoApi';
import { EnumOperacaoEnvio, EnumSituacaoEnvio, EnumTipoDialogo } from '@/enums';
import { registrarErro } from '@/platform/relatorioErros';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

/** Sends everything of the process once more, what has arrived included. */
export async function reenviarProcesso(processo: number): Promise<void> {
  const servico = getAplicComunicacaoApi();
  try {
    const linhas = await servico.recuperarPorProcesso(processo);
    mostrarToast(`Reenviando etapas do processo ${processo}`, true);
    await servico.reprocessar(linhas);
  } catch (falha) {
    mostrarFalha(falha);
  }
}

const descrever = ({ operacao, situacao, erro }: ComunicacaoApi) => {
  const linha = `${EnumOperacaoEnvio.descricao[operacao] ?? operacao}: ${EnumSituacaoEnvio.descricao[situacao] ?? ''}`;
  return situacao === EnumSituacaoEnvio.Erro && erro ? `${linha}\n${erro}` : linha;
};

/** What the process consists of, and what went wrong. */
export async function mostrarOperacoes(processo: number): Promise<void> {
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

/** The sender shows its failures itself, here as in the two below. */
export const reenfileirar = (linha: ComunicacaoApi): void => {
  getAplicComunicacaoApi().reenfileirarItem(linha).catch(registrarErro);
};

export const enviarComErro = (): void => {
  getAplicComunicacaoApi().sincronismoErro().catch(registrarErro);
};

export async function enviarPendentes(): Promise<void> {
  mostrarToast('Sincronismo iniciado, Aguarde...', true);
  try {
    await getAplicComunicacaoApi().iniciarSincronismo();
    mostrarToast('Sincronismo finalizado', true);
  } catch (falha) {
    registrarErro(falha);
  }
}
