import { expect, test } from 'vitest';
import { type ConfigDataName, type EarlyDataName, findData } from '../core/DataMgr';
import { helperSources } from '../core/Helper';
import { player } from '../data/player';
import { hasRedPointCheck } from '../ui/redpoint/checks';
import { E_REDPOINT } from '../ui/redpoint/E_REDPOINT';
import { sources } from '../ui/sources';

type DataName = EarlyDataName | ConfigDataName;

const hooks = { player, sources, helperSources };
const defaults = Object.entries(hooks).map(([name, group]) => [name, group, { ...group }] as const);
await import('./dataObjects');
await import('./gameScene');

/** A hook may keep its default only while the data object that has to fill it is not part of the program. */
const owners: [hook: RegExp, owner: DataName][] = [
  [/lastCompleteLevel|chapterRewards|currentLevel|^NEW_CHAPTER/, 'AdventureData'],
  [/\.cards|nowLineUp|getCarryLevel/, 'CardsData'],
  [/talentBooks|talentComboLevel/, 'TalentData'],
  [/usedTalentIds|^SEASON_6/, 'Season6Data'],
  [/^SEASON_5/, 'Season5Data'],
  [/^SEASON_CARD/, 'SeasonDataCardBattleData'],
  [/^SEASON_PET/, 'SeasonPetScheduleData'],
  [/^SEASON_GOBLIN/, 'SeasonGoblinData'],
  [/giftBagBuy|isBuyAnyPay|checkConditionBag|sendRechargeInfoReq|privilegeCardLevel/, 'PayData'],
  [/setDelay|runDelay|runStory/, 'GuideData'],
  [/nextClimb/, 'TowerData'],
  [/exitBattle/, 'BattleData'],
  [/^ANVIL/, 'AnvilDta'],
  [/^MOUNT_/, 'MountData'],
  [/^PET_/, 'PetData'],
  [/^GUILD_/, 'GuildData'],
  [/^TERRITORY/, 'TerritoryData'],
  [/^TEAMPARTNER/, 'PartnerData'],
  [/^WORLD_BOSS_/, 'WorldBossData'],
  [/^LOOTDROP_BOSS_SUMMON$/, 'LootDropAdventureMgr'],
  [/^LOOTDROP_BOSS_SUMMON_SHOP/, 'ShopData'],
  [/^CHAT/, 'ChatData'],
  [/^LUCK_|^ACTIVITY_1012/, 'ActivityLuckData'],
  [/^ACTIVITY_/, 'ActivityData'],
  [/^MINE_/, 'MineData'],
  [/^HEROS_CANYAN/, 'HerosCanyonData'],
];

function due(hook: string): boolean {
  const owner = owners.find(([pattern]) => pattern.test(hook))?.[1];
  return !owner || findData(owner) !== undefined;
}

test('every data object is found by the name of its file', () => {
  const files: Record<string, string> = import.meta.glob(
    ['../**/*.ts', '!../**/*.{test,sample}.ts', '!../{core,net}/**'],
    {
      query: '?raw',
      import: 'default',
      eager: true,
    },
  );
  const calls = Object.values(files).flatMap(code => [...code.matchAll(/\b(?:makeData|registerData)\('(\w+)'/g)]);
  const names = calls.map(([, name]) => name as DataName);
  expect(names).toContain('BagData');
  expect(names.filter(name => !findData(name))).toEqual([]);
});

test('every hook and red point is filled by its feature', () => {
  const unfilled = defaults.flatMap(([name, group, before]) =>
    Object.entries(before)
      .filter(([key, initial]) => group[key as keyof typeof group] === initial)
      .map(([key]) => `${name}.${key}`),
  );
  // The entrances of the time-limited gifts decide for themselves; their key is only announced.
  const unchecked = Object.values(E_REDPOINT).filter(key => key !== 'TIME_LIMITED_GIFT' && !hasRedPointCheck(key));
  expect([...unfilled, ...unchecked].filter(due)).toEqual([]);
});
