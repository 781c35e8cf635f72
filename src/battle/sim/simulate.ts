import type { LogicActor, SkillSources } from './actors';
import { BattleContext, type BattleOptions } from './context';
import { E_PASSIVE_TRIGGER_EVENT, type KeyValue } from './definitions';
import type { JsonBattle, JsonBattleResult } from './json';
import { BattleRecord } from './record';
import { BattleRoundMgr } from './rounds';
import type { PetRecord } from './tables';

/** One side of a battle as plain data. */
export interface BattleSide {
  /** `NpcCfg` id of the hero. */
  npcId: number;
  /** The attributes as the server sent them, or the `AttributePackCfg` row that holds them. */
  attributes: readonly KeyValue[] | number;
  /** A battle buff for the player's own hero: amounts by attribute id. */
  buff?: Readonly<Record<number, number>>;
  skills?: SkillSources;
  pet?: PetRecord;
  mountId?: number;
}

export interface BattleInput extends BattleOptions {
  self: BattleSide;
  target: BattleSide;
  /** Also write the record that a replay plays. */
  record?: boolean;
}

export interface BattleOutcome extends Pick<JsonBattleResult, 'win' | 'resultHp'> {
  /** Rounds fought, also when the last one was cut short. */
  rounds: number;
  record?: JsonBattle;
  /** Goes with the record: see `hitPointsAfter`. */
  hitPoints?: number[];
}

/** Fights a whole battle at once. */
export function simulate(input: BattleInput): BattleOutcome {
  const context = new BattleContext({ selfMountId: input.self.mountId, ...input });
  addSide(context, input.self, true);
  addSide(context, input.target, false);
  return fight(context, input.record);
}

/** Runs the battle of a context that holds both sides with their attributes. */
export function fight(context: BattleContext, recorded = false): BattleOutcome {
  const record = recorded ? new BattleRecord(context) : null;
  context.record = record;
  context.passives.dispatch(E_PASSIVE_TRIGGER_EVENT.ENTER_BATTLE);
  record?.onBattleStart();
  const { win, resultHp } = new BattleRoundMgr(context).start();
  const outcome: BattleOutcome = { win, resultHp, rounds: context.roundId };
  if (record) {
    outcome.record = record.battleData;
    outcome.hitPoints = record.hitPoints();
  }
  return outcome;
}

/** A random id that no actor of the battle carries. Never drawn from the source of the rolls. */
export function newInstanceId(context: BattleContext): number {
  for (;;) {
    const id = 100000 + Math.floor(Math.random() * (9999999 - 100000));
    if (!context.FindPlayer(id)) return id;
  }
}

export function addSide(context: BattleContext, side: BattleSide, isSelf: boolean): LogicActor {
  const actor = context.addActor(side.npcId, newInstanceId(context), isSelf, side.skills);
  const { attributes } = side;
  if (typeof attributes === 'number') actor.initPropertiesFromCfg(attributes);
  else if (!isSelf) actor.initPropertiesFromJson(attributes);
  else if (side.buff) actor.initPropertiesFromBuff(attributes, side.buff);
  else actor.InitPropertiesFromServer(attributes);
  if (side.pet) context.addPet(newInstanceId(context), actor, side.pet);
  if (!isSelf) context.targetMountId = side.mountId ?? 0;
  return actor;
}
