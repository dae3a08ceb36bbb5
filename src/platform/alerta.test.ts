/*
 * Replaces the bell with one that writes down what it is told, then checks the order of its
 * sounds, the pause between them and the memory that outlives an instance.
 */
import { setImmediate as turn } from 'node:timers/promises';

import { Alerta } from './alerta';

const ouvidos: string[] = [];
/**
 * A new instance has forgotten its times but finds the same stored orders, like a restarted
 * process.
 */
const novoProcesso = () =>
  new Alerta({
    async tocar() {
      // Gives way before noting the ring, so a silence that did not wait its turn would come
      // first.
      await turn();
      ouvidos.push('ring');
    },
    repetir: async minutos => void ouvidos.push(`every ${minutos}`),
    calar: async () => void ouvidos.push('silence'),
  });

const terminar = async () => {
  for (let i = 0; i < 9; i++) await turn();
  return ouvidos.splice(0);
};

test('orders that arrive together ring once, and a silence that follows a slow ring comes after it', async () => {
  const bell = novoProcesso();
  bell.scheduleAlarm(5, [1]);
  bell.scheduleAlarm(-1, [2]);
  bell.cancelAlarm();
  bell.scheduleAlarm(0, []);
  // The second ring falls within five seconds and is dropped; -1 repeats every minute. The silence
  // resets the pause, so the last order rings at once.
  expect(await terminar()).toEqual(['ring', 'every 5', 'every 1', 'silence', 'ring']);
});

test('an order that arrives a while after the last one rings, too, also with the clock set back', async () => {
  const relogio = jest.spyOn(Date, 'now').mockReturnValue(0);
  const bell = novoProcesso();
  const tocou: boolean[] = [];
  for (const segundos of [100, 104, 109, 60, 61]) {
    relogio.mockReturnValue(segundos * 1000);
    bell.scheduleAlarm(0, [1]);
    tocou.push((await terminar()).includes('ring'));
  }
  expect(tocou).toEqual([true, false, true, true, false]);
  relogio.mockRestore();
});

test('the alert goes on as long as one of its orders is left, also in the next process', async () => {
  const left = new Set([1, 2]);
  const conferir = (bell: Alerta) => bell.conferir(async orders => orders.some(order => left.has(order)));
  novoProcesso().scheduleAlarm(1, [1, 2]);
  await terminar();

  const bell = novoProcesso();
  left.delete(1);
  conferir(bell);
  expect(await terminar()).toEqual([]);
  left.delete(2);
  conferir(bell);
  conferir(bell);
  expect(await terminar()).toEqual(['silence']);
});
