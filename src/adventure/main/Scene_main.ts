import { BattleMode } from '../../battle/BattleMode';
import {
  ConditionBagType,
  EItemId,
  ELootDropAdventureStatus,
  type EPAUSEREASON,
  EQUIP_MSG,
  LOOTDROP_ADVENTURE_MSG,
  PAY_MSG,
} from '../../core/Enums';
import { logger } from '../../core/Logger';
import { game, type Node, type Point, register, Sprite } from '../../engine';
import type { item_dropEquip } from '../../equip/drops/item_dropEquip';
import { celebrateQuality } from '../../equip/drops/newQuality';
import { EquipData } from '../../equip/EquipData';
import type { Piece } from '../../equip/worn/WornEquipment';
import { RoleData } from '../../hero/RoleData';
import { WS } from '../../net/WS';
import { PayData } from '../../shop/pay/PayData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { shownHeadline } from '../../ui/kit/headline';
import { openWindow } from '../../ui/neighbours';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { UIbase } from '../../ui/window/UIbase';
import { G_FunUnlockMgr } from '../FunUnlockMgr';
import { G_LootDropAdventureMgr } from '../field/LootDropAdventureMgr';
import { GuideData } from '../guide/GuideData';
import { StoryMgr } from '../story/StoryMgr';
import { DropField } from './DropField';
import { isNight, sceneryOf } from './firstPictures';
import { PauseList } from './PauseList';
import { PickQueue } from './PickQueue';

/** Milliseconds on the main screen after which the player has not gone on into another window. */
const nextWindowTime = 600;

const stopAutoMode = () => openWindow('UI_Main')?.stopAutoMode();

/** The adventure field under the main screen: the scenery, the equipment that lies there, and what a stake hit does. */
export class Scene_main extends UIbase {
  static {
    register(Scene_main, 'Scene_main');
  }

  static override Instance: Scene_main | undefined;

  private readonly pauses = new PauseList();
  private readonly picks = new PickQueue(first => this.pickInTurn(first));
  private drops!: DropField;
  /** The pass of the automatic mode that is sorting the dropped pieces, and in the end offers what is left. */
  private pass: { offers: boolean } | undefined;

  override InitUI(): void {
    this.drops = new DropField(this.part('drops'));
  }

  override start(): void {
    this.on(EQUIP_MSG.DEOPAREA_INIT, this.initDropEquips);
    this.on(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_EQUIP_PICKING, () => {
      const { autoModeStart, dropArea } = EquipData.Instance;
      // A tap may have been quicker: a player who then leaves the pieces lying is not asked again.
      if (!autoModeStart && dropArea.length && !this.picks.isRunning) void this.teamPickEquip();
    });
    this.on(PAY_MSG.ON_PAY_CONDITION_BAG_CHANGE, () => {
      if (PayData.Instance.bagList.length) void PayData.Instance.openConditionGiftPack();
    });
    this.keepDropsOnGround();
    this.initDropEquips();
  }

  /** The ground moves when the screen changes its shape. */
  private keepDropsOnGround(): void {
    const follow = () => {
      this.part('drops').y = this.dropOrigin().y - this.node.worldPosition.y;
    };
    follow();
    game.events.on('resize', follow, this);
  }

  override _onDestroy(): void {
    game.events.offTarget(this);
    this.pass = undefined;
    this.pauses.end();
  }

  /** Shows the field as it looks at an hour of the day, by default at the present one. */
  async showBg(hour?: number): Promise<void> {
    const night = isNight(hour);
    const { back, front } = sceneryOf(night);
    const show = (sprite: Sprite, picture: string) =>
      BundleMgr.loadSpriteFrame(picture, sprite, true).catch(error =>
        logger.error(`The field has no picture ${picture}`, error),
      );
    // The parts of the land beside are named as their pictures end.
    const parts = this.node.find('sides')!.children.flatMap(side => side.children);
    const sides = parts.map(part => show(part.get(Sprite)!, `${back}${part.name}`));
    await Promise.all([
      show(this.node.find('bg')!.get(Sprite)!, back),
      show(this.node.find('front')!.get(Sprite)!, front),
      ...sides,
    ]);
    if (!this.valid) return;
    this.node.find('day')!.active = !night;
    this.node.find('night')!.active = night;
  }

