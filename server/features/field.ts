import { EGlobalId, EItemId, ELootDropMonsterType, EUnlockId } from '../../src/core/Enums';
import { isEquipId } from '../../src/data/access/equipId';
import { CMD, serverproto } from '../../src/net/schema';
import { drawBy, pick, randomInt } from '../game/chance';
import { happen } from '../game/events';
import type { Feature } from '../game/Feature';
import { refuse, request } from '../game/requests';
import { numberGroups } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { currentLevel } from './chapters';
import { chestOf, chestRecord, MAX_BOSS_KEYS, showChest } from './chest';
import { growth } from './growth';
import { type Amount, counts, give, pay } from './items';
import { drawPiece, makePiece, type Piece, piecesOf } from './pieces';
import { isUnlocked } from './unlocks';

const { ErrorCode, TaskEvent } = serverproto;

/** Stones that a common monster takes for each chest; a summoned boss takes more. */
const MOST_STONES = 3;
const MEAN_STONES = 2;
const BOSS_STONES = 10;
/** Pieces that a boss leaves behind besides the better ones. */
const BOSS_PIECES = 6;
/** How often it leaves a piece of its suit after the first time, and how many of each other item. */
const SUIT_CHANCE = 0.2;
const BOSS_ITEMS = 10;
/** How often a chest holds one of the anvil's extra items as well: seldom, for each find opens a popup over the game. */
const EXTRA_CHANCE = 0.02;
/** How many of each item make a find, so that all are worth the popup and none makes the shops look foolish. */
const extraCounts: Record<number, number> = {
  [EItemId.spar]: 20,
  [EItemId.ticket]: 1,
  [EItemId.runeCard]: 1,
  [EItemId.petexp]: 500,
  [EItemId.partnerToken]: 4,
};

/**
 * Players who can open several chests choose how many for each monster. So all monsters take the same then: otherwise
 * players would open many at the cheap ones only, and gain more gold than the stones cost.
 */
function stonesOfNext(turn: Turn): number {
  // The first guide allows one tap and then waits for the chest.
  if (chestOf(turn.role).lastMonster === 0) return 1;
  return mostChests(turn) > 1 ? MEAN_STONES : randomInt(turn.game.random, 1, MOST_STONES);
}

/** Puts the next monster on the field: one of those that guard the levels of the role's chapter. */
function nextMonster(turn: Turn): void {
  const { tables, random } = turn.game;
  const chest = chestOf(turn.role);
  const chapter = currentLevel(turn)?.Chapter;
  const guards = tables.rows('LevelCfg').filter(level => level.Chapter === chapter && !level.ChapReward);
  const configId = pick(random, guards)?.NpcID;
  // Without levels there is nothing to fight.
  if (!configId) return;
  const cost = stonesOfNext(turn);
  chest.npc = { id: ++chest.lastMonster, configId, cost };
  showChest(turn);
}

/** A piece out of a chest, by the odds of the anvil. */
function openChest(turn: Turn): Piece {
  const row = turn.game.tables.levelRow('ChestLvCfg', chestOf(turn.role).level);
  const [, , pack = 0] = drawBy(turn.game.random, numberGroups(row.EquipDrop), ([, weight = 0]) => weight) ?? [];
  return drawPiece(turn, pack);
}

/** The better pieces that a summoned boss leaves behind, each with its chance in percent. */
function bossDrops(turn: Turn): Piece[] {
  const row = turn.game.tables.levelRow('ChestLvCfg', chestOf(turn.role).level);
  return numberGroups(row.BOSSExtraDrop).flatMap(([, chance = 0, pack = 0]) =>
    turn.game.random() * 100 < chance ? [drawPiece(turn, pack)] : [],
  );
}

/** Chests that one defeat may open at the anvil's level. */
function mostChests({ game, role }: Turn): number {
  const { level } = chestOf(role);
  return Math.max(1, ...game.tables.rows('ChestLvCfg').map(({ Id, AutoRate }) => (Id <= level ? AutoRate : 0)));
}

/** Stones that are spent bring the next key for a boss nearer. */
function gainBossKeys(turn: Turn, stones: number): void {
  const chest = chestOf(turn.role);
  const perKey = turn.game.tables.globalNumber(EGlobalId.expPerBossKey);
  if (chest.bossKey < MAX_BOSS_KEYS) chest.bossKeyExp += stones;
  while (chest.bossKeyExp >= perKey && chest.bossKey < MAX_BOSS_KEYS) {
    chest.bossKeyExp -= perKey;
    chest.bossKey++;
  }
  showChest(turn);
}

/** What falls besides the equipment. */
function extras(turn: Turn, chests: number) {
  const { tables, random } = turn.game;
  const { level } = chestOf(turn.role);
  const items = tables
    .rows('ChestLvCfg')
    .flatMap(({ Id, ExtraItem }) => (Id <= level && Number(ExtraItem) ? [Number(ExtraItem)] : []));
  const found = new Map<number, number>();
  for (let i = 0; i < chests && items.length; i++) {
    if (random() >= EXTRA_CHANCE) continue;
    const item = pick(random, items)!;
    found.set(item, (found.get(item) ?? 0) + (extraCounts[item] ?? 1));
  }
  return give(
    turn,
    [...found].map(([key, value]) => ({ key, value })),
  );
}

