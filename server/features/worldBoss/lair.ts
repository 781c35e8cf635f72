import { CMD, type Properties, type serverproto } from '../../../src/net/schema';
import { calendar, SECOND } from '../../game/calendar';
import { shared } from '../../game/shared';
import type { World } from '../../game/World';
import { type Guild, guilds } from '../guild';
import { guildPlaces, mailMembers } from '../guild/boards';
import { listOf } from '../items';
import { players } from '../players';
import { ranking, settleRanks } from '../rankings';

export const WATCH_TOPIC = 'worldBoss';
const Mail = { damage: 7, conquered: 8, defended: 9 } as const;
const guildRewards = {
  conquered: listOf({ spar: 100, petrune: 100, petexp: 1000 }),
  defended: listOf({ spar: 60, petrune: 60, petexp: 600 }),
};
/** After this many days of one guild the dragon returns. */
const MAX_DAYS_HELD = 3;
/** The share of a defender's damage that becomes shield. */
const SHIELD_SHARE = 0.5;
/** Every notice makes its watchers read the boss again, so changes are gathered for this long. */
const NOTICE_DELAY = 3 * SECOND;

/** The zone's boss of one day. */
export interface Lair {
  /** The place of the boss in `WBossCfg`, from 0. */
  level: number;
  /** Below 0 until somebody looks at it: it is full then. */
  anger: number;
  shield: number;
  /** The guild that defends; empty for the dragon. */
  guildId: string;
  daysHeld: number;
  /** When the watchers hear of the latest changes. */
  noticeAt: number;
}

const FULL = -1;

const lairs = shared<Lair>('worldBoss', () => ({
  level: 0,
  anger: FULL,
  shield: 0,
  guildId: '',
  daysHeld: 0,
  noticeAt: 0,
}));

export const damageBoard = ranking('worldBoss');
export const guildBoard = ranking('worldBossGuilds');

export const bossRow = ({ game }: World, { level }: Lair) => game.tables.rows('WBossCfg')[level]!;

/** Nothing for the dragon, who also stands in for a guild that was dissolved. */
function defenderOf(world: World, { guildId }: Lair): Guild | undefined {
  return guildId ? guilds.byId(world, guildId) : undefined;
}

/**
 * At five o'clock, pays the day's rewards and decides who defends next. A boss that fell returns stronger; one that
 * held out, weaker.
 */
export function endDay(world: World): void {
  const { tables } = world.game;
  const lair = currentLair(world);
  const { Id } = bossRow(world, lair);
  const bands = tables.rows('WBossDmgRankCfg').filter(({ BossId }) => BossId === Id);
  settleRanks(world, damageBoard, bands, Mail.damage);

  const defender = defenderOf(world, lair);
  const fell = lair.anger === 0;
  if (defender && !fell) {
    mailMembers(world, defender, { template: Mail.defended, items: guildRewards.defended });
    if (++lair.daysHeld >= MAX_DAYS_HELD) lair.guildId = '';
  } else {
    const next = guildPlaces(world, guildBoard).find(({ guild }) => guild.id !== lair.guildId)?.guild;
    if (next) mailMembers(world, next, { template: Mail.conquered, items: guildRewards.conquered });
    Object.assign(lair, { guildId: next?.id ?? '', daysHeld: 0 });
  }
  lair.level = Math.max(0, Math.min(tables.rows('WBossCfg').length - 1, lair.level + (fell ? 1 : -1)));
  Object.assign(lair, { anger: FULL, shield: 0 });
  damageBoard.clear(world);
  guildBoard.clear(world);
  tellWatchers(world);
}

export function currentLair(world: World): Lair {
  const lair = lairs.edit(world);
  if (lair.anger === FULL) lair.anger = bossRow(world, lair).NpcAnger;
  return lair;
}

export function bossRecord(world: World, lair: Lair): Properties<serverproto.WorldBossData> {
  const { Id, NpcAnger } = bossRow(world, lair);
  const rewardTime = calendar.nextDay(world.now);
  const boss = { bossId: Id, initHp: NpcAnger, curHp: lair.anger, curShield: lair.shield, rewardTime };
  const guild = defenderOf(world, lair);
  if (!guild) return boss;
  const leader = guilds.leaderOf(guild);
  const { nickName, curMountId } = players.brief(world, leader);
  const { heroId, battlePet, card } = players.fight(world, leader);
  return {
    ...boss,
    guildBase: guilds.badge(guild),
    guildPre: { nickName, heroId, curMount: curMountId, curPet: battlePet, curCard: card },
  };
}

export function tellWatchers(world: World): void {
  const lair = currentLair(world);
  world.tellWatchers(WATCH_TOPIC, CMD.SC_W_BOSS_CHANGE_NTF, () => ({ wBoss: bossRecord(world, lair) }));
}

export function announceChange(world: World, lair: Lair): void {
  if (lair.noticeAt > world.now || !world.onlineRoles().length) return;
  lair.noticeAt = world.now + NOTICE_DELAY;
  world.schedule('worldBossChanged', '', lair.noticeAt);
}

/** The shield is never larger than the full anger. Gives what was added. */
export function addShield(world: World, lair: Lair, amount: number): number {
  const added = Math.min(Math.floor(amount), bossRow(world, lair).NpcAnger - lair.shield);
  lair.shield += added;
  announceChange(world, lair);
  return added;
}

/** Shield first, then anger. Gives what was taken. */
function hurt(world: World, lair: Lair, damage: number): number {
  const ofShield = Math.min(damage, lair.shield);
  const ofAnger = Math.min(damage - ofShield, lair.anger);
  lair.shield -= ofShield;
  lair.anger -= ofAnger;
  announceChange(world, lair);
  return ofShield + ofAnger;
}

/** Counts a battle of a role or resident. A boss without anger still ranks damage, but gives guilds nothing. */
export function strike(world: World, lair: Lair, uid: string, damage: number): { shield: number; score: number } {
  if (damage) damageBoard.add(world, uid, damage);
  if (!lair.anger) return { shield: 0, score: 0 };
  const guild = guilds.of(world, uid);
  const defends = guild?.id === lair.guildId;
  const change = defends ? addShield(world, lair, damage * SHIELD_SHARE) : hurt(world, lair, damage);
  if (guild && change) guildBoard.add(world, guild.id, change);
  return { shield: defends ? change : 0 - change, score: guild ? change : 0 };
}
