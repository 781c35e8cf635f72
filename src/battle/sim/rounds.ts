import { BASE_ATTR } from '../../core/Enums';
import type { LogicActor, LogicActorBase } from './actors';
import type { BattleContext } from './context';
import {
  E_ACTION_TYPE as ACTION,
  E_PASSIVE_TRIGGER_EVENT as EVENT,
  E_BUF_COUNTER_TYPE as KIND,
  MAX_ROUNDS,
} from './definitions';
import { JsonBattleResult } from './json';
import { FuncResult_Revive } from './results';

/** The turns of the pets or of the heroes within a round: of one actor for each side at most. */
class BattleRound {
  constructor(
    private readonly context: BattleContext,
    private readonly actors: LogicActorBase[],
  ) {}

  /** The faster side acts first; equals keep the order they had in the round before. */
  start(): void {
    const { actors } = this;
    if (actors.length === 0) {
      this.context.log?.('error no actors');
      return;
    }
    const [first, second] = actors;
    if (second && second.getPropVal(BASE_ATTR.agi) > first!.getPropVal(BASE_ATTR.agi)) actors.reverse();
    for (const actor of actors) {
      if (actor.isAlive() && actor.canAct()) this.turnStart(actor);
      this.turnEnd(actor);
      for (const other of actors) if (!other.isAlive()) return;
    }
  }

  private turnStart(actor: LogicActorBase): void {
    const { record, events } = this.context;
    record?.createResult();
    events.dispatch(KIND.ON_ACTOR_START, actor);
    record?.onAction(ACTION.ACTOR_START, actor);
    if (actor.isAlive() && !actor.isStun) actor.start();
  }

  private turnEnd(actor: LogicActorBase): void {
    const { record } = this.context;
    record?.createResult();
    actor.onActionOver();
    this.context.callPets(actor);
    record?.onAction(ACTION.ACTOR_END, actor);
  }
}

/** Runs a battle from its first to its last round. The order of its steps decides the layout of the record. */
export class BattleRoundMgr {
  private readonly heroes: [LogicActor, LogicActor];
  private readonly petRound: BattleRound;
  private readonly actorRound: BattleRound;

  constructor(private readonly context: BattleContext) {
    const { self, target, selfPet, targetPet } = context;
    this.heroes = [self, target];
    this.petRound = new BattleRound(
      context,
      [selfPet, targetPet].filter(pet => pet !== null),
    );
    this.actorRound = new BattleRound(context, [self, target]);
  }

  start(): JsonBattleResult {
    const { context } = this;
    while (context.roundId < MAX_ROUNDS) {
      context.roundId++;
      context.log?.(`回合开始${context.roundId}`, 0);
      if (!this.round()) return this.endBattle(false);
      context.record?.createResult();
      context.record?.onAction(ACTION.ROUND_END);
      context.events.dispatch(KIND.ON_ROUND_END);
    }
    return this.endBattle(true);
  }

  /** False when the battle is decided. */
  private round(): boolean {
    const { context, heroes } = this;
    const { record, events } = context;
    record?.createResult();
    for (const hero of heroes) {
      if (!hero.isAlive() && hero.canRevive()) new FuncResult_Revive(hero).apply();
    }
    context.passives.dispatch(EVENT.ON_ROUND_START);
    record?.onRoundStart();
    events.dispatch(KIND.ON_ROUND_START);
    if (this.bothAlive()) this.pets();
    if (this.bothAlive()) this.actors();
    return heroes.every(hero => hero.isAlive() || hero.canRevive());
  }

  private pets(): void {
    const { record } = this.context;
    record?.createResult();
    record?.onAction(ACTION.PET_ROUND_START);
    record?.createResult();
    this.petRound.start();
    record?.onAction(ACTION.PET_ROUND_END);
  }

  private actors(): void {
    const { context } = this;
    const { record } = context;
    context.log?.('角色回合开始', 0);
    record?.createResult();
    context.events.dispatch(KIND.ON_ACTOR_ROUND_START);
    record?.onAction(ACTION.ACTOR_ROUND_START);
    this.actorRound.start();
    record?.createResult();
    record?.onAction(ACTION.ACTOR_ROUND_END);
  }

  private bothAlive(): boolean {
    return this.heroes.every(hero => hero.isAlive());
  }

  /** @param forced the rounds are over, which is a loss */
  private endBattle(forced: boolean): JsonBattleResult {
    const { context, heroes } = this;
    const result = new JsonBattleResult(!forced && context.self.isAlive());
    context.log?.(`战斗结束 胜利=${result.win}`, 0);
    for (const hero of heroes) {
      const hp = hero.getPropVal(BASE_ATTR.hp);
      result.setResultHp(hero.isSelf, hp);
      context.log?.(`debug 血量 hp:${hp}/${hero.getPropVal(BASE_ATTR.maxHp)}`);
    }
    context.record?.onBattleEnd(result);
    return result;
  }
}
