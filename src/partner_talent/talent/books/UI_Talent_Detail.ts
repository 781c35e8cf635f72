import { GUIDE_KEY, TALENT_MSG } from '../../../core/Enums';
import type { Row_TalentCfg } from '../../../data/rows/talents';
import { type Node, register, stopTweens, tween } from '../../../engine';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { TalentData } from '../TalentData';
import type { TALENT_TYPE } from '../talentRules';
import { item_talent_detail } from './item_talent_detail';
import pageLayout from './item_talent_detail.prefab';

const moveTime = 0.25;
const PAGE_DISTANCE = 750;

/** Pages through the books of one type. */
export class UI_Talent_Detail extends MiddleWindow {
  static {
    register(UI_Talent_Detail, 'UI_Talent_Detail');
  }

  /** The book shown. Its place in the list changes when a new book arrives, so the place is not kept. */
  row: Row_TalentCfg | undefined;
  /** A book that was opened by itself has no arrows to others. */
  private isAlone = false;
  /** The page in the middle, and the one that waits for the next slide. */
  private pages: Node[] = [];
  private sliding = false;

  override InitUI(): void {
    this.on(TALENT_MSG.CHANGE, this.reset);
  }

  /** With `only`, that book is shown without the arrows. */
  override init(type: TALENT_TYPE, index = 0, only?: Row_TalentCfg): void {
    this.row = only ?? TalentData.getTalentList(type)[index];
    this.isAlone = only !== undefined;
    this.reset();
  }

  reset(): void {
    for (const page of this.pages) {
      stopTweens(page);
      page.active = false;
    }
    this.sliding = false;
    this.showPage(0);
  }

  getGuideTarget(key: GUIDE_KEY): Node | null | undefined {
    return key === GUIDE_KEY.talentFight ? this.pages[0]?.find('btn_battle') : undefined;
  }

  B_next(): void {
    this.slide(1);
  }

  B_prev(): void {
    this.slide(-1);
  }

  private neighbour(step: number): Row_TalentCfg | undefined {
    if (!this.row || this.isAlone) return undefined;
    return TalentData.getTalentList(this.row.config.Type)[TalentData.indexOf(this.row) + step];
  }

  private showPage(x: number): Node {
    this.pages[0] ??= this.part('list').addChild(pageLayout.create());
    const page = this.pages[0];
    page.active = true;
    page.x = x;
    const detail = page.get(item_talent_detail)!;
    detail.CallBack = () => this.close();
    if (this.row) detail.init(this.row, this);
    this.part('btn_prev').active = this.neighbour(-1) !== undefined;
    this.part('btn_next').active = this.neighbour(1) !== undefined;
    return page;
  }

  private slide(step: number): void {
    const next = this.neighbour(step);
    const [leaving, spare] = this.pages;
    if (this.sliding || !next || !leaving) return;
    this.sliding = true;
    this.row = next;
    this.pages = [spare ?? this.part('list').addChild(pageLayout.create()), leaving];
    tween(this.showPage(step * PAGE_DISTANCE)).to(moveTime, { x: 0 });
    tween(leaving)
      .to(moveTime, { x: -step * PAGE_DISTANCE })
      .call(() => {
        leaving.active = false;
        this.sliding = false;
      });
  }
}
