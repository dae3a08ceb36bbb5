/** In tests the files are kept here, so that a test can look into them. */
export const disco = new Map<string, Buffer>();
/** When they were last written, where a test needs to know. */
export const gravados = new Map<string, Date>();

export const pastaDocumentos = 'documentos';
export const pastaDownloads = 'downloads';

/**
 * Throws for a path that isn't in the map, so a reader never takes a missing file for an empty
 * one: an empty Buffer still counts as a file.
 */
const ler = (caminho: string) => {
  const arquivo = disco.get(caminho);
  if (!arquivo) throw new Error(`Arquivo não encontrado: ${caminho}`);
  return arquivo;
};

/**
 * The first piece creates the file, as a missing path starts from zero bytes. `Buffer.concat`
 * makes a new Buffer, so one that a test took from `disco` earlier doesn't change.
 */
const acrescentar = (caminho: string, pedaco: Buffer) =>
  void disco.set(caminho, Buffer.concat([disco.get(caminho) ?? Buffer.alloc(0), pedaco]));

export const pedirPermissaoArmazenamento = async (): Promise<boolean> => true;
export const existe = async (caminho: string): Promise<boolean> => disco.has(caminho);
export const tamanho = async (caminho: string): Promise<number> => ler(caminho).length;
/**
 * `fim` is exclusive and may lie past the end: of a file of 10 bytes, 8 to 20 gives the last 2.
 * The result is a copy, so changing it leaves the stored file alone.
 */
export const lerTrecho = async (caminho: string, inicio: number, fim: number): Promise<Uint8Array> =>
  new Uint8Array(ler(caminho).subarray(inicio, fim));
export const acrescentarTexto = async (caminho: string, texto: string): Promise<void> =>
  acrescentar(caminho, Buffer.from(texto));
export const acrescentarBase64 = async (caminho: string, base64: string): Promise<void> =>
  acrescentar(caminho, Buffer.from(base64, 'base64'));
/**
 * `ler` throws before anything is set, so a missing source leaves the target as it was.
 */
export const guardar = async (origem: string, caminho: string): Promise<void> => {
  disco.set(caminho, ler(origem));
  disco.delete(origem);
};
/**
 * The slash keeps out folders that merely begin alike: `fotos` doesn't list `fotos2/a`.
 */
export const listarTemporarios = async (pasta: string): Promise<string[]> =>
  [...disco.keys()].filter(caminho => caminho.startsWith(`${pasta}/`));
/**
 * Goes by `gravados` alone, which no write here fills in: a file counts only if a test gave it a
 * time. One written exactly at `antesDe` is left out.
 */
export const listarAntigos = async (inicio: string, antesDe: Date): Promise<string[]> =>
  [...gravados].flatMap(([nome, gravado]) => (nome.startsWith(inicio) && gravado < antesDe ? nome : []));
export const enderecoDaImagem = async (caminho: string): Promise<string> => caminho;
export const apagar = async (caminho: string): Promise<void> => void disco.delete(caminho);
export const copiarParaDownloads = async (origem: string, nome: string): Promise<void> =>
  void disco.set(`${pastaDownloads}/${nome}`, ler(origem));
export const comoAnexo = async (caminho: string, _nome: string, tipo: string): Promise<Blob> =>
  new Blob([new Uint8Array(ler(caminho))], { type: tipo });
