/*
 * Downloads the network map, checks it and puts it in the place of the old one. The blocks gather
 * in a provisional file, whose size and contents are tested before the databases are swapped, so a
 * failure up to then leaves the old map in use. After the swap, columns and indexes that the app
 * needs are added. The promise of that completion is kept, and the question whether a map exists
 * waits for it, starting it if this process has not done so.
 */
import { carregarTamanhoArquivo, provisorios } from '@/base/arquivos';
import { ClienteApiZelto } from '@/base/clienteApi';
import { BYTES_POR_BLOCO, Download, type Progresso } from '@/base/download';
import { unico } from '@/base/unico';
import { conferirBanco } from '@/platform/bancoBaixado';
import { registrarErro } from '@/platform/relatorioErros';

import { getDatabaseMapa } from './databaseMapa';
import { familias } from './familias';

/** A database without the network is smaller. */
const MENOR_MAPA = 300_000;
/** The new file grows beside the old one. */
const BAIXADO = provisorios.mapa;

export class CliApiMapa extends ClienteApiZelto {
  verificaTamanhoOffSetBanco(qtdeBytesTransferir: number): Promise<number> {
    return this.get('v1/CargasMapa/VerificarTamanhoOffSetBanco', { params: { qtdeBytesTransferir } });
  }

  downloadBanco(sequencia: number, qtdeBytesTransferir: number): Promise<{ arquivo: string }> {
    return this.get('v1/CargasMapa/DownloadBanco', {
      params: { sequencia, qtdeBytesTransferir },
      insiste: true,
    });
  }

  recuperarTamanhoBanco(): Promise<{ tamanho: number }> {
    return this.get('v1/CargasMapa/RecuperarTamanhoBanco', { insiste: true });
  }
}

/**
 * SQLite has no ADD COLUMN IF NOT EXISTS, so the table is asked first, ignoring case as SQLite
 * does with column names. Names cannot be bound as values in ALTER TABLE, hence the text put
 * together there.
 */
async function acrescentarColuna(tabela: string, coluna: string, tipo: string): Promise<void> {
  const banco = getDatabaseMapa();
  const existe = 'SELECT 1 FROM pragma_table_info(?) WHERE name = ? COLLATE NOCASE';
  if ((await banco.consultar(existe, [tabela, coluna])).length) return;
  await banco.consultar(`ALTER TABLE ${tabela} ADD COLUMN ${coluna} ${tipo}`);
}

/** The file of the network map. */
export class AplicMapa {
  private readonly clienteMapa = new CliApiMapa();
  private readonly download = new Download(BAIXADO, () => this.baixar());
  private completo: Promise<void> | undefined;

  /** Whether there is a map to work with. */
  async verificaExisteBanco(): Promise<boolean> {
    try {
      const [{ bytes }] = await getDatabaseMapa().consultar<{ bytes: number }>(
        'SELECT page_count * page_size AS bytes FROM pragma_page_count(), pragma_page_size()',
      );
      // An empty database opens too, but is small: 73 pages of 4096 bytes make 299,008 and count
      // as no map, 74 make 303,104 and pass.
      if (bytes <= MENOR_MAPA) return false;
      // The app may have been ended right after the file took its place.
      await (this.completo ??= this.completar());
      return true;
    } catch {
      return false;
    }
  }

  /** Fetches a new map. */
  sincronizar(progresso: Progresso): Promise<void> {
    return this.download.executar(progresso);
  }

  private async baixar(): Promise<void> {
    const { download, clienteMapa } = this;
    download.informar('Verificando download do mapa...');
    const quantos = await clienteMapa.verificaTamanhoOffSetBanco(BYTES_POR_BLOCO);
    await download.receber({
      quantos,
      pedir: (bloco, bytes) => clienteMapa.downloadBanco(bloco, bytes),
      detalhes: ['Recuperando mapa no webservice...', 'Salvando dados do mapa...'],
      falha: 'Erro ao recuperar o banco de dados',
    });

    download.informar('Verificando a integridade do banco de dados...');
    // Comes first, so that a file cut short is refused before it is opened as a database.
    await this.conferirTamanho();
    // Runs the trial queries of each family on the new file; one that fails condemns the whole
    // map. The cause goes to the error report, the caller gets a short message.
    await conferirBanco(BAIXADO, async banco => {
      for (const prova of familias.flatMap(familia => familia().provas)) await banco.getAllAsync(prova, []);
    }).catch(falha => {
      registrarErro(falha);
      throw new Error('Erro na integridade do banco de dados.');
    });
    await getDatabaseMapa().trocar(BAIXADO);
    // Replaces the promise kept for the former file, so that whoever asks for the map now waits
    // for the completion of this one.
    await (this.completo = this.completar());
    download.informar('Importação concluída.');
  }

  private async conferirTamanho(): Promise<void> {
    // A file that is missing or cannot be measured counts as 0 bytes and fails the next check.
    const bytes = await carregarTamanhoArquivo(BAIXADO).catch(() => 0);
    if (bytes <= MENOR_MAPA) throw new Error('Não foi possível validar a integridade do banco de dados.');
    const { tamanho } = await this.clienteMapa.recuperarTamanhoBanco();
    if (bytes !== tamanho) throw new Error('Erro na integridade do banco de dados.');
  }

  /** Adds what the app needs and the server's file may lack. What is there already stays as it is. */
  private async completar(): Promise<void> {
    const tabelas = ['parametros_mapa', ...familias.map(familia => familia().tabela)];
    // Functions, not promises: a step starts only when the loop below reaches it, so the columns
    // are there before the indexes are made.
    const passos = [
      ...tabelas.map(tabela => () => acrescentarColuna(tabela, 'id', 'INTEGER')),
      () => acrescentarColuna('parametros_mapa', 'zoom_rede_primaria', 'NUMERIC(10, 2) DEFAULT 17 NOT NULL'),
      ...familias
        .flatMap(familia => familia().indices)
        .map(indice => () => getDatabaseMapa().consultar(`CREATE INDEX IF NOT EXISTS ${indice}`)),
    ];
    // A step that fails is skipped without stopping the others or making the download fail. It
    // gets another try with the next process.
    for (const passo of passos) await passo().catch(() => undefined);
  }
}

export const getAplicMapa = unico(() => new AplicMapa());
