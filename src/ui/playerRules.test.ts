import { beforeAll, expect, it, vi } from 'vitest';
import { setTables } from '../core/tables';
import { supplyPlayer } from '../data/player';
import { showTips } from './feedback/tips';
import {
  AddHeroBuffAttrPack,
  CheckCanBuy,
  GetCurCharpterLvHeroBuff,
  GetHeroBuffDes,
  IsHeroBuffActive,
} from './playerRules';

vi.mock('./feedback/tips', () => ({ showTips: vi.fn(), addPowerAni: vi.fn() }));

const content: Record<string, Record<string, unknown>[]> = {
  HeroBuffCfg: [{ Id: 4, Name: '勇气', HeroId: '11;12;11', AttrPack: 9 }],
  AttributePackCfg: [{ Id: 9, atk: 50, def: 0, maxHp: 300 }],
  LevelCfg: [{ Id: 10101, HeroBuffId: 4 }],
};

beforeAll(() =>
  setTables({
    getTable: () => undefined,
    getTableRow: () => undefined,
    createTableRow: () => undefined,
    getTableRows: () => [],
    getConfig: (table, value) => content[table]?.find(({ Id }) => Id === value),
  }),
);

it('hero buffs are active for the listed heroes and add their attributes once for each time a hero is listed', () => {
  supplyPlayer({ nowHero: () => 11, currentLevel: () => 10101 });
  expect(GetCurCharpterLvHeroBuff()).toBe(4);
  expect([IsHeroBuffActive(4, 12), IsHeroBuffActive(4, 13), IsHeroBuffActive(0, 12)]).toEqual([true, false, false]);
  const attributes = new Map([[2, 1]]);
  AddHeroBuffAttrPack(attributes, 0);
  AddHeroBuffAttrPack(attributes, 4);
  expect([...attributes]).toEqual([
    [2, 101],
    [1, 600],
  ]);
  expect(GetHeroBuffDes(4)).toBe(
    '<outline color=000000c0 size=3>本关buff：勇气<color=#00ab65>（已激活）</color></outline>',
  );
  expect(GetHeroBuffDes(0)).toBeUndefined();
});

it.each([
  ['1:5', 4, false, true],
  ['1:5', 5, true, false],
  ['2:9', 0, true, false],
  ['', 0, true, false],
  [undefined, 0, true, false],
  ['1:5;2:1', 4, false, false],
])('the buy condition %j with a card of level %i', (condition, level, met, told) => {
  vi.mocked(showTips).mockClear();
  supplyPlayer({ privilegeCardLevel: () => level });
  expect(CheckCanBuy(condition)).toBe(met);
  expect(vi.mocked(showTips).mock.calls).toEqual(told ? [['PrivilegeCard_BuyError', { 0: 5 }]] : []);
  expect(CheckCanBuy(condition, 1, false)).toBe(met);
  expect(showTips).toHaveBeenCalledTimes(told ? 1 : 0);
});
