import { GuideData } from '../../../adventure/guide/GuideData';
import { GUIDE_KEY } from '../../../core/Enums';
import { logger } from '../../../core/Logger';
import { getPoolNodeByUrl, nodeBackToPool } from '../../../core/pool/ObjectPool';
import type { Row_CardCfg } from '../../../data/rows/cards';
import { type Node, register, stopTweens, tween } from '../../../engine';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { CardsData } from '../CardsData';
import { item_card_detail } from './item_card_detail';

const VIEW = 'UI/mainPage/window/card/item_card_detail';
/** How far beside the middle a view comes in and goes out. */
const PAGE_WIDTH = 750;

/** Shows one card at a time and pages through the collection. */
export class UI_CardDetail extends MiddleWindow {
  static {
    register(UI_CardDetail, 'UI_CardDetail');
  }

  /** Seconds of a page change. */
  readonly moveTime = 0.25;
  /** The view in the middle; nothing while the page changes. */
  nowItem: item_card_detail | undefined;
  /** The first view of the latest opening. */
  private loadPre: Promise<unknown> | undefined;
  /** Counts the times that the views were taken away, so that one which was still loading is dropped. */
  private generation = 0;

  override init(row: Row_CardCfg): void {
    this.clearViews();
    this.loadPre = this.addView(row, 0).then(view => {
      this.nowItem ??= view;
    });
  }

  override async _afterOpen(): Promise<void> {
    await this.loadPre;
    for (const key of [GUIDE_KEY.cardFirst, GUIDE_KEY.cardJihuo]) void GuideData.Instance.runDelay(key);
  }

  override OnDisable(): void {
    this.clearViews();
  }

  getGuideTarget(key: GUIDE_KEY): Node | undefined {
    return key === GUIDE_KEY.cardActive ? this.nowItem?.part('activeBtn') : undefined;
  }

  B_nextCard(): void {
    void this.turnPage(1);
  }

  B_prevCard(): void {
    void this.turnPage(-1);
  }

  private async turnPage(step: 1 | -1): Promise<void> {
    const beforeItem = this.nowItem;
    if (!beforeItem) return;
    const rows = CardsData.Instance.cardList();
    const place = rows.findIndex(({ config }) => config.Id === beforeItem.row.config.Id);
    const { generation } = this;
    this.nowItem = undefined;
    const view = await this.addView(rows.at((place + step) % rows.length)!, step * PAGE_WIDTH);
    if (!view) {
      if (generation === this.generation) this.nowItem = beforeItem;
      return;
    }
    tween(beforeItem.node)
      .to(this.moveTime, { x: -step * PAGE_WIDTH }, 'cubicOut')
      .call(() => nodeBackToPool(beforeItem.node));
    if (await tween(view.node).to(this.moveTime, { x: 0 }, 'cubicOut').done) this.nowItem = view;
  }

  private async addView(row: Row_CardCfg, x: number): Promise<item_card_detail | undefined> {
    const { generation } = this;
    const [node] = await getPoolNodeByUrl(VIEW).catch(error => {
      logger.error('A card cannot be shown', error);
      return [];
    });
    if (!node || !this.valid || generation !== this.generation) {
      nodeBackToPool(node);
      return undefined;
    }
    node.setPosition(x, 0);
    const view = this.part('card').addChild(node).get(item_card_detail)!;
    view.init(row, this);
    return view;
  }

  private clearViews(): void {
    this.generation++;
    this.nowItem = undefined;
    for (const view of [...this.part('card').children]) {
      stopTweens(view);
      nodeBackToPool(view);
    }
  }
}
