import { makeData } from '../../core/DataMgr';
import { EForward, ELootDropAdventureStatus, ELootDropNPCType, LOOTDROP_ADVENTURE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { SingleBase } from '../../core/SingleFactory';
import { assets, type Node } from '../../engine';
import { G_LootDropAdventureMgr } from './LootDropAdventureMgr';
import type { LootDropNpc } from './LootDropNpc';

const { HERO, MONSETR, HERO_PET } = ELootDropNPCType;
const roles = [HERO, MONSETR, HERO_PET] as const;

/** The class of each role's actor. */
export type ActorClasses = Record<
  ELootDropNPCType,
  new (
    id: number,
    configId: number,
    forward: EForward,
  ) => LootDropNpc
>;

/** Holds the actors on the adventure field, one for each role: makes them, sets them against each other, ticks them. */
export class LootDropNpcMgr extends SingleBase {
  /** The field hands these in with its roots, so that the actors' code loads with it and not before the login. */
  actorClasses: ActorClasses | undefined;

  private _root_npc_0: Node | undefined;
  private _root_npc_pet_0: Node | undefined;
  private _root_npc_1: Node | undefined;
  private _root_npc_boss: Node | undefined;
  private readonly m_npcRole = new Map<ELootDropNPCType, LootDropNpc>();
  /** Actors whose figures are still loading. */
  private readonly building = new Map<ELootDropNPCType, LootDropNpc>();

  set root_npc_0(root: Node) {
    this._root_npc_0 = root;
  }

  set root_npc_pet_0(root: Node) {
    this._root_npc_pet_0 = root;
  }

  /** The place of a common monster. */
  set root_npc_pet_1(root: Node) {
    this._root_npc_1 = root;
  }

  set root_npc_boss(root: Node) {
    this._root_npc_boss = root;
  }

  override init(): void {
    EventMgr.Instance.GameEvent.Register(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_NPC_GONE, this.clearNpc, this);
  }

  override clear(): void {
    this.roundClear(true);
  }

  /** Removes the dead, or everybody. */
  roundClear(all = false): void {
    for (const type of roles) if (all || this.m_npcRole.get(type)?.__isDead__) this.clearNpc(type);
  }

  clearNpc(type: ELootDropNPCType): void {
    const npc = this.m_npcRole.get(type) ?? this.building.get(type);
    if (!npc) return;
    this.m_npcRole.delete(type);
    this.building.delete(type);
    npc.clear();
    logger.log('>>> clearNpc done type', type);
  }

  getNpcRole(type: ELootDropNPCType): LootDropNpc | undefined {
    return this.m_npcRole.get(type);
  }

  /** The hero and a monster are on the field. */
  get bothStand(): boolean {
    return this.m_npcRole.has(HERO) && this.m_npcRole.has(MONSETR);
  }

  getNpcRoot(type: ELootDropNPCType, forward: EForward, isBoss = false): Node | undefined {
    let root = forward === EForward.LEFT ? this._root_npc_0 : this._root_npc_1;
    if (type === MONSETR && isBoss) root = this._root_npc_boss;
    if (type === HERO_PET) root = this._root_npc_pet_0;
    if (root?.valid) return root;
    logger.error(`[LootDropNpcMgr] getNpcRoot error, type: ${type}, forward: ${forward}, isBoss: ${isBoss}`);
    return undefined;
  }

  createNpcHero(forward: EForward): Promise<void> {
    return this.create(HERO, forward);
  }

  createNpcHeroPet(forward: EForward): Promise<void> {
    return this.create(HERO_PET, forward);
  }

  createNpcMonster(forward: EForward): Promise<void> {
    return this.create(MONSETR, forward);
  }

  /** Of two creations that overlap the later one stays. */
  private async create(type: ELootDropNPCType, forward: EForward): Promise<void> {
    const record = G_LootDropAdventureMgr.getNpcData(type);
    if (!record || !this.actorClasses || this.m_npcRole.has(type)) return;
    const root = this.getNpcRoot(type, forward, record === G_LootDropAdventureMgr.getNpcBoss());
    if (!root) return;
    this.clearNpc(type);
    const npc = new this.actorClasses[type](record.id, record.configId, forward);
    this.building.set(type, npc);
    const built = await npc.initNode(root);
    if (built && type === MONSETR && (await npc.initNodeHp())) npc.initNodePopHit(root);
    if (this.building.get(type) !== npc) return;
    this.building.delete(type);
    if (built) {
      this.setNpcRole(type, npc);
      return;
    }
    npc.clear();
    // The line was dead for too long. Without its monster the fight would never go on.
    assets.askAgain(npc.figure, () => void this.create(type, forward));
  }

  /** A further figure of a role, on a root of its own: it only stands there. Nothing when it cannot be had. */
  async createDouble(type: ELootDropNPCType, forward: EForward, root: Node): Promise<Node | undefined> {
    const record = G_LootDropAdventureMgr.getNpcData(type);
    const npc = record && this.actorClasses && new this.actorClasses[type](record.id, record.configId, forward);
    return (await npc?.initNode(root)) ? npc?.__node__ : undefined;
  }

  /** Puts a finished actor into its role. With hero and monster there, the round begins. */
  setNpcRole(type: ELootDropNPCType, npc: LootDropNpc): void {
    logger.log('[LootDropNpcMgr] setNpcRole', type);
    if (G_LootDropAdventureMgr.getNpcData(type)?.id !== npc.__id__) {
      npc.clear();
      return;
    }
    this.m_npcRole.set(type, npc);
    if (type === HERO_PET) {
      npc.initAct();
      npc.initTimer();
      return;
    }
    const hero = this.m_npcRole.get(HERO);
    const monster = this.m_npcRole.get(MONSETR);
    if (!hero || !monster) return;
    const running = G_LootDropAdventureMgr.__status__ !== ELootDropAdventureStatus.NONE;
    // The hero comes first: the monster's health follows from the hero's attack.
    for (const [actor, target] of [
      [hero, monster],
      [monster, hero],
    ] as const) {
      actor.initTarget(target);
      if (running && actor.__act__) continue;
      actor.initAtk();
      actor.initAct();
      actor.initTimer();
      actor.updateHp();
    }
    G_LootDropAdventureMgr.roundStart();
  }

  attackCommand(type: ELootDropNPCType): void {
    this.m_npcRole.get(type)?.attackCommand();
  }

  update(seconds: number): void {
    const scaled = seconds * G_LootDropAdventureMgr.__speed__;
    for (const type of roles) {
      const npc = this.m_npcRole.get(type);
      npc?.__timer__?.update(scaled);
      npc?.__act__?.update(scaled);
    }
  }
}

export const G_LootDropNpcMgr = makeData('LootDropNpcMgr', LootDropNpcMgr);
