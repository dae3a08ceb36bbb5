/*
 * Takes in what the devices send back, operations in batches and photos one at a time, and keeps
 * both in the server's state. Bad input is refused by throwing `Recusa` before anything is stored.
 * Operations are kept by unit and id, so a repeated one replaces its earlier copy, whereas photos
 * are simply appended.
 */
import { EnumOperacaoEnvio, nomeDoMembro } from '@/enums';

import type { Estado } from './estado';
import { Recusa, unidadeDoPedido, type Pedido, type Rotas } from './pedido';

export interface Operacao {
  unidade: number;
  id: number;
  processo: number;
  operacao: EnumOperacaoEnvio;
  /** The payload as the device wrote it: JSON text. */
  dados: string;
  recebida: Date;
  /** How often it arrived. */
  vezes: number;
}

export interface Foto {
  codigoSolicitacao: number;
  codigoSequencial: number;
  nomeArquivo: string;
  bytes: number;
  /** One letter for each byte. */
  conteudo: string;
}

type OperacaoEnviada = Pick<Operacao, 'id' | 'operacao' | 'dados'>;

/** What a device sends at once: operations of one process. */
export interface Envio {
  processo: number;
  dados: OperacaoEnviada[];
}

/**
 * Parsing only proves that the payload is readable; the result is dropped and the queue keeps the
 * text.
 */
function validar({ id, operacao, dados }: OperacaoEnviada) {
  if (!Number.isInteger(id)) throw new Recusa('Operação sem identificação.');
  if (!nomeDoMembro(EnumOperacaoEnvio, operacao)) throw new Recusa(`Operação ${operacao} desconhecida.`);
  try {
    if (dados !== '') JSON.parse(dados);
  } catch {
    throw new Recusa(`Os dados da operação ${id} não podem ser lidos.`);
  }
}

function enfileirar(pedido: Pedido, estado: Estado) {
  const unidade = unidadeDoPedido(pedido);
  const { processo, dados: operacoes } = pedido.corpo as Envio;
  if (!Number.isInteger(processo) || !operacoes?.length)
    throw new Recusa('Não há operações para enfileirar.');
  // The whole batch is checked before the loop stores anything, else a bad third operation would
  // leave the first two queued.
  operacoes.forEach(validar);
  for (const { id, operacao, dados } of operacoes) {
    const chave = `${unidade}/${id}`;
    // A repeat raises the count, so the second arrival of an id stores 2. The map keeps an
    // overwritten key at its first position, which preserves the order of first arrival.
    const vezes = (estado.fila.get(chave)?.vezes ?? 0) + 1;
    estado.fila.set(chave, { unidade, id, processo, operacao, dados, recebida: new Date(), vezes });
  }
}

function receberFoto(pedido: Pedido, estado: Estado) {
  const corpo = String(pedido.corpo);
  // A field that is absent from the form yields NaN.
  const campo = (nome: string) => Number(new RegExp(`name="${nome}"\\r\\n\\r\\n(\\d+)`).exec(corpo)?.[1]);
  // `[^]` also matches line breaks. The content runs from the blank line after the part's headers
  // to the first line break followed by two hyphens.
  const arquivo = /filename="([^"]+)"[^]*?\r\n\r\n([^]*?)\r\n--/.exec(corpo);
  const codigoSolicitacao = campo('codigoSolicitacao');
  const codigoSequencial = campo('codigoSequencial');
  // The sequence number may be 0, hence the NaN test; a request key of 0 is refused like an absent
  // one.
  if (!arquivo || !codigoSolicitacao || Number.isNaN(codigoSequencial))
    throw new Recusa('Arquivo não informado.', 400);
  const [, nomeArquivo, conteudo] = arquivo;
  estado.fotos.push({ codigoSolicitacao, codigoSequencial, nomeArquivo, bytes: conteudo.length, conteudo });
}

export const rotasFila: Rotas = {
  'POST /v1/Solicitacoes/EnfileirarSincronismo': enfileirar,
  'POST /v1/Solicitacoes/UploadArquivo': receberFoto,
};
