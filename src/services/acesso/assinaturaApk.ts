import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';

import { lerTrecho, tamanho } from '@/platform/arquivos';

/** The record at the end of every package, with a comment of up to 64 KiB behind it. */
const FIM = { marca: 0x06054b50, bytes: 22, comentario: 0xffff };
const RODAPE = { marca: 'APK Sig Block 42', bytes: 24 };
/** The kinds of signature that name a certificate. Each Android goes by the newest one that it knows. */
const ASSINATURAS = [0x7109871a, 0xf05368c0, 0x1b93ad61];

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

async function inicioDoDiretorio(caminho: string, total: number): Promise<number> {
  const cauda = await lerTrecho(caminho, Math.max(0, total - FIM.bytes - FIM.comentario), total);
  const vista = new DataView(cauda.buffer, cauda.byteOffset, cauda.byteLength);
  for (let comentario = 0; comentario <= cauda.length - FIM.bytes; comentario++) {
    const inicio = cauda.length - FIM.bytes - comentario;
    const achado = vista.getUint32(inicio, true) === FIM.marca;
    if (achado && vista.getUint16(inicio + 20, true) === comentario)
      return vista.getUint32(inicio + 16, true);
  }
  throw invalido();
}

/** The signing block lies before the directory, and ends with its own size. */
async function lerBloco(caminho: string): Promise<Leitor> {
  const diretorio = await inicioDoDiretorio(caminho, await tamanho(caminho));
  const fim = diretorio - RODAPE.bytes;
  if (fim < 0) throw invalido();
  const rodape = await lerTrecho(caminho, fim, diretorio);
  if (String.fromCharCode(...rodape.subarray(8)) !== RODAPE.marca) throw invalido();
  const inicio = diretorio - new Leitor(rodape).numeroLongo();
  if (inicio < 0 || inicio > fim) throw invalido();
  return new Leitor(await lerTrecho(caminho, inicio, fim));
}

/** The SHA-256 of the certificate of everybody who signed the package. The system checks what they signed. */
export async function lerCertificados(caminho: string): Promise<string[]> {
  const bloco = await lerBloco(caminho);
  const certificados: string[] = [];
  while (!bloco.acabou) {
    const registro = bloco.pedaco(bloco.numeroLongo());
    if (!ASSINATURAS.includes(registro.numero())) continue;
    const assinantes = registro.pedaco();
    while (!assinantes.acabou) {
      const assinado = assinantes.pedaco().pedaco();
      assinado.pedaco();
      certificados.push(assinado.pedaco().pedaco().resumo());
    }
  }
  return certificados;
}
