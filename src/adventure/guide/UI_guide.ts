import { COMMON_MSG, EPAUSEREASON } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { Clips, game, type Node, type Point, register, Shape, type TouchInfo } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { RoleData } from '../../hero/RoleData';
import { openWindow } from '../../ui/neighbours';
import { E_PAGE_LAYER } from '../../ui/page/PageConfigs';
import { isNear } from '../../ui/page/SecondTap';
import { UIFramework } from '../../ui/page/UIFramework';
import { UIbase } from '../../ui/window/UIbase';
import { G_FunUnlockMgr } from '../FunUnlockMgr';
import { TaskData } from '../TaskData';
import { item_task } from '../task/item_task';
import { GuideData, idleGroup } from './GuideData';
import { isInSight } from './targets';

const fingerSpeed = 1.2;
/** Room between a target and the edge of the light around it. */
const holeMargin = 14;
const holeRadius = 30;
/** Closer to the right or lower edge than this, the hand comes from the other side. */
const handRoom = 110;
/** Buttons of this width or more have words in the middle: the hand taps `beside` them. */
const wordy = { width: 200, beside: 88 };
/** Milliseconds after which a further tap at one spot is a new decision. */
const lookingUp = 600;

const noOffset: Point = { x: 0, y: 0 };

/**
 * Lies over the whole game while a player is in it. It draws the guide's finger and hole, holds back taps during
 * a forced step, and tells everybody of each touch without taking it.
 */
export class UI_guide extends UIbase {
  static {
    register(UI_guide, 'UI_guide');
  }

  static override Instance: UI_guide | undefined;

  /** The square around the target in which taps count. The light that the player sees lies closer around it. */
  mask!: Node;
  maskHole!: Node;
  maskBg!: Node;
  clickMask!: Node;
  hand!: Node;
  /** Seconds without a touch; −1 once the idle hint has run. */
  time = 0;
  targetNode: Node | undefined;
  skew = noOffset;
  FingerType = 0;
  /** A tap is being replayed. */
  guideEvent = false;

