import { afterEach, expect, it, vi } from 'vitest';

import { game } from '../engine';
import { StopablePromise } from './StopablePromise';
import { TimeMgr } from './TimeMgr';
import { G_TimerData } from './TimerData';

const day = 86_400;
const at = (text: string) => Date.parse(text) / 1000;

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllEnvs();
  G_TimerData.clear();
});

it('the server clock goes on with the game, whatever the device says', () => {
  const clock = TimeMgr.Instance;
  clock.onStartup({ serverTime: '1700000000500', createTime: 5000, serviceStartTime: 1_600_000_000_999 });
  game.step(1);
  expect([clock.serverTime, clock.serverTimeSec]).toEqual([1_700_000_001_500, 1_700_000_001]);
  expect([clock.createTime, clock.serviceStartTime]).toEqual([5000, 1_600_000_000]);
});

it('a wait of 0 ends with the next frame, a negative one at once', async () => {
  const ends: string[] = [];
  const wait = (seconds: number) => TimeMgr.Instance.awaitTime(seconds).then(() => ends.push(String(seconds)));
  wait(0);
  wait(1);
  wait(-1);
  await Promise.resolve();
  expect(ends).toEqual(['-1']);
  game.step(0.1);
  game.step(0.1);
  await Promise.resolve();
  expect(ends).toEqual(['-1', '0']);
  game.step(1);
  await Promise.resolve();
  expect(ends).toEqual(['-1', '0', '1']);
});

it.each([
  ['2024-05-01T04:00Z', '2024-05-01T06:00Z', 2],
  ['2024-05-01T06:00Z', '2024-05-01T23:00Z', 1],
  ['2024-05-01T06:00Z', '2024-05-02T04:59Z', 1],
  ['2024-05-01T06:00Z', '2024-05-02T05:00Z', 2],
  ['2024-05-01T06:00Z', '2024-04-01T06:00Z', 1],
])('opened at %s, %s is day %d when days begin at five', (opened, now, expected) => {
  const clock = TimeMgr.Instance;
  clock.serviceStartTime = at(opened);
  clock.serverTime = Date.parse(now);
  expect(clock.getOpenServerDaysOffset5Clock()).toBe(expected);
});

it.each([
  ['03-27T12:00', 1, '03-28T05:00'],
  ['03-28T23:59', 1, '03-29T05:00'],
  ['03-29T00:00', 2, '03-29T05:00'],
  ['03-29T05:00', 2, '03-30T05:00'],
  ['04-02T00:01', 6, '04-02T05:00'],
])('in any zone of the device, %s at the server is its day %d and the next reset is at %s', (now, days, reset) => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  const atServer = (date: string) => Date.parse(`2024-${date}+08:00`);
  const clock = TimeMgr.Instance;
  clock.serviceStartTime = atServer('03-28T12:00') / 1000;
  clock.serverTime = atServer(now);
  expect(clock.getOpenServerDays(G_TimerData.m_timeOffset)).toBe(days);
  expect(G_TimerData.dayEnd(atServer(now), 5)).toBe(atServer(reset));
});

it('a day of the server ends at midnight of its zone', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  expect(G_TimerData.convertTimestampToTimeZone(0)).toEqual({
    year: '1970',
    month: '01',
    day: '01',
    hour: '08',
    minute: '00',
    second: '00',
  });
  expect(G_TimerData.checkSameDay(0)).toBe(false);
  const now = at('2024-05-01T15:59Z');
  const callback = vi.fn();
  G_TimerData.fetchClock = async () => undefined;
  await G_TimerData.requestServerTime(callback);
  expect([G_TimerData.__time__, callback.mock.calls.length]).toEqual([undefined, 0]);
  G_TimerData.fetchClock = async () => ({ serverTime: String(now * 1000), timeOffset: 28_800 });
  await G_TimerData.requestServerTime(callback);
  expect(callback).toHaveBeenCalledOnce();
  expect(log).toHaveBeenCalledWith('[ServerTime]', now * 1000, '[2024-05-01 23:59:00]');
  game.step(120);
  expect(G_TimerData.__time__).toBe((now + 120) * 1000);
  expect([now, now + 60, now + 60 - day, 0].map(time => G_TimerData.checkSameDay(time * 1000))).toEqual([
    false,
    true,
    false,
    false,
  ]);
  expect(G_TimerData.checkSameDay(now * 1000, (now - 3600) * 1000)).toBe(true);
  // A heartbeat tells that the server's clock has been put right.
  TimeMgr.Instance.serverTime = now * 1000;
  expect(G_TimerData.__time__).toBe(now * 1000);
});

it('a group of waits ends with all, with the first, or early', async () => {
  const group = () => {
    const made = new StopablePromise();
    const ends: (() => void)[] = [];
    for (let i = 0; i < 2; i++) made.addPromise(new Promise<void>(resolve => ends.push(resolve)));
    return { made, ends };
  };
  await new StopablePromise().run();
  const first = group();
  first.ends[1]!();
  await first.made.race();
  const all = group();
  const over = vi.fn();
  const run = all.made.run().then(over);
  all.ends[0]!();
  await new Promise(setImmediate);
  expect(over).not.toHaveBeenCalled();
  all.made.quit();
  await run;
  const failing = group();
  failing.made.proms = [Promise.reject(new Error('no model')), Promise.resolve()];
  await failing.made.run();
});
