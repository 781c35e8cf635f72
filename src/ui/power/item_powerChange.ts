import { COMMON_MSG, SMALL_EFFECT } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeBackToPool, nodeChildrenBackToPool } from '../../core/pool/ObjectPool';
import { game, Label, type Node, register, stopTweens, tween } from '../../engine';
import { Headline, shownHeadline, shownTitle } from '../kit/headline';
import { GuiWindow } from '../window/GuiWindow';
import { item_powerChange_powerNum } from './item_powerChange_powerNum';
import { digitsOf, rollingPlaces } from './rollingDigits';

/** Seconds: until the number appears, until it rolls, between two places, how long the result stays, and fades. */
const times = { appear: 0.1, roll: 0.4, place: 0.1, stand: 1, fade: 0.15 };

/** How far above the middle it is: over the figures of windows, whose titles and counters are higher up. */
const aboveMiddle = 400;
/** Height of this popup. */
const height = 112;
/** How far a window's ribbon reaches from its middle. */
const ribbonReach = { up: 45, down: 45 };

/**
 * Above a title that would lie under it. Where the screen has no room for that, it covers the hair of a celebrated
 * figure rather than the words below, and in other windows what lies below the title.
 */
function placeFor(popup: Node): number {
  const head = shownHeadline();
  const title = head ?? shownTitle();
  if (!title) return aboveMiddle;
  const { up, down } = head?.get(Headline) ?? ribbonReach;
  const y = title.worldPosition.y - popup.worldPosition.y;
  const covered = y - down < aboveMiddle + height / 2 && y + up > aboveMiddle - height / 2;
  if (!covered) return aboveMiddle;
  const above = y + up + height / 2;
  const highest = (game.visibleSize.height - height) / 2;
  return head || above <= highest ? Math.min(above, highest) : y - down - height / 2;
}

/** Shows how the fight power changes: the old number with the amount, then its digits roll to the new one. */
export class item_powerChange extends GuiWindow {
  static {
    register(item_powerChange, 'item_powerChange');
  }

  private power!: Node;

  override onLoad(): void {
    super.onLoad();
    this.power = this.part('power');
    EventMgr.Instance.GameEvent.Register(COMMON_MSG.POWERCHANGE, this.hide, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  async init(oldPower: number, change: number): Promise<void> {
    const { node, power } = this;
    node.opacity = 255;
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.POWERCHANGE, node.id);
    const panel = this.part('panel');
    panel.active = false;
    const place = () => {
      panel.y = placeFor(node);
    };
    place();
    // The window of a new level may open only after the power has changed.
    this.schedule(place, 0.1);
    for (const [name, shown] of [
      ['add', change > 0],
      ['sub', change < 0],
    ] as const) {
      const group = this.part(name);
      stopTweens(group);
      group.active = shown;
      group.opacity = 255;
      this.part(`${name}Num`, Label).text = `${Math.abs(change)}`;
    }
    const before = digitsOf(oldPower);
    const after = digitsOf(oldPower + change);
    const count = Math.max(before.length, after.length);
    logger.log('powerchange digit', count);
    nodeChildrenBackToPool(power);
    const places = await getPoolNodeByUrl(SMALL_EFFECT.item_powerChange_powerNum, count);
    if (!this.valid || !node.parent) {
      places.forEach(nodeBackToPool);
      return;
    }
    this.scheduleOnce(() => {
      // Its effects play whenever they appear.
      panel.active = true;
      const digits = places.map(place => power.addChild(place).get(item_powerChange_powerNum)!);
      for (const [i, digit] of digits.entries()) digit.init(before[i] ?? -1);
      tween(this.part(change > 0 ? 'add' : 'sub'))
        .delay(0.5)
        .to(0.4, { opacity: 0 });
      this.scheduleOnce(() => this.roll(digits, after, rollingPlaces(oldPower, change)), times.roll);
    }, times.appear);
  }

  private roll(digits: readonly item_powerChange_powerNum[], target: readonly number[], places: number): void {
    for (const [i, digit] of digits.slice(0, places).entries()) digit.turn(target[i] ?? -1, times.place * i);
    const fade = () =>
      tween(this.node)
        .to(times.fade, { opacity: 0 })
        .call(() => this.back());
    this.scheduleOnce(fade, times.stand + times.place * places);
  }

  /** A newer change takes the place of this one. */
  hide(nodeId: number): void {
    if (nodeId !== this.node.id) this.node.opacity = 0;
  }

  /** Returns the popup and its digits to their pools. */
  back(): void {
    this.unscheduleAll();
    nodeChildrenBackToPool(this.power);
    nodeBackToPool(this.node);
  }
}