  private stopWatching: () => void = () => {};
  private lastTap = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };

  override InitUI(): void {
    this.mask = this.part('mask');
    this.maskHole = this.part('maskHole');
    this.maskBg = this.part('maskBg');
    this.clickMask = this.part('clickMask');
    this.hand = this.part('hand');
  }

  override _onLoad(): void {
    this.stopWatching = game.touch.observe((type, touch, target) => {
      if (type === 'touch-move') return;
      this.time = 0;
      if (type === 'touch-start') {
        this.emit(COMMON_MSG.CLICK_START);
        // These taps do not mean that the player turns away from the finger: one while it is hidden, one that is held
        // back while a page opens or closes, one that only follows others before the player has looked up, and one on
        // what the finger points at, which may still be busy with an earlier tap.
        const guide = GuideData.Instance;
        const hidden = guide.telling || !this.hand.active || !this.hand.opacity;
        const follows = [this.targetNode, guide.used].some(node => node && target?.isInside(node));
        const goesOn = isNear(this.lastTap, touch) && game.watched - this.lastTap.time < lookingUp;
        this.lastTap = { x: touch.x, y: touch.y, time: game.watched };
        guide.clickClear = !hidden && !follows && !goesOn && !UIFramework.instance.holdsBack(touch, target);
        return;
      }
      this.emit(COMMON_MSG.CLICK, touch);
      // By then the tapped control has reported to the guide.
      this.scheduleOnce(() => this.reset(), 0);
    });
  }

  override _onDestroy(): void {
    this.stopWatching();
  }

  showFinger(target: Node, offset = noOffset, fingerType = 0): void {
    this.targetNode = target;
    this.skew = offset;
    this.FingerType = fingerType;
    const { x, y } = this.aim();
    const clips = this.hand.first(Clips)!;
    const beside = !offset.x && !offset.y && target.width >= wordy.width ? wordy.beside : 0;
    clips.node.x = beside;
    this.hand.setPosition(x, y);
    this.hand.setScale(
      x + beside > this.node.width / 2 - handRoom ? -1 : 1,
      y < handRoom - this.node.height / 2 ? -1 : 1,
    );
    // A popup may come over the target of a soft step.
    this.hand.opacity = this.mask.active || isInSight(target) ? 255 : 0;
    if (this.hand.active) return;
    this.hand.active = true;
    clips.speed = fingerType || fingerSpeed;
    clips.play();
  }

  /** With a finger type the darkness is not seen, but taps still pass only through the hole. */
  showMask(target: Node, offset = noOffset, fingerType = 0): void {
    const { mask, maskHole, maskBg } = this;
    mask.active = maskHole.active = true;
    mask.opacity = maskHole.opacity = fingerType ? 0 : 255;
    this.showFinger(target, offset, fingerType);
    const side = 2 * Math.max(target.width, target.height);
    mask.setSize(side, side);
    mask.setPosition(this.hand.x, this.hand.y);
    const rect = target.worldRect();
    const { x, y } = this.node.toLocal(rect.x + rect.width / 2, rect.y + rect.height / 2);
    const w = Math.min(rect.width + 2 * holeMargin, this.node.width);
    const h = Math.min(rect.height + 2 * holeMargin, this.node.height);
    maskHole.setPosition(x, y);
    maskHole.setSize(w, h);
    maskBg.setPosition(-mask.x, -mask.y);
    maskBg.setSize(this.node.width + 2 * holeRadius, this.node.height + 2 * holeRadius);
    const shade = maskBg.get(Shape)!;
    const { hole } = shade;
    if (hole?.x !== x || hole.y !== y || hole.w !== w || hole.h !== h) shade.hole = { x, y, w, h, radius: holeRadius };
  }

  hideMask(clearFinger = false): void {
    this.mask.active = this.maskHole.active = false;
    if (!clearFinger) return;
    this.hand.active = false;
    this.targetNode = undefined;
  }

  /** While set, no tap reaches the game. */
  blockTaps(on: boolean): void {
    this.clickMask.active = on;
  }

  /** After a touch: the idle time begins anew, and a soft step that the touch did not serve is dropped. */
  reset(): void {
    this.time = 0;
    const guide = GuideData.Instance;
    if (guide.clickClear && guide.nowGroup && !guide.isForce()) guide.clearGuide();
  }

  /** Ends whatever the guide was doing. */
  over(): void {
    openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.GUIDE, false);
    this.guideEvent = false;
    GuideData.Instance.clearGuide();
    this.reset();
  }

  /** A tap on the click mask: within the hole it goes on to the target. */
  async B_clickMaskEvent(touch: TouchInfo): Promise<void> {
    const guide = GuideData.Instance;
    if (openWindow('UI_Drama')) return;
    logger.log('guide 点击了强引导', this.mask.active);
    if (!this.mask.active || this.guideEvent || !guide.targetEvent) return;
    const { x, y } = this.mask.toLocal(touch.x, touch.y);
    if (Math.max(Math.abs(x), Math.abs(y)) > this.mask.width / 2) return;
    logger.log('guide 触发强引导事件', guide.nowStepKey, guide.nextStepKey);
    this.guideEvent = true;
    try {
      await guide.targetEvent(touch);
    } finally {
      this.guideEvent = false;
    }
  }

  override update(seconds: number): void {
    const target = this.targetNode;
    const guide = GuideData.Instance;
    if (!target) {
      this.countIdleTime(seconds);
      guide.findWay();
    } else if (!target.valid || !target.activeInHierarchy) {
      if (guide.isForce()) guide.clearGuide();
      else this.hideMask(true);
    } else if (this.mask.active) this.showMask(target, this.skew, this.FingerType);
    else this.showFinger(target, this.skew, this.FingerType);
  }

  private countIdleTime(seconds: number): void {
    if (this.time < 0 || !isIdle()) return;
    this.time += seconds;
    if (this.time < GuideData.Instance.time) return;
    this.time = -1;
    void GuideData.Instance.run(idleGroup);
  }

  /** Where the finger points, in the overlay's space. */
  private aim(): Point {
    const { x, y, width, height } = this.targetNode!.worldRect();
    return this.node.toLocal(x + width / 2 + this.skew.x, y + height / 2 + this.skew.y);
  }
}

/** Whether a player who is still learning looks at the main screen with nothing going on. */
function isIdle(): boolean {
  const guide = GuideData.Instance;
  const level = RoleData.Instance.rolebase.baseLevel;
  return (
    item_task.Instance?.node.activeInHierarchy === true &&
    !TaskData.Instance.mainChainDone &&
    level > 0 &&
    level <= guide.maxLevel &&
    !guide.isForce() &&
    !guide.telling &&
    !G_FunUnlockMgr.isRunning &&
    !EquipData.Instance.autoModeStart &&
    UIFramework.instance.isUImain() &&
    !UIFramework.getTop(E_PAGE_LAYER.LOGIN) &&
    !UIFramework.getTop(E_PAGE_LAYER.STORY) &&
    !openWindow('UI_Drama') &&
    // A player who has opened the drawer of the activities is looking for one.
    !openWindow('UI_Main')?.node.find('root_drawer')?.active
  );
}
