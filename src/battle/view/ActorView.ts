import { setSpineTimeScale } from '../../core/common/nodes';
import { BASE_ATTR, BATTLE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { game, Node, type Point, type Skeleton, stopTweens, tween } from '../../engine';
import { holdImpact } from '../../ui/effects/impact';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { BattleData } from '../BattleData';
import { BattleHelper } from '../BattleHelper';
import { BattleMode } from '../BattleMode';
import { battleSources } from '../battleSources';
import { type ActorFigure, FuncResult_Hurt, type LogicActorBase } from '../sim';
import { ActorHUD } from './ActorHUD';
import { criticalEffect, showEffectAt } from './effects';
import { ModelBase, type MountModel, type RoleModel } from './models';
import { Runner } from './Runner';
import { SpinePlayer } from './SpinePlayer';

/** How much more room a figure needs on a mount than on foot. */
const mountLength = 110;
/** A figure that falls backwards slips forwards, or its head would lie beyond the edge of the screen. */
const lyingLength = 265;
const roomBehind = 135;

/** Seconds at speed 1 for which both figures hold when a blow lands, from the next picture on. */
const impactTime = 0.05;
const heavyImpactTime = 0.065;
/** How far a blow pushes somebody who cannot flinch. */
const push = 18;
/** How far somebody steps back out of a blow's way. */
const dodge = 36;
/** Shakes of the field, see `BattleHelper.shakeScreen`. */
const criticalShake = '25:7:40:2';
const lastShake = '30:13:60:3';

/** The figure of an actor in the replay. */
export function viewOf(actor: LogicActorBase | null | undefined): ActorView | undefined {
  return (actor?.view as ActorView | null) ?? undefined;
}

/** `NpcCfg.width` of heroes and most monsters. */
const plainWidth = 220;
/** Steps towards the middle, without which the edge of the screen would cut off tails and wings. */
const furtherIn = { mounted: 28, pet: 24, wider: (width: number) => 0.75 * Math.max(0, width - plainWidth) };

/**
 * What a hero or pet looks like on the field: its model, the mount below it and the bars above. A model that cannot
 * be loaded is left out; the view then still takes its turns and shows its bars and numbers.
 */
export class ActorView implements ActorFigure {
  readonly node = new Node('actor');
  /** Where the figure stands between its turns. */
  originPos: Point;
  /** The way the figure looks: 1 to the right, as all are drawn, on the player's side. */
  readonly dir: number;
  /** `NpcCfg` id; 0 before `GenActor`. */
  npcId = 0;
  roleModel: RoleModel | undefined;
  mountModel: MountModel | undefined;
  /** Pets have none. */
  hud: ActorHUD | undefined;
  /** It lies on the ground, or is about to. */
  isFallen = false;
  /** Ends when it lies still: the replay waits less, so that fast battles stay fast. */
  fall: Promise<void> | undefined;
  /** Holds rider and mount, and carries their size and facing. */
  private readonly body = this.node.addChild(new Node('body'));
  private walk: { to: Point; arrived(): void } | undefined;

  /** @param actor absent for figures that wait for their battle */
  constructor(
    private actor?: LogicActorBase,
    readonly isSelf = actor?.isSelf ?? false,
    readonly isPet = actor?.isPet ?? false,
  ) {
    this.dir = isSelf ? 1 : -1;
    this.originPos = BattleHelper.getMapPosition(isSelf, isPet);
    Runner.instance.AddUpdater(this.update);
  }

  private get config() {
    return TableHelper.getTableRow('NpcCfg', this.npcId)?.config;
  }

  private get width(): number {
    return (this.config?.width ?? 0) + (this.mountModel ? mountLength : 0);
  }

  /** Loads the figure and puts it on its place, unseen until `show`. */
  async GenActor(npcId: number, ignoreSpeed = false): Promise<void> {
    this.npcId = npcId;
    const { config, node } = this;
    if (!config) return;
    node.name = config.name;
    BattleHelper.showNode(node, false);
    BattleMode.root?.addChild(node);
    this.resetPosition();

    const mountId = this.isSelf ? battleSources.mountId() : this.actor?.context.targetMountId;
    const mountPath = !this.isPet && mountId ? TableHelper.getConfig('MountCfg', mountId)?.Spine : undefined;
    const leaveOut = () => void logger.log(`A model of ${config.name} is left out`);
    const [role, mount] = await Promise.all([
      ModelBase.create(config.spinePath).catch(leaveOut),
      mountPath ? ModelBase.create(mountPath, true).catch(leaveOut) : undefined,
    ]);
    if (!role || !node.valid) {
      for (const part of [role?.node, mount?.node, mount?.frontSP?.node]) part?.destroy();
      return;
    }
    this.roleModel = role;
    this.mountModel = mount;
    this.body.addChild((mount ?? role).node);
    mount?.node.setScale(0.86);
    if (mount) role.ride(mount);
    const step = mount ? furtherIn.mounted : this.isPet ? furtherIn.pet : furtherIn.wider(config.width);
    const place = BattleHelper.getMapPosition(this.isSelf, this.isPet);
    this.originPos = { x: place.x + this.dir * step, y: place.y };
    this.resetPosition();
    // A blow or a flinch is seen to its end even when the replay has gone on, and ends in the stance.
    role.spine.events.on('complete', () => !role.spine.loops && this.rest(), this);
    this.updateSpineSpeed(ignoreSpeed ? 1 : BattleData.Instance.battleSpeed);
    this.playIdle(false);
  }

  // Belonging to an actor

  bind(actor: LogicActorBase): void {
    this.actor = actor;
  }

  /** The battle is over, and the figure stays for the next one. */
  unbind(): void {
    this.unregister();
    this.actor = undefined;
    this.hud?.onDestroy();
    this.hud = undefined;
    this.standUp();
    this.resetPosition();
    this.updateSpineSpeed(1);
    this.playIdle();
  }

  createHUD(): void {
    this.hud?.onDestroy();
    this.hud =
      this.actor && this.node.valid ? new ActorHUD(this.actor, this.node, this.pointAt('top_point')) : undefined;
  }

  register(): void {
    EventMgr.Instance.GameEvent.Register(BATTLE_MSG.ON_BATTLE_SPEED, this.onBattleSpeed, this);
  }

  unregister(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  onBattleSpeed(speed: number): void {
    this.updateSpineSpeed(speed);
  }

  private get skeletons(): Skeleton[] {
    return [this.roleModel?.spine, this.mountModel?.backSP, this.mountModel?.frontSP].filter(
      part => part !== undefined,
    );
  }

  private updateSpineSpeed(speed: number): void {
    for (const skeleton of this.skeletons) setSpineTimeScale(skeleton, speed);
  }

  show(): void {
    BattleHelper.showNode(this.node, true);
  }

  destroy(): void {
    this.unregister();
    Runner.instance.RemoveUpdate(this.update);
    this.stopWalking();
    this.node.destroy();
    this.roleModel = this.mountModel = this.hud = undefined;
  }

  /** Where a bone of the figure is in the world; "root" of a rider lies under the mount. */
  pointAt(bone: string): Point {
    if (bone === 'root') return this.node.worldPosition;
    return this.roleModel?.mounts.getMount(bone).worldPosition ?? this.node.toWorld(0, 120);
  }

  // Animations

  private ownName(animation: string): string {
    return this.mountModel ? `ride_${animation}` : animation;
  }

  private _play(animation: string, loop: boolean, mix = false): void {
    if (!this.roleModel) return;
    SpinePlayer.PlayAnimation(this.roleModel.spine, this.ownName(animation), loop, undefined, mix);
    this.mountModel?.playAnimation(animation, loop, undefined, mix);
    this.roleModel.alignMount();
  }

  /** Plays an animation and waits its length divided by the square of the battle speed. */
  async smartPlay(animation: string, loop = false): Promise<void> {
    if (!this.roleModel) return;
    this._play(animation, loop);
    await BattleHelper.delayCall(SpinePlayer.getAnimationDura(this.roleModel.spine, this.ownName(animation)) * 1000);
  }

  private get canMove(): boolean {
    return !this.isFallen && !this.actor?.isStun;
  }

  playIdle(mix = true): void {
    if (this.canMove) this._play('idle', true, mix);
  }

  /** Back to what the figure does when nothing happens to it. */
  private rest(mix = true): void {
    if (this.isFallen) return;
    if (this.actor?.isStun) this._play('stun', true, mix);
    else this._play(this.walk ? 'run' : 'idle', true, mix);
  }

  async playAttack(animation: string): Promise<void> {
    if (!this.isFallen) await this.smartPlay(animation);
  }

  playStun(): Promise<void> {
    this.hud?.showPopPic(BASE_ATTR.stunRate);
    return this.smartPlay('stun', true);
  }

  /** Falls once, however many blows follow. */
  async playDead(): Promise<void> {
    if (this.isFallen) return;
    this.isFallen = true;
    stopTweens(this.body);
    const slip = lyingLength * this.body.scaleY - roomBehind;
    if (!this.mountModel) tween(this.body).to(0.4, { x: this.dir * slip }, 'quadOut');
    const dying = this.smartPlay('die');
    const spine = this.roleModel?.spine;
    if (spine) this.fall = game.wait((1000 * spine.length(this.ownName('die'))) / spine.timeScale);
    await dying;
    if (this.isFallen) this.hud?.show(false);
  }

  async playRevive(): Promise<void> {
    if (!this.isFallen) return;
    this.standUp();
    this.resetPosition();
    void this.showEffect('Effect/skill/skill_revival', 'root');
    await this.smartPlay('idle', true);
  }

  /** @param effect mask of `E_ATTACK_EFFECT` bits */
  async playHurt(value: number, effect: number | null): Promise<void> {
    if (FuncResult_Hurt.isMiss(effect)) await BattleHelper.delayCall(400);
    else if (value < 0) await this.smartPlay('hurt');
  }

  /** A blow has landed on this figure, which has begun to flinch or to fall. Nothing waits for what is seen of it. */
  struckBy(attacker: ActorView | undefined, effect: number | null): void {
    const heavy = this.isFallen || FuncResult_Hurt.isCrit(effect);
    const seconds = (heavy ? heavyImpactTime : impactTime) / BattleData.Instance.battleSpeed;
    holdImpact(attacker?.skeletons ?? [], this.skeletons, seconds, true);
    if (FuncResult_Hurt.isCrit(effect)) void this.showEffect(criticalEffect, 'hurtpoint');
    if (heavy) void BattleHelper.shakeScreen(this.isFallen ? lastShake : criticalShake);
    if (this.actor?.isStun || FuncResult_Hurt.isStun(effect)) this.giveWay(push);
  }

  /** A short step back from the attacker, and home again. */
  private giveWay(distance: number): void {
    if (this.isFallen) return;
    stopTweens(this.body);
    tween(this.body)
      .speed(BattleData.Instance.battleSpeed)
      .to(0.05, { x: -this.dir * distance }, 'cubicOut')
      .to(0.2, { x: 0 }, 'quadInOut');
  }

  /** The replay was skipped: the figure stands or lies on its place as the battle leaves it. */
  showOutcome(): void {
    this.resetPosition();
    if (this.actor && !this.isPet && !this.actor.isAlive()) {
      void this.playDead();
      return;
    }
    this.standUp();
    this.rest();
  }

  private standUp(): void {
    this.isFallen = false;
    stopTweens(this.body);
    this.body.x = 0;
    this.hud?.show(true);
  }

  // Numbers, bars and buffs

  /**
   * @param sound of the hit, below "Effect/Fight"
   * @param aside whether the number stands back behind that of the blow
   */
  onHit(value: number, effect: number | null, sound = '', aside = false): void {
    if (!this.hud) return;
    if (FuncResult_Hurt.isMiss(effect)) {
      this.hud.showPopPic(BASE_ATTR.avoidRate);
      playSound(Effect_Enum.avoid);
      this.giveWay(dodge);
      return;
    }
    const critical = FuncResult_Hurt.isCrit(effect);
    if (critical) this.hud.showPopTextCrit(value, aside);
    else this.hud.showPopText(value, aside);
    if (sound) playSound(`Effect/Fight/${sound}`);
    if (critical) playSound(Effect_Enum.crit);
  }

  onHeal(value: number, aside = false): void {
    if (!this.hud) return;
    this.hud.showPopText_heal(value, aside);
    if (value > 0) playSound(Effect_Enum.heal);
  }

  updateHP(): void {
    this.hud?.updateHP();
  }

  updateMP(): void {
    this.hud?.updateMP();
  }

  addBuf(bufId: number): void {
    this.hud?.uiBuf.addBuf(bufId);
  }

  removeBuf(bufId: number): void {
    this.hud?.uiBuf.removeBuf(bufId);
  }

  /** Plays an effect at a bone of the figure. */
  async showEffect(url: string, bone: string): Promise<void> {
    if (url && this.node.valid) await showEffectAt(url, this.pointAt(bone || 'root'), this.dir);
  }

  // Moving

  /** Runs up to the actor's target and stops in front of it. */
  async moveToTarget(): Promise<void> {
    const target = viewOf(this.actor?.curTarget);
    if (!target?.node.valid) return;
    const gap = (this.width + target.width) / 2;
    this.node.z = this.isPet ? 12 : 2;
    await this.walkTo({ x: target.node.x + target.dir * gap, y: target.node.y });
  }

  async backToOriginPos(): Promise<void> {
    await this.walkTo(this.originPos);
    this.node.z = this.isPet ? 10 : 1;
  }

  resetPosition(): void {
    this.stopWalking();
    this.node.setPosition(this.originPos.x, this.originPos.y);
    this.node.z = this.isPet ? 10 : 1;
  }

  /** Ends on arrival, or when the figure is put somewhere else or destroyed. */
  private async walkTo(to: Point): Promise<void> {
    const { node } = this;
    if (!node.valid || this.isFallen || (node.x === to.x && node.y === to.y)) return;
    this.stopWalking();
    const dir = Math.sign(to.x - node.x) || this.dir;
    this.face(dir);
    await new Promise<void>(arrived => {
      this.walk = { to, arrived };
      // A figure that turns round breaks off its blow, which would otherwise end behind its back.
      this.rest(dir === this.dir);
    });
  }

  private stopWalking(): void {
    const { walk } = this;
    this.walk = undefined;
    this.face(this.dir);
    walk?.arrived();
  }

  private face(dir: number): void {
    const size = this.config?.FightScale || 1;
    this.body.setScale(dir * size, size);
  }

  private readonly update = (seconds: number): void => {
    const { walk, node } = this;
    if (!walk) return;
    const step = 2 * (this.config?.moveSpd || Number.POSITIVE_INFINITY) * seconds * BattleData.Instance.battleSpeed;
    const dx = walk.to.x - node.x;
    const dy = walk.to.y - node.y;
    const share = step / Math.hypot(dx, dy);
    if (share < 1 && node.valid) {
      node.setPosition(node.x + dx * share, node.y + dy * share);
      return;
    }
    node.setPosition(walk.to.x, walk.to.y);
    this.stopWalking();
    this.rest();
  };
}
