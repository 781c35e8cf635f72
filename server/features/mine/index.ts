import { EItemId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { refuse, request } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { guilds } from '../guild';
import { type GuildPlace, guildPlaces } from '../guild/boards';
import { give } from '../items';
import { mailUnclaimed } from '../mail';
import { players } from '../players';
import { rankPage } from '../rankings';
import { retireTasks, startTasks } from '../tasks';
import { isUnlocked } from '../unlocks';
import { challengeRequests } from './challenges';
import { creditedMap, currentMap, endDay, holdingOf, timeLeft } from './holdings';
import { ownPosition, positionRecord } from './positions';
import { residentVisit } from './residents';
import { guildBoard, MineMail, mapOf, minerOf, playerBoard, roleRecord, showRole, weekOf } from './state';

const { BattleStorm } = serverproto.TaskType;
const PLACES_SHOWN = 50;
/** The type of log entry that says that somebody has challenged the player. */
const CHALLENGED = 4;

const guildEntry = ({ guild, rank, score }: GuildPlace) => ({ rank, score, guildBase: guilds.badge(guild) });

/** Once a week, and when the mine opens. What was done and not claimed comes by mail. */
function renewTasks(turn: Turn): void {
  if (!isUnlocked(turn.role, EUnlockId.mine) || weekOf(turn).tasksBegun) return;
  weekOf(turn).tasksBegun = true;
  mailUnclaimed(turn, retireTasks(turn, BattleStorm), MineMail.tasks);
  const ids = turn.game.tables.rows('MineWeekTaskCfg').flatMap(({ TaskId }) => numberGroups(TaskId).flat());
  startTasks(turn, BattleStorm, ids);
  showOwnPosition(turn);
}

/** The red points need position and reward time before the map has been opened. */
function showOwnPosition(turn: Turn): void {
  if (!isUnlocked(turn.role, EUnlockId.mine)) return;
  turn.changed(CMD.SC_BATTLE_STORM_DATA_CHANG_NTF, () => ownPosition(turn, mapOf(turn)));
}

/** The storm battlefield: positions that yield points by the minute, with daily and weekly ranks and weekly tasks. */
export const mine: Feature = {
  unlock: EUnlockId.mine,
  requests: [
    ...challengeRequests,

    request(CMD.CS_BATTLE_STORM_PLAYER_INFO_REQ, CMD.SC_BATTLE_STORM_PLAYER_INFO_ACK, turn => {
      const map = creditedMap(turn);
      return {
        playerPosData: turn.game.tables.rows('MineCfg').map(row => positionRecord(turn, map, row)),
        leftTime: timeLeft(turn, map, turn.role.id),
        boxCount: minerOf(turn.role).boxes,
        playerRankRefTime: calendar.nextDay(turn.now),
        guildRankRefTime: calendar.nextWeek(turn.now),
      };
    }),

    request(CMD.CS_BATTLE_STORM_BOX_COUNT_REQ, CMD.SC_BATTLE_STORM_BOX_COUNT_ACK, turn => {
      creditedMap(turn);
      return { count: minerOf(turn.role).boxes };
    }),

    request(CMD.CS_BATTLE_STORM_TIME_REWARD_REQ, CMD.SC_BATTLE_STORM_TIME_REWARD_ACK, turn => {
      creditedMap(turn);
      const miner = minerOf(turn.role);
      const value = miner.boxes || refuse();
      miner.boxes = 0;
      return { rewardList: give(turn, [{ key: EItemId.mineBattleScore, value }]) };
    }),

    request(CMD.CS_BATTLE_STORM_LOG_REQ, CMD.SC_BATTLE_STORM_LOG_ACK, turn => ({
      logList: minerOf(turn.role).log.map(({ uid, won, time }) => ({
        type: CHALLENGED,
        state: won,
        targetInfo: players.brief(turn, uid),
        recordTime: time,
      })),
    })),

    request(CMD.CS_BATTLE_STORM_PLAYER_RANK_REQ, CMD.SC_BATTLE_STORM_PLAYER_RANK_ACK, turn => {
      creditedMap(turn);
      return rankPage(turn, playerBoard, 1, PLACES_SHOWN);
    }),

    request(CMD.CS_BATTLE_STORM_GUILD_RANK_REQ, CMD.SC_BATTLE_STORM_GUILD_RANK_ACK, turn => {
      creditedMap(turn);
      const places = guildPlaces(turn, guildBoard);
      const guild = guilds.of(turn, turn.role.id);
      const own = guild && (places.find(place => place.guild.id === guild.id) ?? { guild, rank: 0, score: 0 });
      return {
        total: places.length,
        rank: places.slice(0, PLACES_SHOWN).map(guildEntry),
        selfGuild: own && guildEntry(own),
      };
    }),
  ],

  commands: {
    // Sets the zone's output of the week, which opens the flag.
    minescore: (turn, [score = 0]) => Object.assign(creditedMap(turn), { totalScore: score }),
  },

  shows: { [EItemId.mineBattleScore]: showRole },
  startup: turn => ({ roleBattleStorm: roleRecord(turn) }),
  afterStartup(turn, connection) {
    if (!isUnlocked(turn.role, EUnlockId.mine)) return;
    connection.push(CMD.SC_BATTLE_STORM_DATA_CHANG_NTF, ownPosition(turn, mapOf(turn)));
    const miner = minerOf(turn.role);
    if (!miner.beatenBy) return;
    connection.push(CMD.SC_BATTLE_STORM_BE_CHALLENGED_NTF, { challengerUid: miner.beatenBy, isChallengerWin: true });
    miner.beatenBy = '';
  },
  settle: renewTasks,
  newDay: showRole,
  live: residentVisit,

  jobs: {
    mineHoldingEnds: {
      run(world, uid) {
        const map = currentMap(world);
        // The flag has given the holder more time.
        if (holdingOf(map, uid)) world.schedule('mineHoldingEnds', uid, world.now + timeLeft(world, map, uid));
      },
    },
    mineDayEnds: {
      at: { hour: 5 },
      run(world) {
        const roles = Object.keys(currentMap(world).timeUsed).filter(uid => !players.isResident(world, uid));
        endDay(world);
        // Only now, as `newDay` may come before this job, when they have none of the new reward time yet.
        for (const uid of roles) showOwnPosition(world.other(uid));
      },
    },
  },
};
