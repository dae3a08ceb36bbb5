import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';

import { lerTrecho, tamanho } from '@/platform/arquivos';

/** The record at the end of every package. Not every Android finds it before the longest comment, of 0xffff bytes. */
const FIM = { marca: 0x06054b50, bytes: 22, comentario: 0xfffe };
/** Stands right before it in a package that is too large for it. */
const ZIP64 = { marca: 0x07064b50, bytes: 20 };
const RODAPE = { marca: 'APK Sig Block 42', bytes: 24 };
/** The kind of signature that every phone knows. Without it an older one goes by a kind that anybody can make. */
const DE_TODOS = 0x7109871a;
/** The kinds that name a certificate. Each Android goes by the newest one that it knows. */
const ASSINATURAS = [DE_TODOS, 0xf05368c0, 0x1b93ad61];

const invalido = () => new Error('Pacote sem assinatura legível.');

/** Reads numbers and pieces one after the other; a piece that reaches beyond the end is an error. */
class Leitor {
  private posicao = 0;
  private readonly vista: DataView;

  constructor(private readonly bytes: Uint8Array) {
    this.vista = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  }

  get acabou(): boolean {
    return this.posicao >= this.bytes.length;
  }

  numero(): number {
    return this.vista.getUint32((this.posicao += 4) - 4, true);
  }

  numeroLongo(): number {
    return this.numero() + this.numero() * 2 ** 32;
  }

  pedaco(quantos = this.numero()): Leitor {
    const fim = this.posicao + quantos;
    if (fim > this.bytes.length) throw invalido();
    const pedaco = this.bytes.subarray(this.posicao, fim);
    this.posicao = fim;
    return new Leitor(pedaco);
  }

  resumo(): string {
    return bytesToHex(sha256(this.bytes));
  }
}

/** The directory reaches up to the record at the end. */
async function inicioDoDiretorio(caminho: string, total: number): Promise<number> {
  const maximo = ZIP64.bytes + FIM.bytes + FIM.comentario;
  const cauda = await lerTrecho(caminho, Math.max(0, total - maximo), total);
  const vista = new DataView(cauda.buffer, cauda.byteOffset, cauda.byteLength);
  for (let inicio = cauda.length - FIM.bytes; inicio >= ZIP64.bytes; inicio--) {
    const comentario = cauda.length - FIM.bytes - inicio;
    const achado = vista.getUint32(inicio, true) === FIM.marca;
    if (!achado || vista.getUint16(inicio + 20, true) !== comentario) continue;
    const diretorio = vista.getUint32(inicio + 16, true);
    const fim = diretorio + vista.getUint32(inicio + 12, true);
    const zip64 = vista.getUint32(inicio - ZIP64.bytes, true) === ZIP64.marca;
    if (zip64 || fim !== total - cauda.length + inicio) break;
    return diretorio;
  }
  throw invalido();
}

/** The signing block lies before the directory, and begins and ends with its own size. */
async function lerBloco(caminho: string): Promise<Leitor> {
  const diretorio = await inicioDoDiretorio(caminho, await tamanho(caminho));
  const fim = diretorio - RODAPE.bytes;
  if (fim < 0) throw invalido();
  const rodape = await lerTrecho(caminho, fim, diretorio);
  if (String.fromCharCode(...rodape.subarray(8)) !== RODAPE.marca) throw invalido();
  const bytes = new Leitor(rodape).numeroLongo();
  const inicio = diretorio - bytes - 8;
  if (inicio < 0 || inicio > fim) throw invalido();
  const bloco = new Leitor(await lerTrecho(caminho, inicio, fim));
  if (bloco.numeroLongo() !== bytes) throw invalido();
  return bloco;
}

/**
 * The SHA-256 of the certificate of everybody who signed the package. The system checks what they signed, as long as it
 * finds the signatures: they count only where Android looks for them.
 */
export async function lerCertificados(caminho: string): Promise<string[]> {
  const bloco = await lerBloco(caminho);
  const certificados: string[] = [];
  let paraTodos = false;
  while (!bloco.acabou) {
    const registro = bloco.pedaco(bloco.numeroLongo());
    const tipo = registro.numero();
    if (!ASSINATURAS.includes(tipo)) continue;
    paraTodos ||= tipo === DE_TODOS;
    const assinantes = registro.pedaco();
    while (!assinantes.acabou) {
      const assinado = assinantes.pedaco().pedaco();
      assinado.pedaco();
      certificados.push(assinado.pedaco().pedaco().resumo());
    }
  }
  if (!paraTodos) throw invalido();
  return certificados;
}
