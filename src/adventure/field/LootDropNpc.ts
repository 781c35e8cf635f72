import { BattleMode } from '../../battle/BattleMode';
import type { E_SKILL_RANGE } from '../../battle/sim/definitions';
import { setSpineTimeScale } from '../../core/common/nodes';
import {
  type EForward,
  EGlobalId,
  ELootDropAdventureStatus,
  ELootDropMonsterType,
  type ELootDropNPCType,
  LOOTDROP_ADVENTURE_MSG,
  RES,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import type { Row_FunctionCfg, Row_NpcCfg, Row_SkillCfg } from '../../data/rows/battle';
import { game, Label, Node, type Point, Skeleton, tween } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { UIFramework } from '../../ui/page/UIFramework';
import { playSound } from '../../ui/sound/SoundMgr';
import { fieldTop } from '../main/Stage';
import { arrive, bossLandsAfter, flinch, holdBoth, popDamage, shoot, showImpact, vanish } from './hitEffects';
import { G_LootDropAdventureMgr } from './LootDropAdventureMgr';
import type { LootDropNpcAct, LootDropNpcTimer } from './LootDropNpcAct';
import { LootDropNpcHpCtrl } from './LootDropNpcHpCtrl';
import { type MonsterRecord, makeDamageList, type NpcRecord } from './records';
import { Saddle } from './Saddle';

type FunctionCells = Row_FunctionCfg['config'];

/** Where the numbers of the hits appear, seen from the health bar: below it, or they would rise behind the top bar. */
const popOffset = { x: -100, y: -130 };
/** Sizes of the numbers of common hits, and of that which fells the monster. */
const popSize = 0.85;
const lastPopSize = 1.2;
/** The felling number begins above a common one that may still come, and further from the attacker's face. */
const lastPopOffset = { x: 60, y: 70 };
/** From the middle of a health bar to the upper edge of the name over it, with room to the labels of the sky. */
const nameHeight = 58;
/** Room between two bodies for the weapon to swing through. */
const reach = 80;
/** How much more room the hero needs on a mount. Both are shown smaller to stay clear of the pet and the buttons. */
const mountLength = 30;
const riderSize = 0.86;

/** Blows land until their round is over, also while its chest waits. Later ones show nothing. */
function hitsLand(): boolean {
  const status = G_LootDropAdventureMgr.__status__;
  return status !== ELootDropAdventureStatus.NONE && status !== ELootDropAdventureStatus.ROUND_END;
}

/**
 * A figure on the adventure field. It stands on the root node of its role and walks by moving that root;
 * what it does is up to its state machine and its timer.
 */
export abstract class LootDropNpc {
  protected m_node: Node | undefined;
  protected m_spine: Skeleton | undefined;
  /** While the hero rides, `m_node` is the mount and `m_spine` the hero. */
  private saddle: Saddle | undefined;
  protected m_atk = 0;
  protected m_act: LootDropNpcAct | undefined;
  protected m_timer: LootDropNpcTimer | undefined;
  protected readonly m_npcConfig: Row_NpcCfg | undefined;
  /** The round manager's own record: hits change it there. */
  private readonly m_npcData: NpcRecord & Partial<MonsterRecord>;
  private m_nodeHp: Node | undefined;
  private m_popHitNode: Node | undefined;
  private m_target: LootDropNpc | undefined;
  private m_bornPosition: Point = { x: 0, y: 0 };
  private root: Node | undefined;
  private cleared = false;

  /** `m_forward` is the side of the field on which it stands. */
  constructor(
    private readonly m_id: number,
    private readonly m_configId: number,
    private readonly m_type: ELootDropNPCType,
    private readonly m_forward: EForward,
  ) {
    this.m_npcData = G_LootDropAdventureMgr.getNpcData(m_type) ?? { id: m_id, configId: m_configId };
    this.m_npcConfig = TableHelper.getTableRow('NpcCfg', m_configId);
    if (!this.m_npcConfig) logger.error(`[LootDropNpc] configId:${m_configId} not found`);
  }

  get __id__(): number {
    return this.m_id;
  }

  get __configId__(): number {
    return this.m_configId;
  }

  /** The path of its skeleton. */
  get figure(): string {
    return `${RES.Spine}/${this.m_npcConfig?.config.spinePath}`;
  }

  get __type__(): ELootDropNPCType {
    return this.m_type;
  }

  get __node__(): Node | undefined {
    return this.m_node;
  }

  get __spine__(): Skeleton | undefined {
    return this.m_spine;
  }

  get __npcData__(): NpcRecord & Partial<MonsterRecord> {
    return this.m_npcData;
  }

  get __target__(): LootDropNpc | undefined {
    return this.m_target;
  }

  get __act__(): LootDropNpcAct | undefined {
    return this.m_act;
  }

  get __timer__(): LootDropNpcTimer | undefined {
    return this.m_timer;
  }

  get __atk__(): number {
    return this.m_atk;
  }

  get __bornPosition__(): Point {
    return this.m_bornPosition;
  }

  /** Units that it walks in a second of the field's time. */
  get __speed__(): number {
    return this.m_npcConfig?.config.moveSpd ?? 0;
  }

  get __width__(): number {
    return ((this.m_npcConfig?.config.width ?? 0) + (this.saddle ? mountLength : 0)) * this.size;
  }

  /** True from the beginning of the killing hit on. Only a monster can be dead. */
  get __isDead__(): boolean {
    return this.__damageTimesLeft__ <= 0;
  }

  get __damageTimesLeft__(): number {
    const { attackCount = Number.POSITIVE_INFINITY, damageTimes = 0 } = this.m_npcData;
    return attackCount - damageTimes;
  }

  private get size(): number {
    return (this.m_npcConfig?.config.TrainScale || 1) * (this.saddle ? riderSize : 1);
  }

  private get isBoss(): boolean {
    return this.m_npcData.monsterType === ELootDropMonsterType.BOSS;
  }

  get isRiding(): boolean {
    return this.saddle !== undefined;
  }

  /** Plays an animation, on foot or from the saddle. False when the figure lacks it. */
  play(animation: string, loop = false, mix = 0): boolean {
    return this.saddle?.play(animation, loop, mix) ?? this.m_spine?.play(animation, loop, mix) ?? false;
  }

  setSpeed(speed: number): void {
    if (this.m_spine) setSpineTimeScale(this.m_spine, speed);
    this.saddle?.setSpeed(speed);
  }

  // Building

  /** Puts the figure on its root. False when it cannot be had or is no longer wanted. */
  async initNode(root: Node): Promise<boolean> {
    const path = this.m_npcConfig?.config.spinePath;
    if (path === undefined) return false;
    const node = await this.load('Scene/mainPage/npc_role');
    if (!node) return false;
    const { mountId } = this.m_npcData;
    const body = node.get(Skeleton)!;
    // A mount that cannot be loaded leaves the hero on foot.
    this.saddle = mountId ? await Saddle.mount(body, this.m_configId, mountId) : undefined;
    const loaded =
      this.saddle ??
      (await BundleMgr.loadSpine(path, body).catch(() => {
        logger.error(`[LoogDropNPC] spinePath:${path} not found`);
      }));
    if (!loaded || this.cleared || !root.valid) {
      node.destroy();
      return false;
    }
    // Figures are drawn looking to the right, so those on the right are mirrored.
    node.setScale(-this.m_forward * this.size, this.size);
    root.addChild(node);
    this.m_node = node;
    this.m_spine = this.saddle?.rider ?? body;
    this.play('idle', true);
    this.root = root;
    this.m_bornPosition = { x: root.x, y: root.y };
    arrive(node, this.m_forward, this.isBoss);
    return true;
  }

  /** Name and health stand over the head, upright and of one size whatever the figure does. */
  async initNodeHp(): Promise<boolean> {
    const top = this.m_spine?.boneAt('top_point');
    if (!top) {
      logger.error(`[LootDropNpc ] - ${this.m_id} top_point is error`);
      return false;
    }
    const bar = await this.load('Scene/mainPage/npc_role_hp');
    if (!bar) return false;
    if (!this.root?.valid) {
      bar.destroy();
      return false;
    }
    const offset = GlobalCFGUtils.get(EGlobalId.lifeBarOffset) ?? { x: 0, y: 0 };
    const height = top.y * this.size + offset.y;
    bar.find('txt_name')!.get(Label)!.text = this.m_npcConfig!.config.name;
    this.m_nodeHp = this.root.addChild(bar);
    if (this.isBoss) {
      // Nobody stands below it yet.
      bar.opacity = 0;
      tween(bar).delay(bossLandsAfter).to(0.15, { opacity: 255 });
    }
    const figure = this.m_node!;
    // The bar stays clear of the icons of the sky, and a boss who would reach up to it is shown smaller.
    this.keepInPlace(() => {
      bar.setPosition(offset.x, height);
      const { x, y } = bar.worldPosition;
      bar.setWorldPosition(x, Math.min(y, fieldTop() - nameHeight));
      const size = Math.min(this.size, bar.y / top.y);
      if (figure.valid) figure.setScale(-this.m_forward * size, size);
    });
    return true;
  }

  initNodePopHit(root: Node): void {
    const bar = this.m_nodeHp;
    if (!bar) return;
    const pop = root.addChild(new Node('PopHit'));
    this.m_popHitNode = pop;
    this.keepInPlace(() => pop.setPosition(bar.x + popOffset.x, bar.y + popOffset.y));
    pop.setScale(popSize);
    // By itself, or the number of the killing hit would wait for the one before and come after the fall.
    const last = pop.addChild(new Node('PopLast'));
    last.setScale(lastPopSize / popSize);
    last.setPosition(lastPopOffset.x, lastPopOffset.y);
  }

  /** Puts something where it belongs, now and whenever the screen changes its shape. */
  protected keepInPlace(put: () => void): void {
    put();
    game.events.on('resize', put, this);
  }

  private async load(layout: string): Promise<Node | undefined> {
    const prefab = await BundleMgr.loadPrefeb(layout);
    return this.cleared ? undefined : prefab?.create();
  }

  initTarget(target: LootDropNpc | undefined): void {
    this.m_target = target;
    const record = this.m_npcData;
    if (target && record.attackCount && !record.damageList) makeDamageList(record as MonsterRecord, target.m_atk);
  }

  /** Takes over what the actor strikes with. */
  initAtk(): void {}

  /** Gives the actor its state machine, or starts the one that it has afresh. */
  initAct(): void {
    this.m_act ??= this.makeAct();
    this.m_act.init();
  }

  initTimer(): void {
    this.m_timer ??= this.makeTimer();
  }

  protected abstract makeAct(): LootDropNpcAct;
  protected abstract makeTimer(): LootDropNpcTimer;

  /** The rows of the attacks that it varies; without any, its normal attack alone. */
  protected comboSkills(): Row_SkillCfg[] {
    const rows = (ids: readonly number[]) => ids.flatMap(id => TableHelper.getTableRow('SkillCfg', id) ?? []);
    const combo = rows(this.m_npcConfig?.attackCombo ?? []);
    return combo.length ? combo : rows([this.m_npcConfig?.normalAttackId ?? 0]);
  }

  /** Whether it walks up to its target; nothing for one that attacks from where it stands. */
  getSkillActType(): E_SKILL_RANGE | undefined {
    return TableHelper.getConfig('SkillCfg', this.m_npcConfig?.normalAttackId)?.ActType;
  }

  attackCommand(): void {
    if (this.m_target) this.m_act?.attackCommand();
  }

  // Places, all in the space of the roots' parent

  getCurrentPosition(): Point {
    return this.root ?? this.m_bornPosition;
  }

  /** Where the actor stands to hit its target. */
  getTargetCollidePositon(): Point {
    const target = this.m_target;
    if (!target) return this.getCurrentPosition();
    const { x, y } = target.getCurrentPosition();
    return { x: x + ((target.__width__ + this.__width__) / 2 + reach) * this.m_forward, y };
  }

  isPosCollideTarget(): boolean {
    if (!this.m_target?.m_act) return true;
    return (this.getCurrentPosition().x - this.getTargetCollidePositon().x) * this.m_forward <= 0;
  }

  isPosCollideBorn(): boolean {
    return (this.getCurrentPosition().x - this.m_bornPosition.x) * this.m_forward >= 0;
  }

  updatePosition({ x, y }: Point): void {
    if (this.root?.valid) this.root.setPosition(x, y);
  }

  /** Where a bone of the figure is now. */
  private bonePosition(bone: string): Point {
    const { root } = this;
    const node = this.m_spine?.node;
    if (!node?.valid || !root?.parent) return this.getCurrentPosition();
    const at = this.m_spine?.boneAt(bone) ?? { x: 0, y: 0 };
    const world = node.toWorld(at.x, at.y);
    return root.parent.toLocal(world.x, world.y);
  }

  // Being hit

  /** Counts a hit that begins, and gives its number. */
  updateDamageTime(): number | undefined {
    if (this.__isDead__) return undefined;
    this.m_npcData.damageTimes = (this.m_npcData.damageTimes ?? 0) + 1;
    EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_DAMAGE_COUNT_CHANGE, -1);
    return this.m_npcData.damageTimes;
  }

  updateHp(hide = false): void {
    const { hp = 0, maxHp = 0 } = this.m_npcData;
    if (G_LootDropAdventureMgr.__status__ === ELootDropAdventureStatus.ROUND_END) return;
    const bar = this.m_nodeHp?.get(LootDropNpcHpCtrl);
    bar?.UpdateProgress(hp, maxHp);
    if (hide) bar?.fadeOut();
  }

  onHitHp(hit: number, isLast: boolean): void {
    if (!hitsLand()) return;
    // Hits of a hero who has left meanwhile never landed; the last one makes up for them.
    this.m_npcData.hp = isLast ? 0 : Math.max((this.m_npcData.hp ?? 0) - this.damageOf(hit), 0);
    this.updateHp(isLast);
  }

  onHitDamage(hit: number, isLast = false): void {
    const anchor = isLast ? this.m_popHitNode?.child('PopLast') : this.m_popHitNode;
    if (hitsLand() && anchor) void popDamage(anchor, this.damageOf(hit));
  }

  private damageOf(hit: number): number {
    return this.m_npcData.damageList?.[hit - 1] ?? 0;
  }

  onHitEffect({ Sound, BeHitEffect, EffectPoint }: FunctionCells, isLast = false): void {
    const layer = this.root?.parent;
    if (!this.m_node || !layer || !hitsLand()) return;
    // A monster that was left standing shoots on for hours, also while the player reads mail.
    if (Sound && !BattleMode.manager && UIFramework.instance.isUImain()) playSound(`Effect/Fight/${Sound}`);
    flinch(this.m_node, this.m_forward, isLast);
    holdBoth(this.m_target?.m_node, this.m_node, isLast);
    if (BeHitEffect && EffectPoint) void showImpact(BeHitEffect, layer, this.bonePosition(EffectPoint), isLast);
  }

  // Shooting

  /** `FuncParam`: layout and seconds of flight. */
  onBulletNormal({ FuncParam }: FunctionCells): void {
    const [layout = '', seconds] = FuncParam.split(':');
    this.fire(layout, this.bonePosition('firepoint'), Number(seconds));
  }

  /** `FuncParam`: layout, where it starts as seen from the target, and seconds of flight. */
  onBulletAir({ FuncParam }: FunctionCells): void {
    const target = this.m_target;
    if (!target) return;
    const [layout = '', dx, dy, seconds] = FuncParam.split(':');
    const { x, y } = target.bonePosition('hurtpoint');
    this.fire(layout, { x: x + Number(dx) * target.size, y: y + Number(dy) * target.size }, Number(seconds));
  }

  private fire(layout: string, from: Point, seconds: number): void {
    const layer = this.root?.parent;
    if (layer && this.m_target && hitsLand())
      void shoot(layout, layer, from, this.m_target.bonePosition('hurtpoint'), seconds);
  }

  // Leaving

  /** The figure fades where it lies, and outlasts its actor for that. */
  onDead(): void {
    const { m_node: figure, root } = this;
    const place = figure?.toWorld(0, 0);
    this.m_node = undefined;
    this.updatePosition(this.m_bornPosition);
    if (!figure || !place || !root?.valid) return;
    const { x, y } = root.toLocal(place.x, place.y);
    figure.setPosition(x, y);
    vanish(figure);
  }

  clear(): void {
    this.cleared = true;
    game.events.offTarget(this);
    this.m_act?.clear();
    this.m_act = undefined;
    this.m_timer = undefined;
    if (this.m_target?.m_target === this) this.m_target.m_target = undefined;
    this.m_target = undefined;
    this.m_spine = this.saddle = undefined;
    this.updatePosition(this.m_bornPosition);
    this.root = undefined;
    for (const node of [this.m_node, this.m_nodeHp, this.m_popHitNode]) node?.destroy();
    this.m_node = this.m_nodeHp = this.m_popHitNode = undefined;
  }
}
