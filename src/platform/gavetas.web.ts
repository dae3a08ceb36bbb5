/**
 * Keeps values in the browser's IndexedDB, with one object store for each kind. The calls of
 * `gavetas` go through `usar`, which opens a transaction for a single request on the one shared
 * connection.
 */
const BANCO = 'zelto';
const GAVETAS = ['chaves', 'segredos', 'arquivos'] as const;

type Gaveta = (typeof GAVETAS)[number];

let aberto: Promise<IDBDatabase> | undefined;

function abrir(): Promise<IDBDatabase> {
  // The promise is kept rather than the database, so calls that come while it is still opening
  // share one request.
  aberto ??= new Promise((resolver, falhar) => {
    const pedido = indexedDB.open(BANCO, 1);
    // Runs when the browser has no database of this version yet: a new name in `GAVETAS` also
    // needs a higher number in `open`.
    pedido.onupgradeneeded = () => GAVETAS.forEach(gaveta => pedido.result.createObjectStore(gaveta));
    pedido.onsuccess = () => resolver(pedido.result);
    pedido.onerror = () => falhar(pedido.error);
  });
  return aberto;
}

/** Completes with the request's result once the whole transaction is stored. */
export async function usar<T>(
  gaveta: Gaveta,
  modo: IDBTransactionMode,
  fazer: (g: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const transacao = (await abrir()).transaction(gaveta, modo);
  const pedido = fazer(transacao.objectStore(gaveta));
  return new Promise((resolver, falhar) => {
    transacao.oncomplete = () => resolver(pedido.result);
    // A transaction can still abort after its request has succeeded, for example when the storage
    // is full.
    transacao.onerror = transacao.onabort = () => falhar(transacao.error);
  });
}

/** What the browser keeps for the app, by kind. */
export const gavetas = {
  ler: <T>(gaveta: Gaveta, chave: string): Promise<T | undefined> =>
    usar(gaveta, 'readonly', g => g.get(chave)),
  gravar: (gaveta: Gaveta, chave: string, valor: unknown) =>
    usar(gaveta, 'readwrite', g => g.put(valor, chave)),
  remover: (gaveta: Gaveta, chave: string) => usar(gaveta, 'readwrite', g => g.delete(chave)),
  chaves: async (gaveta: Gaveta): Promise<string[]> =>
    (await usar(gaveta, 'readonly', g => g.getAllKeys())).map(String),
};
