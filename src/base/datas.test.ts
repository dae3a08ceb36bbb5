/*
 * Checks how typed and server dates are validated, compared, moved between zones and written out.
 * The clock stands still at a fixed moment, because the year limit, the days left and the greeting
 * depend on it. Zone tests change TZ for the whole process, so it is put back after each test.
 */
import { runInThisContext } from 'node:vm';

import { DateUtils } from './datas';

// The tests' own process.env is a copy: only the real one moves the clock to another zone.
const ambiente = runInThisContext('process.env') as NodeJS.ProcessEnv;
const zonaDoTeste = ambiente.TZ;

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 11, 17, 10) });
});

afterEach(() => {
  ambiente.TZ = zonaDoTeste;
  jest.useRealTimers();
});

// Separators may be mixed, but day and month need two digits. The upper limit is the present year,
// not today: 31/12/2026 would pass on the 17th.
test.each([
  ['', true],
  ['17/12/2026', true],
  ['31/12/2025', true],
  ['01-02.2020', true],
  ['29/02/2024', true],
  ['01/01/1900', true],
  ['31/02/2026', false],
  ['01/13/2026', false],
  ['1/02/2026', false],
  ['31/12/1899', false],
  ['01/01/2027', false],
  [' 17/12/2026', false],
])('the typed date "%s" is accepted: %s', (texto, aceita) => {
  expect(DateUtils.validaFormatoData(texto)).toBe(aceita);
});

test.each([
  ['', true],
  ['7:5', true],
  ['23:59', true],
  ['24:00', false],
  ['07:60', false],
  ['0705', false],
])('the typed time "%s" is accepted: %s', (texto, aceita) => {
  expect(DateUtils.validaFormatoHora(texto)).toBe(aceita);
});

// Days are compared as moments, not as texts, which would put 01/01/2027 before 31/12/2026. Equal
// days count as not before.
test('days and moments compare across months and years', () => {
  expect(DateUtils.comparaDatas('10/04/2026', '12/05/2026')).toBe(false);
  expect(DateUtils.comparaDatas('10/05/2025', '09/05/2026')).toBe(false);
  expect(DateUtils.comparaDatas('12/05/2026', '12-05-2026')).toBe(true);
  expect(DateUtils.comparaDatas('01/01/2027', '31/12/2026')).toBe(true);
  expect(DateUtils.comparaDataAtual('17/12/2025', '17/12/2026')).toBe(false);
  expect(DateUtils.comparaDataAtual('17.12.2026', '17/12/2026')).toBe(true);

  const fimDeJaneiro = new Date(2026, 0, 31, 23, 50);
  const inicioDeFevereiro = new Date(2026, 1, 1, 0, 10);
  expect(DateUtils.comparaHoras(fimDeJaneiro, inicioDeFevereiro)).toBe(true);
  expect(DateUtils.comparaHoras(inicioDeFevereiro, fimDeJaneiro)).toBe(false);
  // Both fall within the same second, so 900 milliseconds don't make the first one earlier.
  expect(DateUtils.comparaHoras(fimDeJaneiro, new Date(2026, 0, 31, 23, 50, 0, 900))).toBe(false);
});

test.each(['America/Sao_Paulo', 'America/Manaus', 'Asia/Tokyo'])('typed texts become moments in %s', zona => {
  ambiente.TZ = zona;

  // Midnight at UTC-3 is 03:00 UTC in every zone, while converteDataHoraDTO below follows the
  // device's zone.
  expect(DateUtils.converteDateFormat('05-03.2026').toISOString()).toBe('2026-03-05T03:00:00.000Z');
  expect(DateUtils.converteDateYearMonthFormat('03/2026').toISOString()).toBe('2026-03-01T03:00:00.000Z');
  expect(DateUtils.converteDataHoraDTO('05-03-2026', '7:05')).toEqual(new Date(2026, 2, 5, 7, 5));
});

test.each(['America/Sao_Paulo', 'Asia/Tokyo'])('the server reads the wall clock of %s', zona => {
  ambiente.TZ = zona;
  const data = new Date(2026, 2, 5, 22, 30, 15, 250);

  const enviada = DateUtils.converteDataHoraUTCDTO(data);

  // In São Paulo 22:30 is 01:30 UTC of the next day; taking off the offset of 180 minutes gives
  // 22:30 UTC. Tokyo's offset is -540, so there nine hours are added.
  expect(enviada.toISOString()).toBe('2026-03-05T22:30:15.250Z');
  expect(data.getHours()).toBe(22);
  expect(DateUtils.formatShortDataTimeUTC(enviada)).toBe('05/03/2026 22:30');
  // The pattern writes .000Z as fixed text, so the 250 milliseconds are lost.
  expect(DateUtils.converteDateHoraSincronizacao(data)).toBe('2026-03-05T22:30:15.000Z');
  const semData = new Date(1900, 0, 1);
  expect(DateUtils.converteDataHoraUTCDTO(semData)).toEqual(semData);
});

test('a text that names no moment is never written out', () => {
  // An impossible day, a thirteenth month, a missing hour and a text in another pattern each give
  // an invalid date, not an exception.
  const invalidas = [
    DateUtils.converteDateFormat('31/02/2026'),
    DateUtils.converteDateYearMonthFormat('13/2026'),
    DateUtils.converteDataHoraDTO('05/03/2026', ''),
    DateUtils.parseDataServer('2026-03-05'),
  ];

  expect(invalidas.map(DateUtils.formatDateTime)).toEqual(['', '', '', '']);
  expect(DateUtils.parseDataServer('')).toBeUndefined();
  expect(DateUtils.parseDataServer('05/03/2026 22:30:15')).toEqual(new Date(2026, 2, 5, 22, 30, 15));
});

test('the days left to a deadline count every day begun', () => {
  // The faked clock doesn't move between the two readings, so a single millisecond over a day
  // reliably makes 2.
  const daqui = (ms: number) => DateUtils.calculaDiasRestantes(new Date(Date.now() + ms));

  expect([daqui(-1000), daqui(3_600_000), daqui(86_400_000), daqui(86_400_001)]).toEqual([0, 1, 1, 2]);
});

// Each pair stands on either side of a limit: 7, 12 and 18 hours already belong to the next
// greeting.
test.each([
  [6, 59, 'Boa noite'],
  [7, 0, 'Bom dia'],
  [11, 59, 'Bom dia'],
  [12, 0, 'Boa tarde'],
  [17, 59, 'Boa tarde'],
  [18, 0, 'Boa noite'],
])('at %i:%i the greeting is %s', (hora, minuto, saudacao) => {
  jest.setSystemTime(new Date(2026, 11, 17, hora, minuto));
  expect(DateUtils.getSaudacaoConformeHoras()).toBe(saudacao);
});
