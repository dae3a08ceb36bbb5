import { carregarTamanhoArquivo, dbMapaPath, limparArquivo, salvarArquivo } from '@/base/arquivos';
import { ClienteApiZelto } from '@/base/clienteApi';
import { DateUtils } from '@/base/datas';
import { unico } from '@/base/unico';
import { conferirBanco } from '@/platform/bancoBaixado';
import { registrarErro } from '@/platform/relatorioErros';

import { getDatabaseMapa } from './databaseMapa';
import { familias } from './familias';

/** A step of the download, with the time at which it began. */
export interface LinhaProgressoMapa {
  title: string;
  subTitle: string[];
}

type Progresso = (linhas: LinhaProgressoMapa[]) => void;

const BYTES_POR_BLOCO = 1024 * 1024;
/** A database without the network is smaller. */
const MENOR_MAPA = 300_000;
/** The new file grows beside the old one. */
const BAIXADO = `${dbMapaPath}.novo`;

const agora = (texto: string) => `${DateUtils.formatFullHour(new Date())} - ${texto}`;

export class CliApiMapa extends ClienteApiZelto {
  verificaTamanhoOffSetBanco(qtdeBytesTransferir: number): Promise<number> {
    return this.get('v1/CargasMapa/VerificarTamanhoOffSetBanco', { params: { qtdeBytesTransferir } });
  }

  downloadBanco(sequencia: number, qtdeBytesTransferir: number): Promise<{ arquivo: string }> {
    return this.get('v1/CargasMapa/DownloadBanco', { params: { sequencia, qtdeBytesTransferir } });
  }

  recuperarTamanhoBanco(): Promise<{ tamanho: number }> {
    return this.get('v1/CargasMapa/RecuperarTamanhoBanco');
  }
}

/** The file of the network map. */
export class AplicMapa {
  private readonly clienteMapa = new CliApiMapa();
  private readonly ouvintes = new Set<Progresso>();
  private linhas: LinhaProgressoMapa[] = [];
  private download: Promise<void> | undefined;

  /** Whether there is a map to work with. */
  async verificaExisteBanco(): Promise<boolean> {
    try {
      const [{ bytes }] = await getDatabaseMapa().consultar<{ bytes: number }>(
        'SELECT page_count * page_size AS bytes FROM pragma_page_count(), pragma_page_size()',
      );
      return bytes > MENOR_MAPA;
    } catch {
      return false;
    }
  }

  /** Fetches a new map. One download runs at a time: whoever asks meanwhile joins it. */
  async sincronizar(progresso: Progresso): Promise<void> {
    this.ouvintes.add(progresso);
    if (this.download) progresso(this.linhas);
    this.download ??= this.baixar().finally(() => {
      this.download = undefined;
    });
    try {
      await this.download;
    } finally {
      this.ouvintes.delete(progresso);
    }
  }

  private async baixar(): Promise<void> {
    this.linhas = [];
    this.informar('Preparando download...');
    this.informar('Verificando download do mapa...');
    const blocos = await this.clienteMapa.verificaTamanhoOffSetBanco(BYTES_POR_BLOCO);
    await limparArquivo(BAIXADO);
    for (let bloco = 0; bloco < blocos; bloco++) await this.baixarBloco(bloco, blocos);

    this.informar('Verificando a integridade do banco de dados...');
    await this.conferirTamanho();
    await conferirBanco(BAIXADO, async banco => {
      for (const prova of familias.flatMap(familia => familia().provas)) await banco.getAllAsync(prova, []);
    }).catch(falha => {
      registrarErro(falha);
      throw new Error('Erro na integridade do banco de dados.');
    });
    await getDatabaseMapa().trocar(BAIXADO);
    await this.completar();
    this.informar('Importação concluída.');
  }

  private async baixarBloco(bloco: number, blocos: number): Promise<void> {
    this.informar(`Importando bloco ${bloco + 1} de ${blocos}`);
    this.detalhar('Recuperando mapa no webservice...');
    try {
      const { arquivo } = await this.clienteMapa.downloadBanco(bloco, BYTES_POR_BLOCO);
      this.detalhar('Salvando dados do mapa...');
      await salvarArquivo(BAIXADO, arquivo);
    } catch (falha) {
      registrarErro(falha);
      throw new Error('Erro ao recuperar o banco de dados');
    }
  }

  private async conferirTamanho(): Promise<void> {
    const bytes = await carregarTamanhoArquivo(BAIXADO).catch(() => 0);
    if (bytes <= MENOR_MAPA) throw new Error('Não foi possível validar a integridade do banco de dados.');
    const { tamanho } = await this.clienteMapa.recuperarTamanhoBanco();
    if (bytes !== tamanho) throw new Error('Erro na integridade do banco de dados.');
  }

  /** Adds what the app needs and the server's file may lack. What is there already stays as it is. */
  private async completar(): Promise<void> {
    const tabelas = ['parametros_mapa', ...familias.map(familia => familia().tabela)];
    const comandos = [
      ...tabelas.map(tabela => `ALTER TABLE ${tabela} ADD COLUMN id INTEGER`),
      'ALTER TABLE parametros_mapa ADD COLUMN zoom_rede_primaria NUMERIC(10, 2) DEFAULT 17 NOT NULL',
      ...familias.flatMap(familia => familia().indices).map(indice => `CREATE INDEX IF NOT EXISTS ${indice}`),
    ];
    for (const comando of comandos)
      await getDatabaseMapa()
        .consultar(comando)
        .catch(() => undefined);
  }

  private informar(texto: string): void {
    this.publicar([...this.linhas, { title: agora(texto), subTitle: [] }]);
  }

  private detalhar(texto: string): void {
    const ultima = this.linhas[this.linhas.length - 1];
    this.publicar([...this.linhas.slice(0, -1), { ...ultima, subTitle: [...ultima.subTitle, agora(texto)] }]);
  }

  private publicar(linhas: LinhaProgressoMapa[]): void {
    this.linhas = linhas;
    this.ouvintes.forEach(ouvinte => ouvinte(linhas));
  }
}

export const getAplicMapa = unico(() => new AplicMapa());
