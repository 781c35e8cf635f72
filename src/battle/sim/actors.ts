import { BASE_ATTR } from '../../core/Enums';
import { ActorBufMgr } from './buffs';
import type { BattleContext } from './context';
import { E_ACTOR_STATE, type KeyValue } from './definitions';
import { SkillMark } from './marks';
import { ActorProps } from './props';
import type { NpcRow } from './rows';
import { PassiveSkill, Skill } from './skills';
import type { PetRecord } from './tables';

/** The attributes that a buff pack multiplies, with the column that does so. All others are added to. */
const multipliers = new Map<number, number>([
  [BASE_ATTR.agi, BASE_ATTR.multAgi],
  [BASE_ATTR.atk, BASE_ATTR.multAtk],
  [BASE_ATTR.def, BASE_ATTR.multDef],
  [BASE_ATTR.maxHp, BASE_ATTR.multMaxHp],
]);

/** Every attribute id, in rising order. */
const attributeIds = Object.values(BASE_ATTR).filter(id => typeof id === 'number' && id !== BASE_ATTR.NONE) as number[];

/** Where a hero's skills come from besides its `NpcCfg` row. Skills are given by their `SkillCfg` ids. */
export interface SkillSources {
  /** Card ids and their stages. */
  cards?: readonly { key: number; val: number }[];
  fishSkills?: readonly number[];
  heroSkills?: readonly number[];
  suitSkills?: readonly number[];
  talentPassives?: readonly number[];
  talentActives?: readonly number[];
}

/** What an actor needs of its figure on the battle field. */
export interface ActorFigure {
  bind(actor: LogicActorBase): void;
  createHUD(): void;
  /** Starts to follow the battle speed. */
  register(): void;
  unregister(): void;
  onBattleSpeed(speed: number): void;
  /** Makes the figure fully opaque. */
  show(): void;
  destroy(): void;
}

/** States stack: an actor has a state until it was removed as often as it was added. */
export class ActorState {
  private readonly counts: number[] = [];

  addState(state: E_ACTOR_STATE): void {
    this.counts[state] = (this.counts[state] ?? 0) + 1;
  }

  /** True when that ended the state. */
  removeState(state: E_ACTOR_STATE): boolean {
    const count = this.counts[state] ?? 0;
    if (count > 0) this.counts[state] = count - 1;
    return count === 1;
  }

  /** Ends a state however often it was added. */
  deleteState(state: E_ACTOR_STATE): void {
    this.counts[state] = 0;
  }

  hasState(state: E_ACTOR_STATE): boolean {
    return (this.counts[state] ?? 0) > 0;
  }
}

/** A fighter: one of the two heroes or of their pets. */
export abstract class LogicActorBase {
  readonly config: NpcRow;
  abstract readonly isPet: boolean;
  abstract readonly props: ActorProps;
  curTarget: LogicActorBase | null = null;
  /** Active skills, the normal attack first. */
  readonly skills: Skill[] = [];
  readonly passiveSkills: PassiveSkill[] = [];
  readonly states = new ActorState();
  readonly bufMgr = new ActorBufMgr(this);
  /** Number of active skills. Replays know only this. */
  skillCount = 0;
  /** The figure in a replay. */
  view: ActorFigure | null = null;
  /** The figure was lent by another screen and outlives the actor. */
  viewIsRefrenced = false;
  private mark: SkillMark | null = null;
  /** Successful rolls of a rate against this actor since its own last turn ended. */
  private attrCounter: Map<number, number> | null = null;

  /**
   * @param id `NpcCfg` id
   * @param instanceId names the actor within the battle
   */
  constructor(
    readonly context: BattleContext,
    readonly id: number,
    readonly instanceId: number,
    readonly isSelf: boolean,
  ) {
    const config = context.tables.npc(id);
    if (!config) throw new Error(`No fighter can be made: NpcCfg has no row ${id}`);
    this.config = config;
  }

  abstract isAlive(): boolean;
  abstract canAct(): boolean;
  protected abstract chooseSkill(): Skill | undefined;

  /** The hero of this actor's side. */
  get hero(): LogicActorBase {
    return this.isSelf ? this.context.self : this.context.target;
  }

  /** The opposing hero. */
  get opponent(): LogicActorBase {
    return this.isSelf ? this.context.target : this.context.self;
  }

