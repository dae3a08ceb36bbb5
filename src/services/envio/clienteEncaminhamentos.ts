import { ClienteApiZelto } from '@/base/clienteApi';
import { unico } from '@/base/unico';
import type { FotoAtendimentoEncaminhamento } from '@/domain/fotoAtendimento';
import { comoAnexo } from '@/platform/arquivos';

/** The reply of a work-order import, as the server sends it. */
export interface SolicitacoesSincronizarDTO {
  encaminhamentos: { codigoEncaminhamento: number; codigoZtSolicitacao: number; [campo: string]: unknown }[];
  solicitacoes: { codigoZtSolicitacao: number; [campo: string]: unknown }[];
}

export interface DadosSincronismoDTO {
  id: number;
  operacao: number;
  /** A JSON document, carried as text. */
  dados: string | null;
}

export interface EnfileirarSincronismoDTO {
  processo: number;
  dados: DadosSincronismoDTO[];
}

export class CliApiEncaminhamentos extends ClienteApiZelto {
  recuperarEncaminhamentos(): Promise<SolicitacoesSincronizarDTO> {
    return this.get('/v1/Solicitacoes/ImportarSolicitacoes');
  }

  confirmarRecebimentoSolicitacoes(encaminhamentos: number[]): Promise<void> {
    return this.post('/v1/Solicitacoes/ConfirmarSolicitacoes', { encaminhamentos });
  }

  /** The operations of one process, in their order. */
  enfileirarSincronismo(operacoes: EnfileirarSincronismoDTO): Promise<unknown> {
    return this.post('/v1/Solicitacoes/EnfileirarSincronismo', operacoes);
  }

  atualizarSituacaoEncaminhamento(dados: object): Promise<void> {
    return this.post('/v1/Solicitacoes/AtualizarSituacaoEncaminhamento', dados);
  }

  iniciarAtendimentoEncaminhamento(dados: object): Promise<void> {
    return this.post('/v1/Solicitacoes/IniciarAtendimentoSolicitacao', dados);
  }

  estornoAtendimentoEncaminhamento(dados: object): Promise<void> {
    return this.post('/v1/Solicitacoes/EstornarInicioAtendimento', dados);
  }

  chegadaLocalAtendimentoEncaminhamento(dados: object): Promise<void> {
    return this.post('/v1/Solicitacoes/InformarChegadaLocal', dados);
  }

  async conclusaoSolicitacaoAtendimentoEncaminhamento(dados: object): Promise<void> {
    try {
      await this.post('/v3/SolicitacoesConclusao/ConcluirSolicitacao', dados);
    } catch {
      throw new Error('Erro ao enviar conclusao encaminhamento para a API');
    }
  }

  equipeAuxiliarAtendimentoEncaminhamento(dados: object): Promise<void> {
    return this.post('/v1/SolicitacoesEquipesAuxiliar/EnviarEquipeAuxiliar', dados);
  }

  /** The server knows a photo by the request's number and the photo's place. */
  async fotoAtendimentoEncaminhamentoUpload(
    { nomeArquivo, extensao, caminhoCompleto, codigoSolicitacao }: FotoAtendimentoEncaminhamento,
    codigoSequencial: number,
  ): Promise<void> {
    const formulario = new FormData();
    formulario.append(nomeArquivo, await comoAnexo(caminhoCompleto, nomeArquivo, extensao), nomeArquivo);
    formulario.append('codigoSequencial', String(codigoSequencial));
    formulario.append('codigoSolicitacao', String(codigoSolicitacao));
    await this.post('/v1/Solicitacoes/UploadArquivo', formulario, {
      headers: { 'Content-Type': 'multipart/form-data' },
    });
  }

  fotoAtendimentoEncaminhamentoSincronizar(descricao: object): Promise<void> {
    return this.post('/v1/Solicitacoes/SincronizarImagem', descricao);
  }

  confirmarPdfAtendimentoEncaminhamento(dados: object): Promise<unknown> {
    return this.post('/v1/Solicitacoes/ConfirmarPdf', dados);
  }

  inserirManobraAtendimentoEncaminhamento(dados: object): Promise<unknown> {
    return this.post('/v1/SolicitacoesManobras/Incluir', dados);
  }

  encerrarManobraAtendimentoEncaminhamento(dados: object): Promise<unknown> {
    return this.post('/v1/SolicitacoesManobras/Encerrar', dados);
  }

  estornarManobraAtendimentoEncaminhamento(dados: object): Promise<unknown> {
    return this.post('/v1/SolicitacoesManobras/Estornar', dados);
  }

  excluirManobraAtendimentoEncaminhamento(dados: object): Promise<unknown> {
    return this.post('/v1/SolicitacoesManobras/Excluir', dados);
  }
}

export const getCliApiEncaminhamentos = unico(() => new CliApiEncaminhamentos());
