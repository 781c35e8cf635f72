import { BASE_ATTR, BATTLE_EFFECT } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { BattleMode } from '../BattleMode';
import { E_ACTOR_STATE, E_FUNC_RESULT_TYPE, FuncResult_Hurt, type JsonFuncResult, type LogicActorBase } from '../sim';
import { type ActorView, viewOf } from '../view/ActorView';
import type { Replay } from './Replay';

/** A recorded result, rebuilt for the replay. `change` puts it into effect; `show` is what the player sees of it. */
export abstract class ReplayedResult {
  /** The function whose hit effect and sound are shown. */
  funcId: number | undefined;
  /** It is the blow that is seen; reactions of cards and wounds of former rounds are not. */
  isBlow = false;

  constructor(
    protected readonly replay: Replay,
    readonly entry: JsonFuncResult,
    protected readonly target: LogicActorBase,
  ) {
    this.funcId = entry.funcId;
  }

  protected change(): void {}
  protected async show(): Promise<void> {}

  /** Puts the result into effect without showing it, once. */
  apply(): void {
    if (this.replay.played.has(this.entry)) return;
    this.replay.played.add(this.entry);
    this.change();
  }

  /** Ends when all that belongs to the result has been shown. */
  play(): Promise<void> {
    const { cardPassive, from, isRevert } = this.entry;
    const owner = cardPassive > 0 && !isRevert && this.replay.context.FindPlayer(from ?? 0);
    if (owner) EventMgr.Instance.GameEvent.Dispatch(BATTLE_EFFECT.CARD, cardPassive, owner.isSelf);
    this.apply();
    return this.replay.race(this.show());
  }

  /** A pet shares the attributes and bars of its hero. */
  protected setAttribute(attrId: number, value: number): void {
    const { hero } = this.target;
    if (!this.replay.mayChange(`${hero.instanceId} attribute ${attrId}`, this.entry)) return;
    hero.props.setPropVal(attrId, value);
    viewOf(hero)?.updateHP();
    viewOf(hero)?.updateMP();
  }
}

class StateChange extends ReplayedResult {
  private ended = false;

  protected override change(): void {
    const { entry, target } = this;
    const state = entry.state ?? E_ACTOR_STATE.STUN;
    if (!this.replay.mayChange(`${target.instanceId} state ${state}`, entry)) return;
    this.ended = entry.isRevert && target.states.hasState(state);
    if (entry.isRevert) target.states.deleteState(state);
    else target.states.addState(state);
  }

  protected override async show(): Promise<void> {
    const { entry, target } = this;
    if (!target.isAlive()) return;
    if (this.ended) {
      viewOf(target)?.playIdle();
      await this.replay.after(0.3);
    } else if (!entry.isRevert && target.isStun) {
      await viewOf(target)?.playStun();
    }
  }
}

class Hurt extends ReplayedResult {
  protected override change(): void {
    this.setAttribute(BASE_ATTR.hp, this.replay.hitPoints.get(this.entry) ?? 0);
    if (!this.target.isSelf) BattleMode.manager?.updateBossDamage(this.entry.value ?? 0);
  }

  protected override async show(): Promise<void> {
    const { target } = this;
    const { value = 0, effect = null } = this.entry;
    const view = viewOf(target);
    if (!view) return;
    const look = TableHelper.getTableRow('FunctionCfg', this.funcId)?.config;
    if (value > 0) {
      view.onHeal(value, !this.isBlow);
    } else {
      if (look && !FuncResult_Hurt.isMiss(effect)) void view.showEffect(look.BeHitEffect, look.EffectPoint);
      view.onHit(value, effect, look?.Sound, !this.isBlow);
    }
    const stood = !view.isFallen;
    const reaction = this.react(view, value, effect, look?.FuncParam);
    const fells = stood && view.isFallen;
    if (value < 0 && (fells || (this.isBlow && stood))) {
      view.struckBy(this.isBlow ? viewOf(this.replay.context.FindPlayer(this.entry.from ?? 0)) : undefined, effect);
    }
    await reaction;
  }

  private async react(view: ActorView, value: number, effect: number | null, parameter?: string): Promise<void> {
    const { target } = this;
    // A fighter who is healed from nothing stands up again, with or without a revival in the record.
    if (!target.isAlive()) await view.playDead();
    else if (view.isFallen) await view.playRevive();
    else if (value > 0) return;
    else if (target.isStun) await this.replay.after(0.2);
    else if (!FuncResult_Hurt.isStun(effect) && flinches(parameter)) await view.playHurt(value, effect);
  }
}

/** The fifth of five fields tells whether the one who is hit flinches. */
function flinches(parameter = ''): boolean {
  const fields = String(parameter).split(':');
  return fields.length === 5 && fields[4] === '1';
}

class AttributeChange extends ReplayedResult {
  protected override change(): void {
    const { attrId = 0, value = 0, isRevert } = this.entry;
    if (!isRevert) this.setAttribute(attrId, value);
  }
}

class BuffChange extends ReplayedResult {
  protected override change(): void {
    const { entry, target } = this;
    const { bufId = 0, type, remove, isRevert } = entry;
    if (isRevert || remove || !this.replay.mayChange(`${target.instanceId} buff ${bufId}`, entry)) return;
    if (type === E_FUNC_RESULT_TYPE.BUF_ADD) viewOf(target)?.addBuf(bufId);
    else viewOf(target)?.removeBuf(bufId);
  }
}

class Revival extends ReplayedResult {
  protected override async show(): Promise<void> {
    if (this.target.isAlive()) await viewOf(this.target)?.playRevive();
  }
}

type ResultClass = new (replay: Replay, entry: JsonFuncResult, target: LogicActorBase) => ReplayedResult;

const classes: Partial<Record<E_FUNC_RESULT_TYPE, ResultClass>> = {
  [E_FUNC_RESULT_TYPE.ADD_STATE]: StateChange,
  [E_FUNC_RESULT_TYPE.HURT]: Hurt,
  [E_FUNC_RESULT_TYPE.CHANGE_ATTR_VAL]: AttributeChange,
  [E_FUNC_RESULT_TYPE.BUF_ADD]: BuffChange,
  [E_FUNC_RESULT_TYPE.BUF_REMOVE]: BuffChange,
  [E_FUNC_RESULT_TYPE.REVIVE]: Revival,
};

export const FuncResultFactory = {
  /** Nothing for an entry of a kind that replays do not show. */
  fromJson(replay: Replay, entry: JsonFuncResult): ReplayedResult | undefined {
    const Result = classes[entry.type];
    const target = replay.context.FindPlayer(entry.target);
    return Result && target && new Result(replay, entry, target);
  },
};

/** Plays results one after the other. */
export async function execFuncResults(replay: Replay, entries: readonly JsonFuncResult[] = []): Promise<void> {
  for (const entry of entries) {
    if (replay.over) return;
    await FuncResultFactory.fromJson(replay, entry)?.play();
  }
}
