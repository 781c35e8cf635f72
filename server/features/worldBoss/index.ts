import { stageAt } from '../../../src/challenge/world_boss/worldBossRules';
import { BASE_ATTR, EGlobalId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import { happen, timesOf } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { fightTickets } from '../../game/fights';
import { daily } from '../../game/renewing';
import { alwaysOpen, refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { guilds } from '../guild';
import { type GuildPlace, guildPlaces } from '../guild/boards';
import { amounts, give, pay, summed } from '../items';
import { players } from '../players';
import { rankPage } from '../rankings';
import {
  addShield,
  announceChange,
  bossRecord,
  bossRow,
  currentLair,
  damageBoard,
  endDay,
  guildBoard,
  strike,
  tellWatchers,
  WATCH_TOPIC,
} from './lair';

const { ErrorCode, TaskEvent } = serverproto;

const DAILY = { battles: 3, encouragements: 1 };
const PAGE_SIZE = 30;
/** Clients renew their watch every ten seconds. */
const WATCH_SECONDS = 15;
/** No battle does more damage than this many times the player's attack. */
const MAX_ATTACKS = 5000;
/** Residents fight on this share of their visits, and do `least` to `most` times their attack in damage. */
const RESIDENT = { eagerness: 0.6, least: 18, most: 36 };

const todayOf = daily('worldBossToday', () => ({ battles: 0, encouragements: 0 }));
const tickets = fightTickets<{ day: number; bossId: number; maxDamage: number }>('worldBoss');

function roleRecord(turn: Turn) {
  const { battles, encouragements } = todayOf(turn);
  return {
    battleCount: battles,
    battleTotal: DAILY.battles,
    shieldCount: encouragements,
    shieldTotal: DAILY.encouragements,
  };
}

const showRole = (turn: Turn) => turn.changed(CMD.SC_ROLE_W_BOSS_CHANGE_NTF, () => ({ roleData: roleRecord(turn) }));

const info = (turn: Turn) => ({ wBoss: bossRecord(turn, currentLair(turn)), roleWBoss: roleRecord(turn) });

const attackOf = (world: World, uid: string) => players.attribute(world, uid, BASE_ATTR.atk);

/** Every stage that the damage has reached pays. */
function stageRewards({ game }: World, bossId: number, damage: number) {
  const stages = game.tables.rows('WBossDmgRewardCfg').filter(({ BossId }) => BossId === bossId);
  return summed(stages.slice(0, stageAt(stages, damage).index + 1).flatMap(({ Reward }) => amounts(Reward)));
}

const guildEntry = ({ guild, rank, score }: GuildPlace) => ({
  rankBase: { rank, score },
  guildBase: guilds.badge(guild),
});

/** The boss of the zone, in turn a dragon and the leader of the guild that hurt it most. */
export const worldBoss: Feature = {
  unlock: EUnlockId.worldBoss,
  requests: [
    alwaysOpen(request(CMD.CS_W_BOSS_INFO_REQ, CMD.SC_W_BOSS_INFO_ACK, info)),

    request(CMD.CS_W_BOSS_WATCH_REQ, CMD.SC_W_BOSS_WATCH_ACK, turn => void turn.watch(WATCH_TOPIC, WATCH_SECONDS)),

    request(CMD.CS_W_BOSS_START_BATTLE_REQ, CMD.SC_W_BOSS_START_BATTLE_ACK, turn => {
      if (todayOf(turn).battles >= DAILY.battles) refuse(ErrorCode.ERROR_AOI_BOSS_CHALLENGE_NUM_LIMIT);
      const lair = currentLair(turn);
      const maxDamage = attackOf(turn, turn.role.id) * MAX_ATTACKS;
      const battleId = tickets.begin(turn, { day: calendar.day(turn.now), bossId: bossRow(turn, lair).Id, maxDamage });
      return { ...info(turn), battleId };
    }),

    request(CMD.CS_W_BOSS_BATTLE_RESULT_REQ, CMD.SC_W_BOSS_BATTLE_RESULT_ACK, (turn, result) => {
      const { day, bossId, maxDamage } = tickets.end(turn, { id: result.battleId });
      const damage = Number(result.damage);
      if (!(damage >= 0 && damage <= maxDamage)) refuse();
      happen(turn, TaskEvent.World_Boss_Battle);
      happen(turn, TaskEvent.World_Boss_Challenge_Count);
      const reply = { damage, reward: give(turn, stageRewards(turn, bossId, damage)) };
      // A battle that outlasted the settlement still pays, but does not count for today or hurt the new boss.
      if (day !== calendar.day(turn.now)) return reply;
      // Spent only now. A player who has left the game in the middle of the battle reports it at the next login.
      todayOf(turn).battles++;
      showRole(turn);
      return { ...strike(turn, currentLair(turn), turn.role.id, damage), ...reply };
    }),

    request(CMD.CS_W_BOSS_ADD_SHIELD_REQ, CMD.SC_W_BOSS_ADD_SHIELD_ACK, turn => {
      const lair = currentLair(turn);
      if (guilds.own(turn).id !== lair.guildId || !lair.anger) refuse();
      if (++todayOf(turn).encouragements > DAILY.encouragements) refuse();
      pay(turn, amounts(turn.game.tables.global(EGlobalId.worldBossEncouragementPrice)));
      const { NpcAnger, CheerAnger } = bossRow(turn, lair);
      // Nobody pays for a shield that is full.
      if (!addShield(turn, lair, (NpcAnger * CheerAnger) / 1000)) refuse();
      return {};
    }),

    request(CMD.CS_W_BOSS_DAMAGE_RANK_REQ, CMD.SC_W_BOSS_DAMAGE_RANK_ACK, (turn, { page }) => {
      const { total, rank, self } = rankPage(turn, damageBoard, page, PAGE_SIZE);
      const entry = ({ briefInfo, ...rankBase }: typeof self) => ({ rankBase, playerBInfo: briefInfo });
      return { total, rank: rank.map(entry), self: entry(self) };
    }),

    request(CMD.CS_W_BOSS_GUILD_RANK_REQ, CMD.SC_W_BOSS_GUILD_RANK_ACK, (turn, { page }) => {
      if (page < 1) refuse();
      const places = guildPlaces(turn, guildBoard);
      const ownId = guilds.of(turn, turn.role.id)?.id;
      const own = places.find(({ guild }) => guild.id === ownId);
      const rank = places.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).map(guildEntry);
      return { total: places.length, rank, self: own && guildEntry(own) };
    }),
  ],

  commands: {
    // The sender's guild defends from now on.
    bossguild(turn) {
      announceChange(turn, Object.assign(currentLair(turn), { guildId: guilds.own(turn).id, daysHeld: 0 }));
    },
    // Sets the anger, in percent.
    bossanger(turn, [percent = 0]) {
      const lair = currentLair(turn);
      lair.anger = Math.floor((bossRow(turn, lair).NpcAnger * Math.min(100, percent)) / 100);
      announceChange(turn, lair);
    },
  },

  // Over the whole life: the day's battles, once used up, must not hold up the main line.
  measures: { [TaskEvent.World_Boss_Battle]: role => timesOf(role, TaskEvent.World_Boss_Battle) },

  newDay: showRole,

  live(world, { uid }) {
    const { random } = world.game;
    if (random() >= RESIDENT.eagerness) return;
    const attacks = RESIDENT.least + random() * (RESIDENT.most - RESIDENT.least);
    strike(world, currentLair(world), uid, Math.round(attackOf(world, uid) * attacks));
  },

  jobs: {
    worldBossChanged: { run: tellWatchers },
    worldBossDayEnds: { at: { hour: 5 }, run: endDay },
  },
};
