import { GuideData } from '../../../adventure/guide/GuideData';
import { CARD_MSG, GUIDE_KEY, SMALL_PREFEB } from '../../../core/Enums';
import { nodeChildrenBackToPool } from '../../../core/pool/ObjectPool';
import { Clips, type Node, register, ScrollView } from '../../../engine';
import { showAttributeLines } from '../../../ui/items/attributeLines';
import { fillCells } from '../../../ui/items/cells';
import { setTone } from '../../../ui/kit';
import { openWindow } from '../../../ui/neighbours';
import { guideOpenUI, openUI } from '../../../ui/page/opening';
import { showCornerHint, showCornerPoint } from '../../../ui/redpoint/showRedPoint';
import { onItemChange } from '../../../ui/window/itemChanges';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { CardsData } from '../CardsData';
import { ticketsOwned } from '../call/parts';
import { item_battle_card } from './item_battle_card';
import { item_card } from './item_card';

/** The hub of the rune cards: the lineup, what all cards give, and the collection. */
export class UI_Card extends MiddleWindow {
  static {
    register(UI_Card, 'UI_Card');
  }

  override InitUI(): void {
    this.on(CARD_MSG.CHANGE, () => {
      this.showState();
      void this.showCardsList(false);
    });
    // Rune stones and the role's level change the red points and locks without a card notice.
    onItemChange(this, () => {
      this.showSlots();
      void this.showCardsList(false);
    });
    this.schedule(() => this.callRedPoint(), 1);
    this.part('scView', ScrollView).events.on('began', this.scMove, this);
  }

  override init(): void {
    this.showState();
    this.part('scView', ScrollView).scrollToTop();
  }

  /** All but the collection, which stays where the player looks. */
  private showState(): void {
    this.showSlots();
    this.showAttrs();
    showCornerHint(this.part('carryBtn'), CardsData.Instance.canCarryLevelUp());
    this.callRedPoint();
  }

  /** The window grows with its cards in it, wherever it was opened from. */
  override _beforeOpen(): Promise<void> {
    return this.showCardsList();
  }

  override OnDisable(): void {
    nodeChildrenBackToPool(this.part('cardsList'));
  }

  /** Without `refresh` the cells keep their order. */
  async showCardsList(refresh = true): Promise<void> {
    const rows = CardsData.Instance.cardList(refresh);
    const list = this.part('cardsList');
    if (!(await fillCells(list, SMALL_PREFEB.item_card, item_card, rows, (cell, row) => cell.init(row)))) return;
    const { nowStepKey, nextStepKey } = GuideData.Instance;
    const target = [nowStepKey, nextStepKey].includes(GUIDE_KEY.cardJihuo) && this.getGuideTarget(GUIDE_KEY.cardJihuo);
    if (target) this.scheduleOnce(() => this.part('scView', ScrollView).reveal(target), 0);
  }

  getGuideTarget(key: GUIDE_KEY): Node | undefined {
    const cells = this.part('cardsList').children;
    const isOwned = (cell?: Node) => Boolean(cell?.get(item_card)?.cardInfo());
    // Cards that can be activated come first. Players who have none are led to the summons.
    if (key === GUIDE_KEY.cardFirst) return isOwned(cells[0]) ? this.part('callBtn') : cells[0];
    return key === GUIDE_KEY.cardJihuo ? cells.find(isOwned) : undefined;
  }

  private showSlots(): void {
    for (const [i, node] of this.part('cards').children.entries()) {
      const slot = node.get(item_battle_card)!;
      slot.CallBack = () => this.hintAtCollection();
      slot.init(i);
    }
  }

  private showAttrs(): void {
    const attributes = Object.entries(CardsData.Instance.roleCardInfo?.cardAttr ?? {})
      .map(([key, val]) => ({ key: Number(key), val }))
      .filter(({ val }) => val)
      .sort((a, b) => a.key - b.key);
    this.part('attrsView').active = attributes.length > 0;
    this.part('noAttrs').active = !attributes.length;
    showAttributeLines(this.part('attrs'), attributes);
    const view = this.part('attrsView', ScrollView);
    view.movable = view.maxOffset.y > 0;
  }

  private callRedPoint(): void {
    showCornerPoint(this.part('callBtn'), CardsData.Instance.canCall());
    // The window behind it has a golden button while tickets pay for a call. A free one has the red point.
    setTone(this.part('callBtn'), ticketsOwned() ? 'gold' : 'blue');
  }

  private hintAtCollection(): void {
    const light = this.part('addCardLight', Clips);
    if (!light.playing) light.play();
  }

  /** The finger of a soft guide would point beside its card. */
  private scMove(): void {
    if (!GuideData.Instance.isForce()) openWindow('UI_guide')?.over();
  }

  // Buttons

  carry(): void {
    void openUI('UI_CardCarry');
  }

  call(): void {
    void this.giveWay(guideOpenUI(GUIDE_KEY.cardSummon, 'UI_CardCall', () => void openUI('UI_Card')));
  }
}
