import { checkBoxType, SMALL_PREFEB } from '../../core/Enums';
import { arrangeNow, type Node, register, ScrollView, Toggle } from '../../engine';
import { fillCells } from '../../ui/items/cells';
import { setTone } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { FishData } from '../FishData';
import type { FishInfo } from '../FishRecord';
import { E_FISH_HANDLETYPE } from '../fishRules';
import { CatchPopup } from './CatchPopup';
import { item_fish_newfish } from './item_fish_newfish';
import { item_fish_oldfish } from './item_fish_oldfish';
import { Trophy } from './Trophy';

/** The tank fish of a `FishItemCfg` row (`key`) is to stand at a place of the carousel (`val`). */
interface MoveHint {
  key: number;
  val: number;
}

/** Cards shrink by a tenth on their way to this distance from the middle. */
const farthest = 580;
const snapTime = 0.15;

/** A catch beside the tank fish that it may replace. */
export class UI_Fish_Compare extends CatchPopup {
  static {
    register(UI_Fish_Compare, 'UI_Fish_Compare');
  }

  private canReplace: FishInfo[] = [];
  private selected = 0;
  /** The player has touched the carousel: where it comes to rest, a card is chosen. */
  private autoChose = false;

  private get replaceItem(): FishInfo | undefined {
    return this.canReplace[this.selected];
  }

  private get carousel(): ScrollView {
    return this.part('oldFishSV', ScrollView);
  }

  private get cards(): readonly Node[] {
    return this.part('list').children;
  }

  override _onLoad(): void {
    this.bindTouchEnd('btn_confirm', () => this.wear(true));
    this.bindTouchEnd('btn_cancel', () => this.compare(true));
    this.part('autoCompareCheck', Toggle).turned = on => this.B_autoCompare(on);
    this.carousel.node.capture('touch-start', () => (this.autoChose = true));
    this.carousel.events.on('ended', this.scrollEnd, this);
  }

  override init(fish: FishInfo, selected = 0, hint?: MoveHint, taskOver?: () => void, taskBreak?: () => void) {
    this.offer(fish, taskOver, taskBreak);
    return this.fill(selected, hint);
  }

  override update(): void {
    for (const card of this.cards)
      card.setScale(1 - (Math.min(Math.abs(this.distance(card)), farthest) / farthest) * 0.1);
  }

  private B_autoCompare(on: boolean): void {
    FishData.Instance.autoCompare = on;
  }

  private async fill(selected: number, hint?: MoveHint): Promise<void> {
    const data = FishData.Instance;
    this.part('autoCompareCheck', Toggle).setSilently(data.autoCompare);
    this.part('trophy', Trophy).show(this.item);
    const candidates = data.getReplaceFish(this.item);
    if (hint) {
      const from = Math.max(0, candidates.map(({ cfgId }) => cfgId).lastIndexOf(hint.key));
      candidates.splice(hint.val, 0, ...candidates.splice(from, 1));
    }
    this.canReplace = candidates;
    // A fish of the same breed leaves a single candidate.
    this.setSelect(Math.min(selected, candidates.length - 1));
    const filled = await fillCells(
      this.part('list'),
      SMALL_PREFEB.item_fish_oldfish,
      item_fish_oldfish,
      candidates,
      (cell, fish, i) => cell.init(fish, () => this.carousel.scrolling || this.chose(i)),
    );
    if (!filled) return;
    arrangeNow();
    this.chose(this.selected, 0);
  }

  private setSelect(index: number): void {
    this.selected = index;
    const offer = this.part('newFish', item_fish_newfish);
    offer.init(this.item, this.replaceItem);
    // The former tank fish is offered in turn: only a gain is golden, or the two would change places for ever.
    setTone(this.part('btn_confirm'), offer.diffPower > 0 ? 'gold' : 'blue');
    setTone(this.part('btn_cancel'), offer.diffPower > 0 ? 'red' : 'gold');
  }

  /** Selects a card and brings it to the middle. */
  private chose(index: number, seconds = snapTime): void {
    const card = this.cards[index];
    if (!card) return;
    this.autoChose = false;
    this.setSelect(index);
    for (const each of this.cards) each.get(item_fish_oldfish)!.showSelected(each === card);
    this.carousel.scrollTo({ x: card.x - this.cards[0]!.x }, seconds);
  }

  private scrollEnd(): void {
    if (!this.autoChose) return;
    this.autoChose = false;
    this.scheduleOnce(() => {
      const distances = this.cards.map(card => Math.abs(this.distance(card)));
      this.chose(distances.indexOf(Math.min(...distances)));
    });
  }

  /** From the middle of the carousel, where the first card stands before any scrolling. */
  private distance(card: Node): number {
    return card.x - this.cards[0]!.x - this.carousel.offset.x;
  }

  private async wear(ask: boolean): Promise<void> {
    const data = FishData.Instance;
    const { item, replaceItem } = this;
    if (!replaceItem || this.carousel.scrolling) return;
    if (ask && data.autoCompare && data._powerLowTips_auto && this.part('newFish', item_fish_newfish).diffPower < 0) {
      this.question(checkBoxType.fish_decompose_auto, () => this.wear(false));
      return;
    }
    if (!(await this.send(E_FISH_HANDLETYPE.Fish_Handle_Type_Replace, replaceItem.id))) return;
    const returned = data.pendingCatch;
    if (!returned) {
      this.finish();
      return;
    }
    // The former tank fish hangs on the hook now, and is offered in turn.
    this.item = returned;
    await this.fill(this.selected, { key: item.cfgId, val: this.selected });
    UIFramework.renew();
  }

  private async compare(ask: boolean): Promise<void> {
    const data = FishData.Instance;
    if (ask && data._powerLowTips && this.canReplace.some(kept => data.powerGain(this.item, kept) > 0))
      this.question(checkBoxType.fish_decompose, () => this.compare(false));
    else await this.breakDown();
  }

  private question(type: checkBoxType, confirmed: () => unknown): void {
    void openUI('UI_CheckboxTips', type, () => this.valid && !this.isClose && confirmed());
  }
}
