import { EItemId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { part } from '../game/Role';
import { refuse } from '../game/requests';
import { numberGroups, type Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { showBase } from './base';

export interface Growth {
  level: number;
  /** Gathered inside the current level. */
  exp: number;
  jobId: number;
  jobStage: number;
}

export const growth = part<Growth>('growth', () => ({ level: 1, exp: 0, jobId: 1, jobStage: 1 }));

const { TaskEvent } = serverproto;
const { BaseMaxHp, BaseAtk, BaseDef, BaseAgi } = serverproto.Attr;

/** The row of a job stage. */
export function stageRow(tables: Tables, stage: number) {
  return tables.rows('TransferCfg').find(({ TransferStage }) => TransferStage === stage);
}

/** Ids of the tasks that lead to the next job stage. */
export function stageTasks(tables: Tables, stage: number): number[] {
  const ids = numberGroups(stageRow(tables, stage)?.TaskList ?? '').flat();
  return ids.filter(id => tables.row('TaskCfg', id));
}

/**
 * Experience raises the level up to the cap of the job stage. What comes in at the cap is kept
 * and counts once the next stage is reached.
 */
export function gainExperience(turn: Turn, count: number): void {
  const { tables } = turn.game;
  const state = growth(turn.role);
  const before = state.level;
  const cap = stageRow(tables, state.jobStage)?.LvMax || Number.POSITIVE_INFINITY;
  state.exp += count;
  while (state.level < cap && tables.row('RoleLvCfg', state.level + 1)) {
    const needed = tables.row('RoleLvCfg', state.level)!.Exp;
    if (state.exp < needed) break;
    state.exp -= needed;
    state.level++;
  }
  showBase(turn);
  if (state.level > before) turn.tell(CMD.SC_BASE_LEVEL_UP_NTF, { newLevel: state.level, oldLevel: before });
}

/** Level, experience and job. */
export const growing: Feature = {
  commands: {
    setjs(turn, [stage = 1]) {
      growth(turn.role).jobStage = stageRow(turn.game.tables, stage)?.TransferStage ?? refuse();
      showBase(turn);
    },
  },

  receives: { [EItemId.exp]: gainExperience },

  measures: {
    [TaskEvent.Base_Level]: role => growth(role).level,
    [TaskEvent.Level_Stage]: role => growth(role).jobStage,
  },

  base: ({ role, game }) => {
    const { level, exp, jobId, jobStage } = growth(role);
    return { baseLevel: level, baseExp: exp, jobId, jobStage, jobTask: stageTasks(game.tables, jobStage) };
  },

  *attributes(role, tables) {
    const { level, jobStage } = growth(role);
    for (const row of [tables.levelRow('RoleLvCfg', level), stageRow(tables, jobStage)]) {
      if (!row) continue;
      yield [BaseMaxHp, row.baseMaxHp];
      yield [BaseAtk, row.baseAtk];
      yield [BaseDef, row.baseDef];
      yield [BaseAgi, row.baseAgi];
    }
  },
};
