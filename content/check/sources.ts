import { EItemId } from '../../src/core/Enums';
import type { TableName } from '../../src/data/store/catalogue';
import type { TableBodies } from '../../src/data/store/cells';
import type { AnyRow, Report } from '.';
import { globalsNamed } from './globals';

type Columns = { [T in TableName]?: string[] };

/** Columns with what a player gets without paying. Tasks, shops, boxes and summons are followed below. */
const rewards: Columns = {
  ActivityDiceCfg: ['Reward'],
  ActivityPassCfg: ['Free'],
  ActivitySignCfg: ['Free'],
  ArenaCfg: ['DayReward', 'WeekReward'],
  BossLvCfg: ['LevelReward', 'SwapReward'],
  ChallengebossCfg: ['ShowReward'],
  ChestLvCfg: ['ExtraItem'],
  FishItemCfg: ['Resolve'],
  FishOrderCfg: ['Rewards'],
  GuildActiveCfg: ['Reward'],
  HomeGatherCfg: ['Reward'],
  LevelCfg: ['LevelReward', 'ChapReward', 'HangingEfficiency'],
  MineCfg: ['Reward', 'Efficiency'],
  MineRankCfg: ['Reward'],
  PvpArenaRankCfg: ['Reward'],
  RoleLvCfg: ['EquipResolve'],
  SeasonScheduleCfg: ['Reward'],
  SevendayCfg: ['Reward'],
  TowerCfg: ['FirstReward', 'LevelReward'],
  TransferCfg: ['Reward'],
};

/** What the server's rules give without a table: tickets that come back with time, points, and what surplus pieces become. */
const givenByRules = [
  EItemId.crossArenaCost,
  EItemId.seasonCardBattle,
  EItemId.seasonCardBattle2,
  EItemId.seasonTalentBattle,
  EItemId.season1_point,
  EItemId.bait01,
  EItemId.dust,
  EItemId.heroCoin,
  EItemId.heroCoinSenior,
];

/** Columns with prices. */
const prices: Columns = {
  ActivityExchangeCfg: ['NeedItem'],
  ActivityGiftCfg: ['Cost'],
  BossLvCfg: ['SwapCost'],
  CardCfg: ['CardPiece'],
  CardStageCfg: ['Cost'],
  ChestLvCfg: ['CostItem'],
  FishBaitCfg: ['ItemId'],
  FishPondLvCfg: ['Exp'],
  HeroCfg: ['CardPiece'],
  HeroLvCfg: ['Cost'],
  HeroStageCfg: ['Cost'],
  HomeLvCfg: ['Cost'],
  ItemCfg: ['Costitem'],
  PetAwakeCfg: ['Cost', 'Reset'],
  PetCfg: ['Buy'],
  PetSummonCfg: ['Cost'],
  RidingCfg: ['LvUpCost', 'StageUpCost'],
  SeasonPetBossCfg: ['BossUnLock', 'PositionUnLock'],
  ShopCfg: ['PayForRefresh'],
  ShopGoodsCfg: ['PayForType'],
  SummonCfg: ['Cost'],
  TalentCfg: ['TalentPiece'],
  TeamMemberCfg: ['CostItem'],
};
/** Task events that count money. */
const PAYMENTS = [46, 60];
const SummonPool = { cards: 1, heroes: 2, talents: 4 } as const;

/** The numbers at one place between the ":" of a cell's entries. */
function idsIn(cell: number | string | undefined, place = 0): number[] {
  return `${cell ?? ''}`
    .split(';')
    .map(entry => Number(entry.split(':')[place]))
    .filter(Boolean);
}

function* cellsOf(tables: TableBodies, columns: Columns): Generator<[place: string, ids: number[]]> {
  for (const [table, names] of Object.entries(columns)) {
    for (const row of tables[table as TableName] as AnyRow[]) {
      for (const name of names) yield [`${table} ${row['Id']} ${name}`, idsIn(row[name])];
    }
  }
}

/** Ways to turn one item into others. A price of 0 asks for nothing. */
function exchanges(tables: TableBodies): [price: number, goods: number[]][] {
  const dropOf = (id: number | string) => idsIn(tables.DropCfg.find(({ Id }) => Id === Number(id))?.Drop1, 1);
  const piecesOf = (id: number) =>
    idsIn([...tables.CardCfg, ...tables.HeroCfg].find(({ Id }) => Id === id)?.CardPiece ?? id);
  const drawn = (odds: { HeroShow: string }[]) => odds.flatMap(({ HeroShow }) => idsIn(HeroShow)).flatMap(piecesOf);
  const ticketOf = (pool: number) => idsIn(tables.SummonCfg.find(({ PoolId }) => PoolId === pool)?.Cost)[0]!;
  const way = (price: number, goods: number[]): [number, number[]] => [price, goods];
  return [
    ...tables.LevelCfg.map(({ HangingBox }) => way(0, dropOf(HangingBox))),
    ...tables.ShopGoodsCfg.map(({ PayForType, GoodsItem }) => way(PayForType, idsIn(GoodsItem))),
    ...tables.ActivityExchangeCfg.map(({ NeedItem, RewardItem }) => way(idsIn(NeedItem)[0]!, idsIn(RewardItem))),
    ...tables.ItemCfg.map(({ Id, DropId, ComposeItem, Costitem, Objective }) =>
      way(Id, [...(DropId ? dropOf(DropId) : []), ...idsIn(ComposeItem), ...(Costitem ? [Objective] : [])]),
    ),
    way(ticketOf(SummonPool.cards), drawn(tables.CardProCfg)),
    way(ticketOf(SummonPool.heroes), drawn(tables.HeroProCfg)),
    way(
      ticketOf(SummonPool.talents),
      tables.TalentCfg.map(({ TalentPiece }) => TalentPiece),
    ),
  ];
}

/** All items that a player can come by without paying. */
function freeItems(tables: TableBodies): Set<number> {
  const tasks = tables.TaskCfg.filter(({ TaskCondition }) => !PAYMENTS.includes(idsIn(TaskCondition)[0]!));
  const free = new Set([
    0,
    ...givenByRules,
    ...[...cellsOf(tables, rewards)].flatMap(([, ids]) => ids),
    ...tasks.flatMap(({ Reward }) => idsIn(Reward)),
  ]);
  const ways = exchanges(tables);
  // A set's loop also visits what is added on the way.
  for (const item of free) for (const [price, goods] of ways) if (price === item) for (const id of goods) free.add(id);
  return free;
}

/** Every item that a price asks for can be earned. */
export function checkSources(tables: TableBodies, report: Report): void {
  const free = freeItems(tables);
  const asked: [place: string, ids: number[]][] = [
    ...cellsOf(tables, prices),
    ...globalsNamed(tables, /Price(s|Item)?$/).map(({ Id, Value }): [string, number[]] => [
      `GlobalCfg ${Id}`,
      idsIn(Value),
    ]),
    ...tables.MountCfg.filter(({ UnlockType }) => UnlockType.startsWith('1:')).map(
      ({ Id, UnlockType }): [string, number[]] => [`MountCfg ${Id} UnlockType`, idsIn(UnlockType, 1)],
    ),
  ];
  for (const [place, ids] of asked) {
    for (const id of ids.filter(id => !free.has(id))) {
      report(place, `asks for item ${id}, which a player who does not pay cannot get`);
      // Once is enough.
      free.add(id);
    }
  }
}
