import type { LogicActorBase, LogicPet } from './actors';
import type { BattleContext } from './context';
import { E_ACTION_TYPE } from './definitions';
import type {
  JsonAction,
  JsonActor,
  JsonBattle,
  JsonBattleContext,
  JsonBattleResult,
  JsonFuncResult,
  JsonPet,
  JsonRound,
} from './json';
import { recordedResults } from './json';
import { FuncResult_Hurt, type SkillFuncResultBase } from './results';

/** Turns the sides of a battle into their record form. */
export const Convertor = {
  ToJsonActor({ isSelf, instanceId, id, props, skillCount }: LogicActorBase): JsonActor {
    return {
      isSelf,
      instanceId,
      id,
      props: props.props.map(({ attr, value }) => ({ key: attr, value })),
      skillCount,
    };
  },

  ToJsonPet({ instanceId, petId, id, owner }: LogicPet): JsonPet {
    return { instanceId, petId, id, ownerId: owner.instanceId };
  },

  ToJsonContext(context: BattleContext): JsonBattleContext {
    const { self, target, selfPet, targetPet, selfMountId, targetMountId } = context;
    return {
      selfActor: Convertor.ToJsonActor(self),
      targetActor: Convertor.ToJsonActor(target),
      ...(selfPet && { selfPet: Convertor.ToJsonPet(selfPet) }),
      ...(targetPet && { targetPet: Convertor.ToJsonPet(targetPet) }),
      selfMountId,
      targetMountId,
    };
  },
};

/**
 * Writes the record of one battle while it is simulated. Every result joins the collector; the next action takes what
 * has been collected, and also what follows until the collector is cut anew.
 */
export class BattleRecord {
  readonly battleData: JsonBattle;
  private results: SkillFuncResultBase[] = [];
  private curRound: JsonRound | null = null;
  /** Every action with the collector it was made from. */
  private readonly pending: [JsonAction, SkillFuncResultBase[]][] = [];
  /** Hit points after each recorded hit and heal. */
  private readonly hpLeft = new Map<JsonFuncResult, number>();

  constructor(context: BattleContext) {
    this.battleData = {
      onStartResults: [],
      context: Convertor.ToJsonContext(context),
      rounds: [],
      result: undefined as unknown as JsonBattleResult,
    };
  }

  /** Cuts the collector: what follows belongs to the next entry. */
  createResult(): void {
    this.results = [];
  }

  add(result: SkillFuncResultBase): void {
    this.results.push(result);
  }

  onBattleStart(): void {
    this.battleData.onStartResults = this.take(this.results);
  }

  onRoundStart(): void {
    const round: JsonRound = { actions: [] };
    const results = this.take(this.results);
    this.curRound = results.length > 0 ? { startFuncResults: results, actions: round.actions } : round;
    this.battleData.rounds.push(this.curRound);
    this.onAction(E_ACTION_TYPE.ROUND_START);
  }

  /** @param actor whose turn starts or ends; none for the markers of rounds and half rounds */
  onAction(type: E_ACTION_TYPE, actor?: LogicActorBase): void {
    this.addAction({ actorId: actor?.instanceId, type, resList: null, results: this.take(this.results) });
  }

  onUseSkill(skillId: number, attacker: LogicActorBase, target: LogicActorBase, isCombo: boolean): void {
    this.addAction({
      actorId: attacker.instanceId,
      type: E_ACTION_TYPE.USE_SKILL,
      resList: null,
      results: this.take(this.results),
      skillId,
      targetId: target.instanceId,
      isCombo,
    });
  }

  onBattleEnd(result: JsonBattleResult): void {
    this.battleData.result = result;
    for (const [action, results] of this.pending) {
      if (results.length > 0) action.results.push(...this.take(results));
    }
  }

  /**
   * The hit points left after each hit and heal, in the order in which a replay plays them. A reaction is recorded
   * before the hit that caused it, so adding up the recorded changes would clamp them in the wrong order.
   */
  hitPoints(): number[] {
    const trail: number[] = [];
    for (const entry of recordedResults(this.battleData)) {
      const left = this.hpLeft.get(entry);
      if (left !== undefined) trail.push(left);
    }
    return trail;
  }

  private addAction(action: JsonAction): void {
    this.curRound?.actions.push(action);
    this.pending.push([action, this.results]);
  }

  /** Empties the list into record entries. */
  private take(results: SkillFuncResultBase[]): JsonFuncResult[] {
    if (results.length === 0) return [];
    return results.splice(0).map(result => {
      const entry = result.toJson();
      if (result instanceof FuncResult_Hurt) this.hpLeft.set(entry, result.hpLeft);
      return entry;
    });
  }
}
