/*
 * Runs the store against made-up devices whose speed and failures each test sets, and compares
 * what reached the device with what was asked for. The cases cover writes that overtake each
 * other, waiting for rest, a full device and a damaged file.
 */
import { CopiaEmMemoria } from './copiaEmMemoria';

test('the device keeps the newest value, and is spared those in between', async () => {
  const disk: string[] = [];
  const store = new CopiaEmMemoria({
    lerTudo: async () => [],
    gravar: async (_, value) => {
      // The first write takes 30 ms and the others come after 10, so they queue behind it.
      await new Promise(done => setTimeout(done, value === 'first' ? 30 : 0));
      disk.push(value);
    },
    remover: async () => undefined,
  });
  const first = store.setItem('root', 'first');
  await new Promise(done => setTimeout(done, 10));
  // Both later values are in memory before the queue moves on: the turn queued for `second`
  // already writes `third`, and the last turn finds nothing left to do.
  await Promise.all([first, ...['second', 'third'].map(value => store.setItem('root', value))]);
  expect(disk).toEqual(['first', 'third']);
});

test('it is at rest only when the device has been read and has every value', async () => {
  const steps: string[] = [];
  const slowly = async (step: string) => {
    await new Promise(done => setTimeout(done, 10));
    steps.push(step);
  };
  const store = new CopiaEmMemoria({
    lerTudo: () => slowly('read').then(() => []),
    gravar: (_, value) => slowly(value),
    remover: async () => undefined,
  });
  // Nobody has read yet, so `repousar` itself starts the load and waits for it.
  await store.repousar();
  expect(steps).toEqual(['read']);
  void store.setItem('root', 'written');
  await store.repousar();
  expect(steps).toEqual(['read', 'written']);
});

test('what the device had no room for is stored once it has', async () => {
  const disk = new Map([['session', 'open']]);
  let full = true;
  const store = new CopiaEmMemoria({
    lerTudo: async () => [...disk],
    gravar: async (key, value) => {
      if (full) throw new Error('database or disk is full');
      disk.set(key, value);
    },
    remover: async () => undefined,
  });
  // Empty text is a value like any other and goes to `gravar`; only a missing one is removed.
  await expect(store.setItem('session', '')).rejects.toThrow('full');
  // The failed key is marked as changed again, so `gravarTudo` tries it once more and fails too.
  await expect(store.gravarTudo()).rejects.toThrow('full');
  full = false;
  await store.gravarTudo();
  expect([...disk]).toEqual([['session', '']]);
});

test('where its file is damaged another one takes its place, and where the device is busy nothing does', async () => {
  const meio = (falha?: string) => ({
    lerTudo: async () => {
      if (falha) throw new Error(falha);
      return [['root', 'kept'] as const];
    },
    gravar: async () => undefined,
    remover: async () => undefined,
  });
  // The first device fails on every read, so `kept` can only come from the reserve.
  const ler = (falha: string) => new CopiaEmMemoria(meio(falha), meio()).getItem('root');
  for (const falha of ['26: file is not a database', '1: unsupported file format']) {
    expect(await ler(`Error code ${falha}`)).toBe('kept');
  }
  await expect(ler('Error code 5: database is locked')).rejects.toThrow('locked');
});
