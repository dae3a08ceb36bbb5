import { setImmediate as turn } from 'node:timers/promises';

import { Alerta } from './alerta';

test('orders that arrive together ring once, and a silence that follows a slow ring comes after it', async () => {
  const heard: string[] = [];
  const bell = new Alerta({
    async tocar(minutes) {
      await turn();
      heard.push(`every ${minutes}`);
    },
    calar: async () => void heard.push('silence'),
  });

  bell.scheduleAlarm(5);
  bell.scheduleAlarm(-1);
  bell.cancelAlarm();
  bell.scheduleAlarm(-1);
  for (let i = 0; i < 5; i++) await turn();
  expect(heard).toEqual(['every 5', 'silence', 'every 1']);
});
