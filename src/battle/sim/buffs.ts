import type { LogicActorBase } from './actors';
import { E_BUF_COUNTER_TYPE as KIND } from './definitions';
import type { CountListener } from './events';
import { SkillFuncFactory } from './factory';
import type { SkillFunction } from './functions';
import { processMark } from './marks';
import { FuncResult_RemoveBuf } from './results';
import type { BuffRow } from './rows';

/** A bundle of functions put on one actor for a number of battle events. */
export class Buf implements CountListener {
  listening = false;
  private registered = false;
  /** Counting events since the buff was added or last re-stacked. */
  private curRound = 0;
  private readonly skillFuncs: SkillFunction[] = [];

  /**
   * @param fromActor credited with everything the buff does
   * @param stake number of stacks, at first not limited by `MaxNum`
   */
  constructor(
    readonly actor: LogicActorBase,
    readonly fromActor: LogicActorBase | undefined,
    readonly row: BuffRow,
    private stake = 1,
  ) {
    // A function that fails its roll here is absent for the buff's whole life.
    for (const funcRow of row.functions) {
      const func = SkillFuncFactory.Get(funcRow, actor, null, true);
      if (!func) continue;
      func.from = fromActor;
      this.skillFuncs.push(func);
    }
    actor.context.log?.(`添加buf: ${row.Name}  回合=${row.Turns}`);
  }

  get id(): number {
    return this.row.Id;
  }

  apply(): void {
    if (this.row.effectType === KIND.ON_ADD) this.onEffect();
    if (this.registered) return;
    this.registered = true;
    this.listening = true;
    const { effectType, clearType } = this.row;
    const { events } = this.actor.context;
    if (effectType !== KIND.ON_ADD) events.listen(effectType, this);
    if (clearType !== effectType && clearType !== KIND.ON_ADD) events.listen(clearType, this);
  }

  /** Adds or takes stacks and starts the duration again. False when no stack is left. */
  upgrade(stacks: number): boolean {
    const { row } = this;
    const { log } = this.actor.context;
    this.curRound = 0;
    if (this.stake === row.MaxNum) {
      log?.(`buf: ${row.Name} 层数MAX=${row.MaxNum}`);
    } else {
      this.stake = Math.min(Math.max(this.stake + stacks, 0), row.MaxNum);
      log?.(`buf: ${row.Name} 层数变化${stacks}  当前层数${this.stake}`);
    }
    this.removeEffect(false);
    if (this.stake <= 0) return false;
    this.apply();
    return true;
  }

  /**
   * Undoes the effects and takes the buff out of its holder's list. A buff that was dispersed before has left the list
   * already: it touches nothing that a fresh buff of the same kind has done since.
   */
  end(): void {
    const { actor, row } = this;
    actor.context.log?.(`buf: ${row.Name}  结束`);
    const dispersed = !actor.bufMgr.bufs.includes(this);
    this.removeEffect(dispersed);
    // The removal hides the buff's icon, which by now may be that of the fresh one.
    if (!dispersed || !actor.bufMgr.findBufById(this.id)) {
      new FuncResult_RemoveBuf(null, actor, this.id, this).apply();
    }
    this.listening = false;
  }

  onCount(kind: KIND, starting?: LogicActorBase): void {
    if (starting && starting !== this.actor) return;
    const { row } = this;
    if (row.clearType === kind) {
      if (row.Turns > 0 && this.curRound >= row.Turns) this.end();
      this.curRound++;
      this.actor.context.log?.(`buf: ${row.Name}  回合=${this.curRound}`);
    }
    // Also when the buff has just ended.
    if (row.effectType === kind) this.onEffect();
  }

  private onEffect(): void {
    const { actor, row } = this;
    actor.context.log?.(`buf${row.Name} 产生效果`);
    for (const func of this.skillFuncs) {
      func.stack = this.stake;
      processMark(func, actor);
    }
    actor.context.log?.(`buf${row.Name} 产生效果,结束`);
  }

  private removeEffect(ownOnly: boolean): void {
    for (const func of this.skillFuncs) func.revert(ownOnly);
  }
}

/** The buffs of one actor, in the order in which they were added. */
export class ActorBufMgr {
  readonly bufs: Buf[] = [];

  constructor(private readonly actor: LogicActorBase) {}

  /** Adds or re-stacks a buff. True when that took its last stack and so ended it. */
  addBuf(buffId: number, fromActor: LogicActorBase | undefined, stacks = 1): boolean {
    const { context } = this.actor;
    const row = context.tables.buff(buffId);
    if (!row) return false;
    const present = this.findBufById(buffId);
    if (present) {
      if (present.upgrade(stacks)) return false;
      this.removeBuf(present);
      return true;
    }
    if (row.Group !== 0 && this.findBufByGroup(row.Group)) {
      context.log?.(`Buf: ${row.Name} 同组不能增加 groupId=${row.Group}`);
      return false;
    }
    const buf = new Buf(this.actor, fromActor, row, stacks);
    buf.apply();
    this.bufs.push(buf);
    return false;
  }

  findBufById(buffId: number): Buf | undefined {
    return this.bufs.find(buf => buf.id === buffId);
  }

  findBufByGroup(group: number): Buf | undefined {
    return this.bufs.findLast(buf => buf.row.Group === group);
  }

  removeBuf(buf: Buf): void {
    buf.end();
  }

  /**
   * Takes the first buff of that id out of the list and does nothing else: its effects stay, and it goes on until its
   * duration ends.
   */
  removeBufById(buffId: number): void {
    const buf = this.findBufById(buffId);
    if (buf) this.takeOut(buf);
  }

  takeOut(buf: Buf): void {
    const index = this.bufs.indexOf(buf);
    if (index >= 0) this.bufs.splice(index, 1);
  }
}
