import { afterEach, describe, expect, it, vi } from 'vitest';
import { loadRows } from '../fixture';
import { Config } from './Config';
import { configTable, tableNames, unreadTables } from './catalogue';
import { createRow } from './createRow';
import { createTableRow, getConfig, getTable, getTableRow, getTableRows } from './lookups';
import { entities } from './state';

afterEach(() => vi.restoreAllMocks());

describe('catalogue', () => {
  it('lists the tables in build order', () => {
    expect(tableNames).toEqual([...tableNames].sort());
    expect(tableNames).toEqual(expect.arrayContaining([...unreadTables]));
    expect(configTable.ItemCfg).toBe('ItemCfg');
  });
});

describe('table keys', () => {
  it('files rows by Id, by position without one, and keeps the place of a repeated Id', () => {
    const orders = [
      { Id: 10400, Name: 'a' },
      { Id: 10401, Name: 'first' },
      { Id: 0, Name: 'zero' },
      { Id: 10401, Name: 'last' },
    ];
    loadRows({ FishOrderCfg: orders });
    const table = getTable('FishOrderCfg')!.table;
    expect([...table.keys()]).toEqual([10400, 10401, '2']);
    expect(getTableRow('FishOrderCfg', 10401)!.config.Name).toBe('last');
    expect(getConfig('FishOrderCfg', 10401)!.Name).toBe('first');
    expect(getTableRow('FishOrderCfg', 0)).toBeUndefined();
  });

  it('visits the members of an object in numeric order first, then as written', () => {
    loadRows({
      BattleFormulaParamCfg: { 10: { Key: 'ten' }, 2: { Key: 'two' } },
      BattleConfig: { '0000101': { x: 1 }, '0000001': { x: 2 } },
    });
    expect([...getTable('BattleFormulaParamCfg')!.table.keys()]).toEqual(['2', '10']);
    expect([...getTable('BattleConfig')!.table.keys()]).toEqual(['0000101', '0000001']);
    expect(getConfig('BattleFormulaParamCfg', 10)!.Key).toBe('ten');
  });
});

describe('lookups', () => {
  const levels = [
    { Id: 1, Quality: 2, Level: 1, Cost: '21:5' },
    { Id: 2, Quality: 2, Level: 2, Cost: '' },
    { Id: 3, Quality: 3, Level: 1, Cost: '' },
    { Id: 4, Quality: 2, Level: 2, Cost: '0' },
  ];

  it.each([
    ['a number by Id', 2, 'Id', 2],
    ['a text by Id', '2', 'Id', undefined],
    ['a text by another column', '2', 'Quality', 1],
    ['the first match of one column', 1, 'Level', 1],
    ['the last match of several', [2, 2], ['Quality', 'Level'], 4],
    ['an empty cell as 0', 0, 'Cost', 2],
    ['a missing column', undefined, 'Nothing', 1],
    ['no match', 9, 'Quality', undefined],
  ])('finds %s', (_, value, columns, id) => {
    loadRows({ HeroLvCfg: levels });
    expect(getTableRow('HeroLvCfg', value, columns)?.config.Id).toBe(id);
  });

  it('reports a list of values that does not fit its columns', () => {
    loadRows({ HeroLvCfg: levels });
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    expect(getTableRow('HeroLvCfg', [2], ['Quality', 'Level'])).toBeUndefined();
    expect(error.mock.calls[0]![0]).toBe('查询表的字段值数组必须和字段名数组长度相同');
  });

  it('gives a bound record to a copy only, over the same cells', () => {
    loadRows({ ItemCfg: [{ Id: 5, Costitem: '', Name: '星贝' }] });
    const copy = createTableRow('ItemCfg', 5)!;
    copy.bind({ id: 77, configId: 5, num: 3 });
    expect([copy.id, copy.num, getTableRow('ItemCfg', 5)!.num]).toEqual([77, 3, undefined]);
    expect(copy.config).toBe(getTableRow('ItemCfg', 5)!.config);
    expect(createRow('NoTable', {})).toBeUndefined();
    expect(getTableRows('ItemCfg', '5')).toHaveLength(1);
  });
});

describe('the store', () => {
  const pass = (points: number) => [{ Id: 1, Point: points, Free: '2:100;4:5', Luxury: '' }];

  it('types described cells, keeps their text, and shares one copy per table', () => {
    loadRows({ ActivityPassCfg: pass(1), HeadCfg: [{ Id: 401, Unlock: '', Resolve: '' }] });
    const cells = getTableRow('ActivityPassCfg', 1)!.config;
    expect(cells.Free).toEqual([
      { Id: 2, num: 100 },
      { Id: 4, num: 5 },
    ]);
    expect(cells).toMatchObject({ Luxury: [], _Free: '2:100;4:5' });
    expect(getTableRow('HeadCfg', 401)!.config).toMatchObject({ Unlock: undefined, Resolve: [] });
    expect(Config.Instance.loadLocalConfig('HeadCfg')).toBe(Config.Instance.loadLocalConfig('HeadCfg'));
    expect(Config.Instance.loadLocalConfig('HeadCfg')![0]).not.toBe(getTableRow('HeadCfg', 401)!.config);
    expect(Config.Instance.loadLocalConfigKey('HeadCfg')).toEqual(['0']);
  });

  it('leaves typed cells alone when a later sign-in hands in the same files', () => {
    const files = [{ name: 'ActivityPassCfg', json: pass(1) }];
    vi.spyOn(console, 'error').mockImplementation(() => {});
    entities.clear();
    Config.Instance.init(files);
    Config.Instance.init(files);
    expect(getTableRow('ActivityPassCfg', 1)!.config).toMatchObject({ Free: [{ Id: 2, num: 100 }, { Id: 4 }] });
  });

  it('keeps the table objects at a later sign-in, and types the cells of copies made after it', () => {
    loadRows({ ActivityPassCfg: pass(1) });
    vi.spyOn(console, 'error').mockImplementation(() => {});
    Config.Instance.load(name => (name === 'ActivityPassCfg' ? pass(2) : undefined));
    expect(getTableRow('ActivityPassCfg', 1)!.config.Point).toBe(1);
    expect(getConfig('ActivityPassCfg', 1)).toMatchObject({ Point: 2, Free: [{ Id: 2, num: 100 }, { Id: 4 }] });
  });

  it('takes missing and broken tables as empty, names them in one error and ignores unknown assets', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    entities.clear();
    Config.Instance.init([
      { name: 'ItemCfg', json: [{ Id: 1, Costitem: '' }] },
      { name: 'PetCfg', json: 'cut off' },
      { name: 'CardCfg', json: [null] },
      { name: 'Unknown', json: [] },
    ]);
    expect(entities.size).toBe(tableNames.length);
    expect(getTable('ItemCfg')!.table.size).toBe(1);
    expect(getTable('PetCfg')!.table.size).toBe(0);
    expect(error).toHaveBeenCalledTimes(1);
    expect(error.mock.calls[0]!.join()).toMatch(/CardCfg.*PetCfg \(string\).*TowerCfg \(missing\)/);
  });
});
