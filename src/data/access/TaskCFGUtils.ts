import type { Cells } from '../store/cells';
import { getTable, getTableRow } from '../store/lookups';
import { CFGUtils } from './CFGUtils';

export interface TaskCondition {
  /** Task event. */
  type: number;
  need: number;
  option: number;
}

/** The tasks and the chain of main tasks. */
export class TaskCFGUtils {
  /** The first step and then what follows each step in table order; it ends with 0. */
  private static m_sort_MainTaskCfg?: number[];

  static getCFGMainTaskById(id: number): Cells<'MainTaskCfg'> | undefined {
    return getTableRow('MainTaskCfg', id)?.config;
  }

  /** The chain of main tasks, or its part up to and including a step. Read it, don't change it. */
  static getMainTaskIds(id = 0): readonly number[] {
    TaskCFGUtils.m_sort_MainTaskCfg ??= mainChain();
    const chain = TaskCFGUtils.m_sort_MainTaskCfg ?? [];
    return id ? chain.slice(0, chain.indexOf(id) + 1) : chain;
  }

  static getCFGById(id: number): Cells<'TaskCfg'> | undefined {
    return getTableRow('TaskCfg', id)?.config;
  }

  /** "1:5" needs 5; of three numbers the last is the need and the second an option. */
  static getCFGCondition(id: number): TaskCondition | undefined {
    const text = TaskCFGUtils.getCFGById(id)?.TaskCondition;
    const condition = CFGUtils.parseObject(text, { type: 0, option: 0, need: 0 });
    if (!condition?.type) return undefined;
    const { type, option, need } = condition;
    return { type, need: need || option, option };
  }
}

function mainChain(): number[] | undefined {
  const steps = [...(getTable('MainTaskCfg')?.table.values() ?? [])].map(row => row.config);
  return steps[0] && [steps[0].Id, ...steps.map(step => step.FollowTask)];
}
