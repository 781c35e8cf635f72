/**
 * The battle record: everything a replay needs to show a finished battle, as plain data.
 * Keys whose value is undefined are absent from its JSON text.
 */
import { type E_ACTION_TYPE, type E_ACTOR_STATE, E_FUNC_RESULT_TYPE, type KeyValue } from './definitions';

export interface JsonActor {
  isSelf: boolean;
  instanceId: number;
  /** `NpcCfg` id. */
  id: number;
  /** Attribute ids and their values at the start. */
  props: KeyValue[];
  /** Number of active skills, the normal attack included. */
  skillCount: number;
}

export interface JsonPet {
  instanceId: number;
  /** `PetCfg` id. */
  petId: number;
  /** `NpcCfg` id of the model. */
  id: number;
  ownerId: number;
}

export interface JsonBattleContext {
  selfActor: JsonActor;
  targetActor: JsonActor;
  selfPet?: JsonPet;
  targetPet?: JsonPet;
  selfMountId: number;
  /** 0 for none. */
  targetMountId: number;
}

/** One change made to an actor. The keys after `from` depend on the type. */
export interface JsonFuncResult {
  funcId?: number;
  type: E_FUNC_RESULT_TYPE;
  isRevert: boolean;
  target: number;
  cardPassive: number;
  from?: number;
  state?: E_ACTOR_STATE;
  attacker?: number;
  /** Change of the hit points, or an attribute's new value. */
  value?: number;
  /** Mask of `E_ATTACK_EFFECT` bits. */
  effect?: number | null;
  attrId?: number;
  bufId?: number;
  stake?: number;
  remove?: boolean;
}

export interface JsonAction {
  /** Absent for the markers of rounds and half rounds. */
  actorId?: number;
  type: E_ACTION_TYPE;
  resList: null;
  results: JsonFuncResult[];
  skillId?: number;
  targetId?: number;
  isCombo?: boolean;
}

export interface JsonRound {
  startFuncResults?: JsonFuncResult[];
  actions: JsonAction[];
}

export class JsonBattleResult {
  /** Items granted by the server: item ids and counts. */
  rewards?: KeyValue[];
  readonly resultHp = { self: 0, target: 0 };

  constructor(public win: boolean) {}

  addRewards(list: readonly KeyValue[]): void {
    this.rewards = list.map(({ key, value }) => ({ key, value }));
  }

  setResultHp(isSelf: boolean, hp: number): void {
    this.resultHp[isSelf ? 'self' : 'target'] = hp;
  }
}

export interface JsonBattle {
  onStartResults: JsonFuncResult[];
  context: JsonBattleContext;
  rounds: JsonRound[];
  /** Set when the battle has ended. */
  result: JsonBattleResult;
}

/** All results of a record in the order in which a replay plays them. */
export function* recordedResults(record: JsonBattle): Generator<JsonFuncResult> {
  yield* record.onStartResults;
  for (const round of record.rounds) {
    yield* round.startFuncResults ?? [];
    for (const action of round.actions) yield* action.results;
  }
}

/**
 * The hit points that each recorded hit and heal leaves its target with.
 * @param hitPoints as the simulation returned them beside the record
 */
export function hitPointsAfter(record: JsonBattle, hitPoints: readonly number[]): Map<JsonFuncResult, number> {
  const after = new Map<JsonFuncResult, number>();
  for (const entry of recordedResults(record)) {
    if (entry.type === E_FUNC_RESULT_TYPE.HURT) after.set(entry, hitPoints[after.size] ?? 0);
  }
  return after;
}
