/** Makes a queue: its steps run one after the other, in the order in which they were asked for. */
export function emFila() {
  let ultimo: Promise<unknown> = Promise.resolve();
  return <R>(passo: () => Promise<R>): Promise<R> => {
    const vez = ultimo.then(passo);
    ultimo = vez.catch(() => undefined);
    return vez;
  };
}
