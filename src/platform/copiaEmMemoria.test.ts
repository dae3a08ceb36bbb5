import { CopiaEmMemoria } from './copiaEmMemoria';

test('the device keeps the newest value, and is spared those in between', async () => {
  const disk: string[] = [];
  const store = new CopiaEmMemoria({
    lerTudo: async () => [],
    gravar: async (_, value) => {
      await new Promise(done => setTimeout(done, value === 'first' ? 30 : 0));
      disk.push(value);
    },
    remover: async () => undefined,
  });
  const first = store.setItem('root', 'first');
  await new Promise(done => setTimeout(done, 10));
  await Promise.all([first, ...['second', 'third'].map(value => store.setItem('root', value))]);
  expect(disk).toEqual(['first', 'third']);
});
