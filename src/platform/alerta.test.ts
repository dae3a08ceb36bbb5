import { setImmediate as turn } from 'node:timers/promises';

import { Alerta } from './alerta';

const heard: string[] = [];
const newProcess = () =>
  new Alerta({
    async tocar() {
      await turn();
      heard.push('ring');
    },
    repetir: async minutes => void heard.push(`every ${minutes}`),
    calar: async () => void heard.push('silence'),
  });

const settled = async () => {
  for (let i = 0; i < 9; i++) await turn();
  return heard.splice(0);
};

test('orders that arrive together ring once, and a silence that follows a slow ring comes after it', async () => {
  const bell = newProcess();
  bell.scheduleAlarm(5, [1]);
  bell.scheduleAlarm(-1, [2]);
  bell.cancelAlarm();
  bell.scheduleAlarm(0, []);
  expect(await settled()).toEqual(['ring', 'every 5', 'every 1', 'silence', 'ring']);
});

test('the alert goes on as long as one of its orders is left, also in the next process', async () => {
  const left = new Set([1, 2]);
  const check = (bell: Alerta) => bell.conferir(async orders => orders.some(order => left.has(order)));
  newProcess().scheduleAlarm(1, [1, 2]);
  await settled();

  const bell = newProcess();
  left.delete(1);
  check(bell);
  expect(await settled()).toEqual([]);
  left.delete(2);
  check(bell);
  check(bell);
  expect(await settled()).toEqual(['silence']);
});