/** What a summoned boss leaves behind besides the pieces of its chest. Pieces join `equip`, and items are given. */
function bossLoot(turn: Turn, summon: number, equip: Piece[]): Amount[] {
  const { role, game } = turn;
  const { beaten } = chestOf(role);
  equip.push(...bossDrops(turn));
  const isFirst = !beaten.includes(summon);
  if (isFirst) beaten.push(summon);
  const shown = numberGroups(game.tables.row('ChallengebossCfg', summon)?.ShowReward ?? '');
  const pieces = shown.flatMap(([id = 0]) => (isEquipId(id) ? [id] : []));
  // The first victory is sure to bring a piece of the boss's suit.
  if (pieces.length && (isFirst || game.random() < SUIT_CHANCE)) {
    equip.push(makePiece(turn, pick(game.random, pieces)!, growth(role).level));
  }
  const others = shown.filter(([id = 0]) => !isEquipId(id));
  return give(
    turn,
    others.map(([key = 0, value = BOSS_ITEMS]) => ({ key, value })),
  );
}

function defeat(turn: Turn, style: number, wanted: number) {
  const { role } = turn;
  const chest = chestOf(role);
  const { fallen } = piecesOf(role);
  const { boss } = chest;
  // The common monster is out of reach behind a summoned boss.
  const monster = boss ?? chest.npc ?? refuse();
  if (style !== (boss ? ELootDropMonsterType.BOSS : ELootDropMonsterType.NORMAL)) refuse();
  // The next fight begins when the field is clear, so this monster has been paid for already.
  if (fallen.length) refuse();
  const chests = boss ? 1 : wanted;
  if (chests < 1 || chests > mostChests(turn)) refuse();
  const stones = Math.max(1, monster.cost) * chests;
  pay(turn, [{ key: EItemId.stamina, value: stones }]);
  gainBossKeys(turn, stones);
  const equip = Array.from({ length: boss ? BOSS_PIECES : chests }, () => openChest(turn));
  happen(turn, TaskEvent.Open_Chest_Count, chests);
  happen(turn, TaskEvent.Open_Chest_Count_No_Acc, chests);
  let item: Amount[] = [];
  if (boss) {
    chest.boss = undefined;
    happen(turn, TaskEvent.Kill_Chest_Boss);
    item = bossLoot(turn, boss.summon, equip);
  } else {
    nextMonster(turn);
  }
  fallen.push(...equip);
  showChest(turn);
  return { chestKey: counts(role)[EItemId.stamina] ?? 0, equip, extraReward: extras(turn, chests), item };
}

/** Summoned bosses come one after the other, each from a level on. */
function summonBoss(turn: Turn, id: number): void {
  const { role, game } = turn;
  const chest = chestOf(role);
  const row = game.tables.row('ChallengebossCfg', id) ?? refuse();
  if (!isUnlocked(role, EUnlockId.bossSummon) || chest.boss || piecesOf(role).fallen.length) refuse();
  if (chest.bossKey < 1) refuse(ErrorCode.ERROR_RES_NOT_ENOUGH);
  if (row.PreBossID && !chest.beaten.includes(row.PreBossID)) refuse(ErrorCode.ERROR_BOSS_PRE_BOSS_CHALLENGE);
  const [[, level = 0] = []] = numberGroups(row.UnlockCond);
  if (growth(role).level < level) refuse(ErrorCode.ERROR_ROLE_LEVEL_NOT_ENOUGH);
  chest.bossKey--;
  chest.boss = { id: ++chest.lastMonster, configId: row.BOSSID, cost: BOSS_STONES, summon: id };
}

/** The idle fight on the field, and the chests that it opens. */
export const field: Feature = {
  requests: [
    request(CMD.CS_OPEN_CHEST_REQ, CMD.SC_OPEN_CHEST_ACK, (turn, { style, count: chests }) =>
      defeat(turn, style, chests),
    ),

    request(CMD.CS_CHEST_SUM_MONSTER_REQ, CMD.SC_CHEST_SUM_MONSTER_ACK, (turn, { style, configId }) => {
      if (style === ELootDropMonsterType.BOSS) summonBoss(turn, configId);
      else if (!chestOf(turn.role).npc) nextMonster(turn);
      showChest(turn);
      return undefined;
    }),
  ],

  commands: { addboexp: (turn, [stones = 0]) => gainBossKeys(turn, stones) },

  startup: turn => ({ roleChest: chestRecord(turn) }),

  shows: { [EItemId.stamina]: showChest, [EItemId.luckyCoin]: showChest },

  settle(turn) {
    const chest = chestOf(turn.role);
    if (!chest.npc) nextMonster(turn);
  },
};