  /** The actor's turn: it uses a skill on the opposing hero. */
  start(ignoreCooldown = false): void {
    const target = this.opponent;
    this.curTarget = target;
    const skill = this.chooseSkill();
    if (skill && target.isAlive()) skill.use(this, target, false, ignoreCooldown);
  }

  /** The end of a turn, also of one in which the actor could not act. */
  onActionOver(): void {
    this.attrCounter = null;
  }

  getPropVal(attr: number): number {
    return this.props.getProp(attr).value;
  }

  getPropDefaultVal(attr: number): number {
    return this.props.getProp(attr).defalutVal;
  }

  setTarget(actor: LogicActorBase): void {
    this.curTarget = actor;
  }

  addAttrCounter(attr: number): void {
    this.attrCounter ??= new Map();
    this.attrCounter.set(attr, this.getAttrCounter(attr) + 1);
  }

  getAttrCounter(attr: number): number {
    return this.attrCounter?.get(attr) ?? 0;
  }

  /** Share of the hit points that is left. */
  get healthy(): number {
    return this.props.healthy;
  }

  /** The same before the latest change. */
  get lastHealthy(): number {
    return this.props.lastHealthy;
  }

  get isStun(): boolean {
    return this.states.hasState(E_ACTOR_STATE.STUN);
  }

  get normalSkill(): Skill | undefined {
    return this.skills[0];
  }

  getMark(markId: number): number {
    return this.mark?.getMark(markId) ?? 0;
  }

  hasMark(markId: number): boolean {
    return this.getMark(markId) > 0;
  }

  /** A negative amount takes marks away. */
  addMark(markId: number, amount: number): void {
    this.mark ??= new SkillMark();
    if (amount > 0) this.mark.addMark(markId, amount);
    else if (amount < 0) this.mark.removeMark(markId, -amount);
  }

  hasPassiveSkill(skillId: number): boolean {
    return this.passiveSkills.some(skill => skill.config.Id === skillId);
  }

  /** Nothing happens when the actor has that skill already. */
  addPassiveSkill(skillId: number, cardId = 0): void {
    if (this.hasPassiveSkill(skillId)) return;
    const row = this.context.tables.skill(skillId);
    if (row) this.passiveSkills.push(new PassiveSkill(row, this, cardId));
  }

  removePassiveSkill(skillId: number): void {
    const index = this.passiveSkills.findIndex(skill => skill.config.Id === skillId);
    for (const skill of index < 0 ? [] : this.passiveSkills.splice(index, 1)) skill.listening = false;
  }

  protected addSkill(skillId: number): void {
    const row = this.context.tables.skill(skillId);
    if (row) this.skills.push(new Skill(row));
    this.skillCount = this.skills.length;
  }

  /** Borrows a figure that another screen shows. */
  setView(view: ActorFigure, battleSpeed: number): void {
    view.unregister();
    this.viewIsRefrenced = true;
    if (this.view === view) return;
    this.view = view;
    view.bind(this);
    if (!this.isPet) view.createHUD();
    view.register();
    view.onBattleSpeed(battleSpeed);
  }

  /** @param create loads the figure of an `NpcCfg` id and waits until it stands on the field */
  async createView(create: (npcId: number) => Promise<ActorFigure>, battleSpeed: number): Promise<void> {
    const view = await create(this.id);
    this.viewIsRefrenced = false;
    this.view = view;
    view.bind(this);
    if (!this.isPet) view.createHUD();
    view.show();
    view.register();
    view.onBattleSpeed(battleSpeed);
  }

  /** Lets go of the figure. Everything else of an actor ends with its battle. */
  destroy(): void {
    if (!this.viewIsRefrenced) this.view?.destroy();
    this.view = null;
  }
}

/** One of the two heroes: the player's, a monster, a boss or another player's. */
export class LogicActor extends LogicActorBase {
  readonly isPet = false;
  readonly props: ActorProps;
  /** The world boss never falls. */
  readonly isAlwaysAlive: boolean;

  constructor(context: BattleContext, npcId: number, instanceId: number, isSelf: boolean, sources: SkillSources = {}) {
    super(context, npcId, instanceId, isSelf);
    this.props = new ActorProps(context.log);
    this.isAlwaysAlive = !isSelf && context.targetNeverFalls;
    this.initSkills(sources);
  }

