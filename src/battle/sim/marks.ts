import type { LogicActorBase } from './actors';
import { SkillFuncFactory } from './factory';
import type { SkillFunction } from './functions';

/**
 * How deep functions may run inside one another, and how many may follow from one cause. Skills that answer each
 * other without end are cut there.
 */
const MAX_DEPTH = 16;
const MAX_REACTIONS = 256;

/** Counters that functions put on an actor. They act only inside the simulation. */
export class SkillMark {
  /** Counts by mark id, always above 0. */
  private readonly marks = new Map<number, number>();

  hasMark(markId: number): boolean {
    return this.marks.has(markId);
  }

  getMark(markId: number): number {
    return this.marks.get(markId) ?? 0;
  }

  addMark(markId: number, amount: number): void {
    this.marks.set(markId, this.getMark(markId) + amount);
  }

  removeMark(markId: number, amount: number): void {
    const left = this.getMark(markId) - amount;
    if (left > 0) this.marks.set(markId, left);
    else this.marks.delete(markId);
  }
}

/**
 * Runs a function, or those that its row maps to a mark when the mark's holder carries it. The replacements keep
 * none of the function's settings.
 */
export function processMark(func: SkillFunction, user: LogicActorBase): void {
  const { context } = user;
  if (context.depth >= MAX_DEPTH || context.reactions >= MAX_REACTIONS) {
    context.tables.report(`FunctionCfg ${func.rowConfig.Id}: skills answer each other without end, cut`);
    return;
  }
  context.depth++;
  context.reactions++;
  const replacements = mappedFunctions(func, user);
  if (replacements) {
    for (const id of replacements) {
      const row = context.tables.func(id);
      const replacement = row && SkillFuncFactory.Get(row, user);
      if (!replacement?.canTrigger()) continue;
      replacement.from = user;
      context.log?.(`印记生效，执行Function:${id}`);
      processMark(replacement, user);
    }
  } else {
    func.exec();
  }
  if (--context.depth === 0) context.reactions = 0;
}

function mappedFunctions(func: SkillFunction, user: LogicActorBase): number[] | undefined {
  const mapping = func.rowConfig.markMapping;
  if (!mapping) return undefined;
  const holder = mapping.targetIsSelf ? user.hero : user.opponent;
  const count = holder.getMark(mapping.markId);
  return count > 0 ? mapping.marks.get(Math.min(mapping.level, count)) : undefined;
}
