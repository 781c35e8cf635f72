import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { headlessHost, setHost } from '../../engine';
import { BASE_ATTR } from '../Enums';
import { setTables } from '../tables';
import * as dates from './dates';
import * as durations from './durations';
import { httpRequest } from './http';
import * as numbers from './numbers';
import * as values from './values';

const units: Record<string, string> = {
  txt_day: '天',
  txt_hour: '小时',
  txt_minute: '分钟',
  txt_lessthan: '小于',
  txt_unit_wan: '万',
  txt_unit_yi: '亿',
};

beforeAll(() => {
  setHost(headlessHost());
  const getTableRow = (table: string, key: unknown) =>
    table === 'LanguageCfg' ? { config: { Des: units[String(key)] } } : undefined;
  setTables({
    getTableRow,
    createTableRow: getTableRow,
    getTable: () => undefined,
    getTableRows: () => [],
    getConfig: () => undefined,
  });
});

const day = 86400;

/** Calls a function of a module with arguments and compares what it gives. */
function table<M extends object>(
  module: M,
  cases: [name: keyof M & string, args: unknown[], expected: unknown][],
): void {
  it.each(cases)('%s(%j) is %j', (name, args, expected) => {
    expect((module[name] as (...args: unknown[]) => unknown)(...args)).toEqual(expected);
  });
}

describe('durations', () => {
  table(durations, [
    ['countdownTime', [3725], '01:02:05'],
    ['countdownTime', [125, true], '02:05'],
    ['countdownTime', [90000, true], '25:00:00'],
    ['sec2Time', [-5], '00:00:00'],
    ['secToClock', [365 * day], '大于1年'],
    ['secToClock', [90000], '1天'],
    ['secToClock', [3599], '00:59:59'],
    ['secToClock1', [day + 3661], '01:01:01:01'],
    ['secToClock2', [3725], '02:05'],
    ['secToClock3', [day + 3661], '1天1小时1分'],
    ['secToClock3', [day], '1天'],
    ['secToClock4', [day + 3661], '1:1:1:1'],
    ['formatRemainingTime', [day + 3600], '1天01小时'],
    ['formatRemainingTime', [3_599_999, true], '00:59:59'],
    ['clockToLeftTimeText', [90000], '01天01小时'],
    ['clockToLeftTimeText', [day + 60], '01天'],
    ['clockToLeftTimeText', [7200], '02小时'],
    ['clockToLeftTimeText', [59], '小于1分钟'],
    ['validityText', [1, 500, day - 3600], '01小时00分'],
    ['validityText', [1, 0, 0], '01天00小时'],
    ['validityText', [1, 0, day - 61], '01分01秒'],
    ['validityText', [1, 0, day - 60], '即将过期'],
  ]);
});

describe('numbers', () => {
  table(numbers, [
    ['formatNumber', [9999], '9999'],
    ['formatNumber', [11500], '1.15万'],
    ['formatNumber', [12399], '1.23万'],
    ['formatNumber', [14960, 5, 1, true], '1.4万'],
    ['formatNumber', [-123456], '-12.34万'],
    ['formatNumber', [1.5e8], '1.50亿'],
    ['formatNumber', [999999, 7, 2, true], '999999'],
    ['formatNumber', [1500000, 7, 2, true], '150万'],
    ['num2StrWithUnits', [500000], '500000'],
    ['num2StrWithUnits', [1234567], '123.46万'],
    ['num2StrWithUnitsRes', [50000], '5万'],
    ['num2StrWithUnitsRes', [2.5e8], '2.5亿'],
    ['permillage', [1, 3, 2, true], '33.33%'],
    ['permillage', [125, 1000, 2, true], '12.5%'],
    ['permillage', [500, 1000, 1, true], '50%'],
    ['permillage', [1, 0], undefined],
    ['calculation', [[10, 20, 40], 30], 2.5 / 3],
    ['calculation', [[10, 20, 40], 50], 1],
    ['numberRound', [1, 3, 4], 1],
    ['numberRound', [1, 3, 0], 3],
    ['numberRound', [1, 3, 2], 2],
    ['angleTo360', [-360], 360],
    ['angleTo360', [450], 90],
  ]);
});

describe('dates', () => {
  it('go from text to time and back', () => {
    const text = '2024-02-29 08:05:09';
    const time = dates.strtotime(text);
    expect(dates.dayClockTime(time)).toBe(text);
    expect(dates.clockTime(time)).toBe('08:05:09');
    expect(dates.isSameDay(time, time + 15 * 3600)).toBe(true);
    expect(dates.isSameDay(time, time + 16 * 3600)).toBe(false);
    expect(['2023-02-29 00:00:00', 'today', '2024-01-01 24:00:00'].map(dates.strtotime)).toEqual([NaN, NaN, NaN]);
  });
});

describe('values', () => {
  it('are copied deeply', () => {
    const source = { list: [{ a: 1 }], none: undefined };
    const map = new Map([['k', source]]);
    const copy = values.clone(map)!;
    source.list[0]!.a = 2;
    expect(copy.get('k')).toStrictEqual({ list: [{ a: 1 }] });
    const circle: { self?: unknown } = {};
    circle.self = circle;
    expect(values.clone(circle)).toBeUndefined();
  });

  it('are drawn evenly between both ends', () => {
    const drawn = Array.from({ length: 3000 }, () => values.randmonNum(1, 3));
    for (const value of [1, 2, 3]) expect(drawn.filter(v => v === value).length).toBeGreaterThan(850);
    expect(values.shuffle([1, 2, 3, 4]).sort()).toEqual([1, 2, 3, 4]);
    expect(values.getEnumDesc(2, BASE_ATTR)).toBe('atk');
  });
});

describe('httpRequest', () => {
  let server: Server;
  let address: string;
  beforeAll(async () => {
    server = createServer((incoming, response) => {
      // A simple file server refuses what browsers ask permission for.
      response.statusCode = incoming.url?.startsWith('/gone') || incoming.headers['content-type'] ? 404 : 200;
      response.end(incoming.url);
    });
    await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
    address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  });
  afterAll(() => void server.close());

  it('writes the query into the address', async () => {
    expect(await httpRequest(`${address}/list`, { type: 22, name: '星 &', none: undefined })).toBe(
      '/list?type=22&name=%E6%98%9F%20%26&',
    );
  });

  it('fails with the status, or with a word when there is no answer', async () => {
    await expect(httpRequest(`${address}/gone`)).rejects.toBe(404);
    await expect(httpRequest('http://127.0.0.1:1/')).rejects.toBe('error');
  });
});