  /**
   * Sets up the active skills anew and adds the passive ones. Their order matters: the later of two affordable active
   * skills is preferred, and passive skills react in this order.
   */
  initSkills(sources: SkillSources): void {
    const { config, context, skills } = this;
    skills.length = 0;
    const mapped = !this.isSelf && context.targetUsesMappedAttack;
    this.addSkill(mapped ? config.mappingAttackId : config.normalAttackId);
    for (const id of sources.talentActives ?? []) this.addSkill(id);
    if (config.skillId) this.addSkill(config.skillId);

    for (const { key, val } of sources.cards ?? []) {
      const skill = context.tables.cardSkill(key, val);
      if (skill) this.addPassiveSkill(skill, key);
    }
    for (const id of sources.fishSkills ?? []) this.addPassiveSkill(id);
    for (const id of sources.heroSkills ?? []) this.addPassiveSkill(id);
    for (const id of sources.suitSkills ?? []) this.addPassiveSkill(id);
    for (const id of sources.talentPassives ?? []) this.addPassiveSkill(id);
  }

  /** The player's own hero: the role's attributes as the server sent them. */
  InitPropertiesFromServer(attributes: readonly KeyValue[]): void {
    for (const attr of attributeIds) this.props.AddPropFrom(attr, attributes);
    this.initRuntimeProperties();
  }

  /** Configured opponents: the attributes of an `AttributePackCfg` row. */
  initPropertiesFromCfg(packId: number): void {
    const pack = this.context.tables.attributePack(packId);
    if (!pack) throw new Error(`${this.config.name} cannot fight: AttributePackCfg has no row ${packId}`);
    for (const [attr, value] of pack) this.props.setProp(attr, value);
    this.initRuntimeProperties();
  }

  /** Opponents that are players, and replays. */
  initPropertiesFromJson(list: readonly KeyValue[]): void {
    for (const { key, value } of list) this.props.setProp(key, value);
    this.initRuntimeProperties();
  }

  /**
   * The player's own hero with a battle buff: amounts by attribute id, rounded down. The starting hit points stay those
   * of the server, so a hero whose maximum was raised does not start in full health.
   */
  initPropertiesFromBuff(attributes: readonly KeyValue[], pack: Readonly<Record<number, number>>): void {
    this.InitPropertiesFromServer(attributes);
    const values = this.props.props.map(({ attr, value }) => {
      const multiplier = multipliers.get(attr);
      const buffed = multiplier ? value * (1 + (pack[multiplier] ?? 0) / 1000) : value + (pack[attr] ?? 0);
      return { key: attr, value: Math.floor(buffed) };
    });
    this.initPropertiesFromJson(values);
  }

  /** Every battle starts without mana and revivals, and with full hit points unless some are given. */
  private initRuntimeProperties(): void {
    const { props } = this;
    if (!props.getProp(BASE_ATTR.hp).value) props.setProp(BASE_ATTR.hp, this.getPropVal(BASE_ATTR.maxHp));
    props.setProp(BASE_ATTR.mp, 0);
    props.setProp(BASE_ATTR.reBornCount, 0);
  }

  isAlive(): boolean {
    return this.isAlwaysAlive || this.getPropVal(BASE_ATTR.hp) > 0;
  }

  canRevive(): boolean {
    return this.getPropVal(BASE_ATTR.reBornCount) > 0;
  }

  canAct(): boolean {
    return !this.isStun;
  }

  /** The last skill that the mana pays for. One that still cools down makes the actor pass its turn. */
  protected chooseSkill(): Skill | undefined {
    const mana = this.getPropVal(BASE_ATTR.mp);
    return this.skills.findLast(skill => skill.config.useEnergy <= mana) ?? this.normalSkill;
  }
}

/** Fights beside its owner, with the owner's attributes, mana and life. */
export class LogicPet extends LogicActorBase {
  readonly isPet = true;
  readonly props: ActorProps;

  constructor(
    readonly petId: number,
    npcId: number,
    instanceId: number,
    readonly owner: LogicActor,
    readonly petData: PetRecord,
  ) {
    super(owner.context, npcId, instanceId, owner.isSelf);
    this.props = owner.props;
    const skill = this.context.tables.petSkill(petData);
    if (skill) this.addSkill(skill);
  }

  isAlive(): boolean {
    return this.owner.isAlive();
  }

  /** A stunned pet begins its turn too, but uses no skill. */
  canAct(): boolean {
    return true;
  }

  protected chooseSkill(): Skill | undefined {
    return this.normalSkill;
  }

  override get healthy(): number {
    return 1;
  }

  override get lastHealthy(): number {
    return 1;
  }
}