  // Dropped equipment

  get dropNodes(): item_dropEquip[] {
    return this.drops.nodes;
  }

  /** The place before the monster from which equipment jumps out. */
  get stakeNode(): Node {
    return this.node.find('stakeNode')!;
  }

  dropOrigin(): Point {
    return this.stakeNode.worldPosition;
  }

  /** A piece comes out of the stake that the player has not seen before. */
  dropEquip(piece: Piece): Promise<void> {
    celebrateQuality(piece, this.stakeNode.parent!, this.dropOrigin());
    return this.drops.drop(piece);
  }

  async dropEquips(): Promise<void> {
    await Promise.all(EquipData.Instance.dropArea.map(piece => this.drops.drop(piece)));
  }

  /** Lays the whole drop area out afresh. */
  initDropEquips(): void {
    this.drops.clear();
    this.pickUpOver();
    void this.dropEquips();
  }

  // Stake hits

  /** One blow: by a tap, or without an event by the automatic mode, which calls this every frame. */
  attackStake(event?: unknown): void {
    const equipment = EquipData.Instance;
    if (event ? !this.takesTap() : !equipment.autoClick || this.decomparing) return;
    if (!equipment.dropArea.length) this.requestHit();
    else if (equipment.autoModeStart) void this.autoPass();
    else void this.teamPickEquip();
  }

  /** Whether a tap goes on to the fight. One that does not may have ended the automatic mode or a stale pause. */
  private takesTap(): boolean {
    if (EquipData.Instance.autoModeStart) {
      stopAutoMode();
      return false;
    }
    const adventure = G_LootDropAdventureMgr;
    // The monster is falling: what it left is offered when it has gone.
    if (adventure.__status__ === ELootDropAdventureStatus.ROUND_WAITING_CHEST) return false;
    const uncovered = !GuideData.Instance.isForce() && UIFramework.instance.isUImain();
    if (adventure.m_drop.length || adventure.checkExtraRewardList()) {
      if (!uncovered || UIFramework.teamRun) return false;
      // No popup is left that would empty the lists.
      adventure.m_drop = [];
      adventure.clearExtraRewardList();
    }
    if (!this.makeEquipPause || !uncovered) return true;
    // The pause is not stale: a battle waits for the server before it shows, or somebody is about to speak.
    if (BattleMode.manager || G_FunUnlockMgr.isRunning || StoryMgr.Instance.storyList.length) return false;
    logger.error('触发了终极保险！', [...this.pauses.reasons]);
    this.setEquipPauseEnd();
    return false;
  }

  private requestHit(): void {
    // No further hit is due while the last one is under way, so it may take the last stone.
    if (RoleData.Instance.stoneNum > 0 || G_LootDropAdventureMgr.isFinishing) {
      this.emit(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_ADVENTURE_CLICK);
      return;
    }
    // The automatic mode goes on behind other windows. Only the main screen says that it has come to its end.
    if (!UIFramework.instance.isUImain()) return;
    stopAutoMode();
    void showTips('ItemUse_VitNotEnough');
    GameMgr.Instance.showPropsGetWays(EItemId.stamina, 1);
    void PayData.Instance.checkConditionBag(ConditionBagType.Type_Labor);
  }

  /** A pass of the automatic mode runs. */
  get decomparing(): boolean {
    return this.pass !== undefined;
  }

  /** Ends the pass of the automatic mode; it breaks down nothing more. */
  pickUpOver(): void {
    this.pass = undefined;
  }

