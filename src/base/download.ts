import { apagar } from '@/platform/arquivos';
import { registrarErro } from '@/platform/relatorioErros';

import { limparArquivo, salvarArquivo } from './arquivos';
import { getClienteConexao } from './clienteConexao';
import { DateUtils } from './datas';
import { ehDoAparelho } from './falhas';

/** A step of a download, with the time at which it began. */
export interface LinhaProgresso {
  title: string;
  subTitle: string[];
}

export type Progresso = (linhas: LinhaProgresso[]) => void;

export const BYTES_POR_BLOCO = 1024 * 1024;

interface Blocos {
  quantos: number;
  pedir: (bloco: number, bytes: number) => Promise<{ arquivo: string }>;
  /** What stands below a block's line while it comes, and while it is written. */
  detalhes: [string, string];
  falha: string;
}

const agora = (texto: string) => `${DateUtils.formatFullHour(new Date())} - ${texto}`;

/**
 * A file that the server hands out in blocks. It is fetched once at a time: whoever asks meanwhile joins in. At the end
 * nothing stays at `destino`, whether or not the file has arrived.
 */
export class Download {
  private readonly ouvintes = new Set<Progresso>();
  private linhas: LinhaProgresso[] = [];
  private emCurso: Promise<void> | undefined;

  constructor(
    private readonly destino: string,
    private readonly baixar: () => Promise<void>,
  ) {}

  async executar(progresso: Progresso): Promise<void> {
    this.ouvintes.add(progresso);
    if (this.emCurso) progresso(this.linhas);
    else this.linhas = [];
    this.emCurso ??= this.comecar().finally(async () => {
      await apagar(this.destino).catch(registrarErro);
      this.emCurso = undefined;
    });
    try {
      await this.emCurso;
    } finally {
      this.ouvintes.delete(progresso);
    }
  }

  informar(texto: string): void {
    this.publicar([...this.linhas, { title: agora(texto), subTitle: [] }]);
  }

  /** Appends the blocks to the file, one after the other: only one is held in memory. */
  async receber({ quantos, pedir, detalhes: [pedindo, salvando], falha }: Blocos): Promise<void> {
    await limparArquivo(this.destino);
    for (let bloco = 0; bloco < quantos; bloco++) {
      this.informar(`Importando bloco ${bloco + 1} de ${quantos}`);
      this.detalhar(pedindo);
      try {
        const { arquivo } = await pedir(bloco, BYTES_POR_BLOCO);
        this.detalhar(salvando);
        await salvarArquivo(this.destino, arquivo);
      } catch (causa) {
        registrarErro(causa);
        // What the crew itself can mend is named.
        throw ehDoAparelho(causa) ? causa : new Error(falha);
      }
    }
  }

  /** Without a connection the first request would go on trying for a minute. */
  private async comecar(): Promise<void> {
    this.informar('Preparando download...');
    await getClienteConexao().exigir();
    await this.baixar();
  }

  private detalhar(texto: string): void {
    const ultima = this.linhas[this.linhas.length - 1];
    this.publicar([...this.linhas.slice(0, -1), { ...ultima, subTitle: [...ultima.subTitle, agora(texto)] }]);
  }

  private publicar(linhas: LinhaProgresso[]): void {
    this.linhas = linhas;
    this.ouvintes.forEach(ouvinte => ouvinte(linhas));
  }
}
