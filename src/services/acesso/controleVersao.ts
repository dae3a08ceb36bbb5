/*
 * Asks the server whether this version has to be updated, and brings a new installer onto the
 * device. The blocks are collected in a provisional file, which is copied to its final name only
 * after its size and its signing certificates have been checked. The client class holds the
 * requests, while AplicControleVersao fixes their order: number of blocks, the blocks, then the
 * size. Whatever fails in the check is recorded in detail and reaches the caller as one general
 * message.
 */
import { carregarTamanhoArquivo, copiarArquivo, provisorios } from '@/base/arquivos';
import { ClienteApiZelto } from '@/base/clienteApi';
import { BYTES_POR_BLOCO, Download, type Progresso } from '@/base/download';
import { unico } from '@/base/unico';
import { pastaDownloads } from '@/platform/arquivos';
import { configuracao } from '@/platform/configuracao';
import { registrarErro } from '@/platform/relatorioErros';

import { lerCertificados } from './assinaturaApk';

/** The layout of the local database, as the server knows it. */
const VERSAO_DB = '1';

export const NOME_INSTALADOR = 'zelto.apk';
/** Where the crew looks there is only a file that was checked. */
const BAIXADO = provisorios.instalador;

interface ValidarVersaoNecessariaDTO {
  VersaoRelease?: string;
  VersaoAplicacao: string;
  VersaoDb: string;
}

/** The first two numbers of a version name the application, the third its release. */
export function paraValidarVersao(versao: string): ValidarVersaoNecessariaDTO {
  // "2.5.13" gives VersaoAplicacao "2.5" and VersaoRelease "13"; "2.5" leaves VersaoRelease
  // undefined.
  const partes = versao.split('.');
  return { VersaoRelease: partes[2], VersaoAplicacao: partes.slice(0, 2).join('.'), VersaoDb: VERSAO_DB };
}

export class CliApiControleVersao extends ClienteApiZelto {
  validaVersao(versao: ValidarVersaoNecessariaDTO): Promise<{ atualizar?: boolean } | undefined> {
    return this.post('v1/ControleVersao/ValidarVersaoNecessaria', versao);
  }

  verificaTamanhoOffSetArquivo(qtdeBytesTransferir: number): Promise<number> {
    return this.get('v1/ControleVersao/VerificarTamanhoOffsetArquivo', { params: { qtdeBytesTransferir } });
  }

  /**
   * With insiste the request outlives a lost answer, and so does the one for the size; the
   * download test relies on both.
   */
  downloadInstalador(arrayOffSet: number, qtdeBytesTransferir: number): Promise<{ arquivo: string }> {
    return this.get('v1/ControleVersao/DownloadInstalador', {
      params: { arrayOffSet, qtdeBytesTransferir },
      insiste: true,
    });
  }

  recuperarTamanhoArquivo(): Promise<{ tamanho: number }> {
    return this.get('v1/ControleVersao/RecuperarTamanhoArquivo', { insiste: true });
  }
}

/** New versions of the application, which the server hands out. */
export class AplicControleVersao {
  private readonly clienteApi = new CliApiControleVersao();
  /**
   * The arrow function keeps this: baixar reads the client and the download from it, and would
   * lose both if it were passed as a bare method.
   */
  private readonly download = new Download(BAIXADO, () => this.baixar());

  validarVersao(versao: ValidarVersaoNecessariaDTO): Promise<{ atualizar?: boolean } | undefined> {
    return this.clienteApi.validaVersao(versao);
  }

  /** Puts the new installer into the downloads folder, where the crew taps it. */
  downloadVersao(progresso: Progresso): Promise<void> {
    return this.download.executar(progresso);
  }

  private async baixar(): Promise<void> {
    const { download, clienteApi } = this;
    const quantos = await clienteApi.verificaTamanhoOffSetArquivo(BYTES_POR_BLOCO);
    download.informar(`Total de ${quantos} blocos.`);
    download.informar('Verificando se arquivo existe...');
    await download.receber({
      quantos,
      pedir: (bloco, bytes) => clienteApi.downloadInstalador(bloco, bytes),
      detalhes: ['Baixando bloco..', 'Salvando...'],
      falha: 'Erro ao realizar download da APK.',
    });
    download.informar('Validando APK...');
    // This throws if anything is wrong, so the copy below isn't reached and an installer already
    // in the downloads folder stays as it was.
    await this.validarInstalador();
    await copiarArquivo(BAIXADO, NOME_INSTALADOR);
    download.informar(`Download concluido - APK em ${pastaDownloads}/${NOME_INSTALADOR}`);
  }

  private async validarInstalador(): Promise<void> {
    try {
      const { tamanho } = await this.clienteApi.recuperarTamanhoArquivo();
      const bytes = await carregarTamanhoArquivo(BAIXADO);
      // The size is compared before the signature is read, so a torn file is recorded with its two
      // byte counts and not as a puzzling signature error.
      if (bytes !== tamanho) throw new Error(`Instalador com ${bytes} de ${tamanho} bytes.`);
      const certificados = await lerCertificados(BAIXADO);
      // One foreign certificate among several is enough to refuse the package. An empty list makes
      // some() return false, which is why the next line checks the length as well.
      const alheio = certificados.some(certificado => certificado !== configuracao.certificadoInstalador);
      if (alheio || !certificados.length) throw new Error(`Instalador assinado por ${certificados.join()}.`);
    } catch (causa) {
      // A failed request for the size ends here too. The record keeps the cause, while the crew
      // reads only the general text.
      registrarErro(causa);
      throw new Error('Erro ao validar APK');
    }
  }
}

export const getAplicControleVersao = unico(() => new AplicControleVersao());