  /** Breaks down what the player's settings do not keep, newest first, and offers the rest. The next frame hits. */
  private async autoPass(): Promise<void> {
    // A breakdown that was lost with the connection is tried again when that is back. The new drop area then ends the
    // pass, but what is on offer stays with the player.
    if (this.drops.isLoading || WS.reconnecting || this.picks.isRunning) return;
    const pass = { offers: false };
    this.pass = pass;
    const pieces = [...EquipData.Instance.dropArea].reverse();
    let offer = false;
    try {
      for (const piece of pieces) {
        const icon = this.drops.nodeOf(piece);
        // A piece whose breakdown failed has no icon any more. No monster comes while it lies there, so it is offered.
        if (!icon || icon.autoCheck()) offer = true;
        else await icon.decompare(pieces.length);
        if (this.pass !== pass) return;
      }
      while (offer && (this.makeEquipPause || this.fishPause)) {
        await Promise.all([this.waitMakeEquipPause(), this.waitFishPause()]);
      }
      pass.offers = offer;
      if (!offer || !this.valid || !EquipData.Instance.dropArea.length) return;
      await this.teamPickEquip();
      // A tap too many on the offer would end the mode.
      UIFramework.renew();
    } catch (failure) {
      logger.warn('A piece was not broken down', failure);
    } finally {
      if (this.pass === pass) this.pickUpOver();
    }
  }

  // Picking

  /**
   * Offers the dropped equipment when its turn has come. True when none is left; if the player leaves pieces lying, the
   * automatic mode stops.
   */
  async teamPickEquip(first?: Piece): Promise<boolean> {
    let picked: boolean | undefined;
    do {
      await this.waitUndisturbed();
      if (!this.valid || this.isSorted()) return false;
      picked = await this.picks.request(first, GuideData.Instance.isForce());
    } while (picked === undefined);
    if (!picked && this.valid && EquipData.Instance.dropArea.length) stopAutoMode();
    return picked;
  }

  /**
   * Ends when nothing holds the picking back and the player looks at the field, not at a window. Never waits within the
   * queue of popups: what ends a pause may be a popup that is still in there.
   */
  private async waitUndisturbed(): Promise<void> {
    while (this.valid && this.isDisturbed()) {
      await this.waitMakeEquipPause();
      if (!this.isCovered()) continue;
      while (this.valid && this.isCovered()) await game.wait(100);
      // A player who closes a window may be on the way into the next one.
      await game.wait(nextWindowTime);
    }
  }

  private isDisturbed(): boolean {
    return this.makeEquipPause || this.isCovered();
  }

  /** A forced guide may lead from a window to the dropped equipment. */
  private isCovered(): boolean {
    return GuideData.Instance.isForce() ? Boolean(shownHeadline()) : !UIFramework.instance.isUImain();
  }

  /** An automatic mode that has begun meanwhile deals with the pieces itself, also while none of its passes runs. */
  private isSorted(): boolean {
    return EquipData.Instance.autoModeStart && !this.pass?.offers;
  }

  /** Gives its turn away when a pause, a window of the player or the automatic mode has begun meanwhile. */
  private async pickInTurn(first?: Piece): Promise<boolean | undefined> {
    if (!this.valid) return false;
    return this.isDisturbed() || this.isSorted() ? undefined : this.pickEquip(first);
  }

  /** Opens the window for dropped equipment at once. False when nothing lies there or the player leaves pieces lying. */
  pickEquip(first?: Piece): Promise<boolean> {
    if (!EquipData.Instance.dropArea.length) return Promise.resolve(false);
    return new Promise(end => {
      const opening = openUI(
        'UI_Equip_Wear',
        first,
        () => end(true),
        () => end(false),
      );
      void opening.then(shown => shown || end(false));
    });
  }

  // Why dropped equipment is not offered now

  /** Holds back the picking of dropped equipment for a reason, or takes that reason back. */
  changeEquipPause(reason: EPAUSEREASON, on = true): void {
    this.pauses.change(reason, on);
    logger.log('changeEquipPause', reason, on, this.pauses.reasons);
  }

  get makeEquipPause(): boolean {
    return this.pauses.reasons.length > 0;
  }

  setEquipPauseEnd(): void {
    this.pauses.clear();
  }

  waitMakeEquipPause(): Promise<void> {
    return this.pauses.wait();
  }

  get fishPause(): boolean {
    return this.pauses.fishPause;
  }

  set fishPause(on: boolean) {
    this.pauses.fishPause = on;
  }

  waitFishPause(): Promise<void> {
    return this.pauses.waitFish();
  }

  /** The connection was restored without a new login: nothing here has to be renewed. */
  reLink(): void {}
}
