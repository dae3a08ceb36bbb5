import { ClienteApiZelto } from '@/base/clienteApi';
import { semNulos } from '@/base/resposta';
import { unico } from '@/base/unico';
import type { FotoAtendimentoEncaminhamento } from '@/domain/fotoAtendimento';
import { comoAnexo } from '@/platform/arquivos';

/** The reply of a work-order import, as the server sends it. */
export interface SolicitacoesSincronizarDTO {
  encaminhamentos: { codigoEncaminhamento: number; codigoZtSolicitacao: number; [campo: string]: unknown }[];
  solicitacoes: { codigoZtSolicitacao: number; [campo: string]: unknown }[];
}

interface DadosSincronismoDTO {
  id: number;
  operacao: number;
  /** A JSON document, carried as text. */
  dados: string | null;
}

export interface EnfileirarSincronismoDTO {
  processo: number;
  dados: DadosSincronismoDTO[];
}

/** Over a weak signal a photo takes its time. */
const PRAZO_FOTO_MS = 180_000;

export class CliApiEncaminhamentos extends ClienteApiZelto {
  /** A server without orders may leave the lists out. */
  async recuperarEncaminhamentos(): Promise<SolicitacoesSincronizarDTO> {
    const caminho = '/v1/Solicitacoes/ImportarSolicitacoes';
    const resposta = await this.get<Partial<SolicitacoesSincronizarDTO> | null>(caminho);
    return {
      encaminhamentos: semNulos(resposta?.encaminhamentos),
      solicitacoes: semNulos(resposta?.solicitacoes),
    };
  }

  /** The server takes note of it even where its answer is slow, and doesn't send these orders again. */
  confirmarRecebimentoSolicitacoes(encaminhamentos: number[]): Promise<void> {
    const opcoes = { umaVez: true, ateOFim: true };
    return this.post('/v1/Solicitacoes/ConfirmarSolicitacoes', { encaminhamentos }, opcoes);
  }

  /** The operations of one process, in their order. */
  enfileirarSincronismo(operacoes: EnfileirarSincronismoDTO, umaVez: boolean): Promise<unknown> {
    const opcoes = { umaVez, ateOFim: true };
    return this.post('/v1/Solicitacoes/EnfileirarSincronismo', operacoes, opcoes);
  }

  /** The server knows a photo by the request's number and the photo's place. */
  async fotoAtendimentoEncaminhamentoUpload(
    { nomeArquivo, extensao, caminhoCompleto, codigoSolicitacao }: FotoAtendimentoEncaminhamento,
    codigoSequencial: number,
    umaVez: boolean,
  ): Promise<void> {
    const formulario = new FormData();
    formulario.append(nomeArquivo, await comoAnexo(caminhoCompleto, nomeArquivo, extensao), nomeArquivo);
    formulario.append('codigoSequencial', String(codigoSequencial));
    formulario.append('codigoSolicitacao', String(codigoSolicitacao));
    await this.post('/v1/Solicitacoes/UploadArquivo', formulario, {
      umaVez,
      timeout: PRAZO_FOTO_MS,
      headers: { 'Content-Type': 'multipart/form-data' },
    });
  }
}

export const getCliApiEncaminhamentos = unico(() => new CliApiEncaminhamentos());
