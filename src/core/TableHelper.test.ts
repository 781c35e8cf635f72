import { beforeAll, describe, expect, it } from 'vitest';
import { i18nLanguage } from './language';
import { TableHelper } from './TableHelper';
import { setTables } from './tables';

const content: Record<string, Record<string, unknown>[]> = {
  LanguageCfg: [
    { Id: 1, Key: 'unlock', Des: '{0}级解锁{0}' },
    { Id: 2, Key: 'empty', Des: '' },
  ],
  ErrorCodeCfg: [{ Id: 1, Key: 'ErrorCode_505', Des: '背包已满' }],
  GlobalCfg: [
    { Id: 121, Value: 7 },
    { Id: 5, Value: 0 },
    { Id: 3, Value: '6:10' },
  ],
};

beforeAll(() => {
  const find = (table: string, value: unknown, column: unknown = 'Id') =>
    content[table]?.find(row => row[column as string] === value);
  const row = (table: string, value: unknown, column?: unknown) => {
    const config = find(table, value, column);
    return config && { config };
  };
  setTables({
    getTable: () => undefined,
    getTableRow: row,
    createTableRow: row,
    getTableRows: () => [],
    getConfig: find,
  });
});

describe('texts', () => {
  it('come from the language table, then from the error texts, else the key stands for itself', () => {
    expect(i18nLanguage('unlock', { 0: 5 })).toBe('5级解锁{0}');
    expect(i18nLanguage('unlock', { 0: '$&' })).toBe('$&级解锁{0}');
    expect(i18nLanguage('ErrorCode_505')).toBe('背包已满');
    expect(i18nLanguage('empty')).toBe('empty');
    expect(i18nLanguage('{0} 你好', { 0: 1 })).toBe('{0} 你好');
    expect(TableHelper.getLanguage('ErrorCode_505')).toBe('ErrorCode_505');
  });
});

describe('global values', () => {
  it('come as the table holds them; what is empty is the empty text', () => {
    expect([121, 3, 5, 99].map(TableHelper.getGlobalValue)).toEqual([7, '6:10', '', '']);
  });
});

describe('packed texts', () => {
  it.each([
    [
      '33:800;195:20;',
      [
        { key: 33, val: 800 },
        { key: 195, val: 20 },
      ],
    ],
    ['1:0.5', [{ key: 1, val: 0.5 }]],
    ['7', [{ key: 7, val: Number.NaN }]],
    ['', []],
    [undefined, []],
  ])('%j as keys and values', (text, expected) => expect(TableHelper.strToKv(text)).toEqual(expected));

  it.each([
    [
      '2:100;',
      [
        { id: 2, num: 100 },
        { id: 0, num: Number.NaN },
      ],
    ],
    ['5:1', [{ id: 5, num: 1 }]],
    [undefined, [{ id: 0, num: Number.NaN }]],
  ])('%j as ids and counts', (text, expected) => expect(TableHelper.strToObjArr(text)).toEqual(expected));
});
