import { EUnlockId } from '../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import { happen } from '../game/events';
import type { Feature } from '../game/Feature';
import { part, type Role } from '../game/Role';
import { alwaysOpen, refuse, request } from '../game/requests';
import type { Turn } from '../game/Turn';
import { amounts, give } from './items';

const { ErrorCode, TaskEvent } = serverproto;

interface Chapters {
  /** The last level that was passed; 0 for none. */
  levelId: number;
  /** Levels whose chapter reward was claimed. */
  claimed: number[];
  /** The level whose battle has begun. */
  fighting: number;
}

export const chaptersOf = part<Chapters>('chapters', () => ({ levelId: 0, claimed: [], fighting: 0 }));

/** The level to fight next, or the last one when all are passed. */
export function currentLevel({ game, role }: Turn) {
  const levels = game.tables.rows('LevelCfg');
  const { levelId } = chaptersOf(role);
  return levels.find(({ Id }) => Id > levelId) ?? levels.at(-1);
}

function record(role: Role): Properties<serverproto.RoleRiskBattle> {
  const { levelId, claimed } = chaptersOf(role);
  return { levelId, rewardList: claimed };
}

function showChapters(turn: Turn): void {
  turn.changed(CMD.SC_ROLE_RISK_BATTLE_NTF, () => ({ riskBattle: record(turn.role) }));
}

/** The levels of the adventure. The client fights the battle and is believed about its end. */
export const chapters: Feature = {
  unlock: EUnlockId.chapters,

  commands: {
    skiprl(turn, [levelId = 0]) {
      if (!turn.game.tables.row('LevelCfg', levelId)) refuse(ErrorCode.ERROR_BATTLE_LEVEL_DATA_NOT_FOUND);
      chaptersOf(turn.role).levelId = levelId;
      showChapters(turn);
    },
  },

  requests: [
    request(CMD.CS_RISK_BAT_START_REQ, CMD.SC_RISK_BAT_START_ACK, (turn, { levelId }) => {
      const state = chaptersOf(turn.role);
      if (levelId !== currentLevel(turn)?.Id || levelId <= state.levelId) refuse(ErrorCode.ERROR_BATTLE_LEVEL_INVALID);
      state.fighting = levelId;
      happen(turn, TaskEvent.Risk_Battle_Count);
      return undefined;
    }),

    request(CMD.CS_RISK_BAT_LEVEL_REW_REQ, CMD.SC_RISK_BAT_LEVEL_REW_ACK, (turn, { levelId }) => {
      const state = chaptersOf(turn.role);
      if (!levelId || levelId !== state.fighting) refuse(ErrorCode.ERROR_BATTLE_LEVEL_INVALID);
      state.fighting = 0;
      state.levelId = levelId;
      showChapters(turn);
      return { itemList: give(turn, amounts(turn.game.tables.row('LevelCfg', levelId)!.LevelReward)) };
    }),

    request(CMD.CS_RISK_BAT_CHAPT_REW_REQ, CMD.SC_RISK_BAT_CHAPT_REW_ACK, (turn, { levelId }) => {
      const state = chaptersOf(turn.role);
      const reward = turn.game.tables.row('LevelCfg', levelId)?.ChapReward;
      if (!reward || levelId > state.levelId) refuse(ErrorCode.ERROR_BATTLE_LEVEL_INVALID);
      if (state.claimed.includes(levelId)) refuse(ErrorCode.ERROR_TASK_REWARDED);
      state.claimed.push(levelId);
      showChapters(turn);
      return { itemList: give(turn, amounts(reward)) };
    }),

    // A lost battle of any kind. Offers after a defeat are the shop's business.
    alwaysOpen(
      request(CMD.CS_ACTIVITIES_SECOND_CHARGE_OPEN_REQ, CMD.SC_ACTIVITIES_SECOND_CHARGE_OPEN_ACK, turn => {
        chaptersOf(turn.role).fighting = 0;
        return undefined;
      }),
    ),
  ],

  startup: ({ role }) => ({ roleRiskBattle: record(role) }),

  measures: { [TaskEvent.Risk_Battle_Level]: role => chaptersOf(role).levelId },
};
