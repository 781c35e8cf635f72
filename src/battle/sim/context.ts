import { LogicActor, type LogicActorBase, LogicPet, type SkillSources } from './actors';
import { type BattleLog, SKILL_COUNTER_ID } from './definitions';
import { CountEvents, PassiveEvents } from './events';
import { BattleFormula } from './formula';
import type { JsonActor, JsonBattleContext, JsonPet } from './json';
import type { BattleRecord } from './record';
import { Skill } from './skills';
import type { BattleTables, PetRecord } from './tables';

export interface BattleOptions {
  tables: BattleTables;
  /** Uniform in [0, 1). Every roll of the battle draws from it, in a fixed order. */
  random?: () => number;
  log?: BattleLog;
  /** The world boss: its battle ends with the player's hero or after the last round. */
  targetNeverFalls?: boolean;
  /** The world boss of a guild attacks with its mapped attack. */
  targetUsesMappedAttack?: boolean;
  /** The mount the player rides, for the record. */
  selfMountId?: number;
}

/** The two sides of one battle, and all that its parts share. */
export class BattleContext {
  /** The battle that the game shows. Simulations do not touch it. */
  static current: BattleContext | null = null;

  self!: LogicActor;
  target!: LogicActor;
  selfPet: LogicPet | null = null;
  targetPet: LogicPet | null = null;
  mapId = 0;
  selfMountId: number;
  /** 0 for none. */
  targetMountId = 0;

  readonly tables: BattleTables;
  readonly random: () => number;
  readonly log: BattleLog | null;
  readonly formula: BattleFormula;
  readonly targetNeverFalls: boolean;
  readonly targetUsesMappedAttack: boolean;
  readonly passives = new PassiveEvents();
  readonly events = new CountEvents();
  record: BattleRecord | null = null;
  /** 0 before the first round. */
  roundId = 0;
  /** Functions that run inside one another at this moment, and how many the outermost has caused. */
  depth = 0;
  reactions = 0;
  /** One skill for the counterattacks of both sides, made at the first of them. */
  private counterSkill: Skill | null = null;
  /** The users of skills that let their side's pet act once more. */
  private petFollows: LogicActorBase[] = [];

  constructor(options: BattleOptions) {
    this.tables = options.tables;
    this.random = options.random ?? Math.random;
    this.log = options.log ?? null;
    this.formula = new BattleFormula(this.tables.formula, this.random);
    this.targetNeverFalls = options.targetNeverFalls ?? false;
    this.targetUsesMappedAttack = options.targetUsesMappedAttack ?? false;
    this.selfMountId = options.selfMountId ?? 0;
  }

  /** Makes a new context the one that the game shows and lets go of the one before. */
  static open(options: BattleOptions): BattleContext {
    BattleContext.current?.destroy();
    BattleContext.current = new BattleContext(options);
    return BattleContext.current;
  }

  /** The actor still needs its attributes. A second actor of a side replaces the first. */
  addActor(npcId: number, instanceId: number, isSelf: boolean, sources?: SkillSources): LogicActor {
    const actor = new LogicActor(this, npcId, instanceId, isSelf, sources);
    if (isSelf) this.self = actor;
    else this.target = actor;
    return actor;
  }

  /** @param npcId the pet's model, by default that of its `PetCfg` row */
  addPet(instanceId: number, owner: LogicActor, record: PetRecord, npcId?: number): LogicPet {
    const model = npcId ?? this.tables.row('PetCfg', record.configId)?.PetImg;
    if (!model) throw new Error(`No pet can be made: PetCfg has no model for ${record.configId}`);
    const pet = new LogicPet(record.configId, model, instanceId, owner, record);
    if (owner.isSelf) this.selfPet = pet;
    else this.targetPet = pet;
    return pet;
  }

  AddActorFromJson({ id, instanceId, isSelf, props, skillCount }: JsonActor): LogicActor {
    const actor = this.addActor(id, instanceId, isSelf);
    actor.skillCount = skillCount;
    actor.initPropertiesFromJson(props);
    return actor;
  }

  /** A recorded pet is always of level 1: replays only show it. */
  AddPetFromJson({ petId, id, instanceId, ownerId }: JsonPet): LogicPet {
    const owner = this.FindPlayer(ownerId);
    if (!(owner instanceof LogicActor)) throw new Error(`Pet ${instanceId} has no owner: there is no hero ${ownerId}`);
    return this.addPet(instanceId, owner, { configId: petId, level: 1 }, id);
  }

  FromJson(json: JsonBattleContext): void {
    this.AddActorFromJson(json.selfActor);
    this.AddActorFromJson(json.targetActor);
    if (json.targetPet) this.AddPetFromJson(json.targetPet);
    if (json.selfPet) this.AddPetFromJson(json.selfPet);
    this.targetMountId = json.targetMountId;
  }

  FindPlayer(instanceId: number): LogicActorBase | undefined {
    return this.actors.find(actor => actor.instanceId === instanceId);
  }

  petOf(isSelf: boolean): LogicPet | null {
    return isSelf ? this.selfPet : this.targetPet;
  }

  /** Everybody who takes part. */
  get actors(): LogicActorBase[] {
    return [this.self, this.target, this.selfPet, this.targetPet].filter(actor => actor != null);
  }

  isCounter(skill: Skill): boolean {
    return skill === this.counterSkill;
  }

  counterattack(attacker: LogicActorBase, target: LogicActorBase): void {
    if (!this.counterSkill) {
      const row = this.tables.skill(SKILL_COUNTER_ID);
      if (!row) return;
      this.counterSkill = new Skill(row);
    }
    this.counterSkill.use(attacker, target);
  }

  /** At the end of the next turn the pet of the user's side acts once more. */
  letPetFollow(user: LogicActorBase): void {
    if (!this.petFollows.includes(user)) this.petFollows.push(user);
  }

  /** The turn of an actor is over: pets that were called act, without regard to their cooldown. */
  callPets(ended: LogicActorBase): void {
    if (this.petFollows.length === 0) return;
    const users = this.petFollows;
    this.petFollows = [];
    for (const user of users) {
      const pet = this.petOf(user.isSelf);
      if (pet && pet !== ended && pet.isAlive()) pet.start(true);
    }
  }

  destroy(): void {
    for (const actor of this.actors) actor.destroy();
  }
}
