import { skyRoom } from '../../adventure/main/Stage';
import { COMMON_MSG, DATA_CHANGE, PAY_MSG, SEVEN_DAY_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { game, register, ScrollView } from '../../engine';
import { UIFramework } from '../../ui/page/UIFramework';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { ActivityEntCFGUtils } from './ActivityEntCFGUtils';
import { arrangeIcons } from './arrangement';
import { DailyPopups } from './dailyPopups';
import { entranceRules } from './entranceRules';
import { iconLayout, iconSize, item_activity } from './item_activity';
import { oneYuanOfferSeen } from './offerRules';

/** So many icons stay when the column is folded. With no more than these there is no switch. */
const FOLDED = 5;
const switchWidth = 40;
const SCROLL_TIME = 0.25;

/** After these the icons are looked at in the next frame. All else is noticed within a second. */
const changes = [
  COMMON_MSG.FUN_UNLOCK,
  COMMON_MSG.HERALD_CHANGE,
  COMMON_MSG.TASK_CHANGE,
  COMMON_MSG.REDPOINT_UPDATE,
  SEVEN_DAY_MSG.EVENT,
  PAY_MSG.ON_PAY_CONDITION_BAG_UPDATE,
  PAY_MSG.ON_PAY_ACTIVITY_CHANGE,
  PAY_MSG.ON_PAY_FOR_GOODS,
  PAY_MSG.ON_RECEIVE_PAY_ITEM,
  PAY_MSG.ON_PAY_SHOP_CHANGE,
  PAY_MSG.ON_FUND_INFO_CHANGE,
];
const dataChanges = [DATA_CHANGE.ACTIVITY_UPDATE, DATA_CHANGE.WELFARE_CHANGE, DATA_CHANGE.HEROS_CANYON];

/** The icons of offers and activities on the main screen, with the switch that folds them. */
export class UI_MainActivity extends UIbase {
  static {
    register(UI_MainActivity, 'UI_MainActivity');
  }

  private icons: item_activity[] = [];
  /** Those whose rule held at the last look, folded away or not; nothing before the first look. */
  private unlocked: item_activity[] | undefined;
  private folded = false;
  private stale = true;
  /** What the icons were last arranged for. */
  private arranged = '';
  private readonly popups = new DailyPopups();

  /** The width of a column of icons. */
  private step = iconSize.width as number;

  private get view(): ScrollView {
    return this.part('view', ScrollView);
  }

  override InitUI(): void {
    const invalidate = () => {
      this.stale = true;
    };
    for (const event of changes) this.on(event, invalidate);
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => dataChanges.includes(kind) && invalidate());
    this.on(COMMON_MSG.ON_TOPUI, () => {
      if (UIFramework.instance.getOpen('UI_OneRMBPay')) oneYuanOfferSeen();
      invalidate();
    });
    this.bindTouchEnd('btn_switch', () => {
      this.folded = !this.folded;
      this._upadteActivityList();
    });
    this.bindTouchEnd('btn_more', this.turnPage);
    this.view.events.on('ended', this.snap, this);
    this.schedule(() => {
      invalidate();
      void this.popups.next();
    }, 1);
    this.createIcons(invalidate);
  }

  override update(): void {
    if (this.stale) this._upadteActivityList();
  }

  private createIcons(tapped: () => void): void {
    for (const row of ActivityEntCFGUtils.getCFGActivityList().sort((a, b) => a.SortId - b.SortId)) {
      const rule = entranceRules[row.Id];
      if (!rule) {
        logger.error(`The activity entrance ${row.Id} has no rule`);
        continue;
      }
      const node = iconLayout.create();
      node.name = `item_activity_${row.Id}`;
      this.icons.push(Object.assign(node.get(item_activity)!, { row, rule, CallBack: tapped }));
      this.part('root_activity').addChild(node);
      rule.start?.();
    }
  }

  private _upadteActivityList(): void {
    this.stale = false;
    const unlocked = this.icons.filter(icon => icon.checkUnlock());
    for (const icon of unlocked) if (!this.unlocked?.includes(icon)) this.offerPopup(icon, !this.unlocked);
    this.unlocked = unlocked;
    this._updateBtnSwitch(unlocked.length > FOLDED);
    const priority = this.folded && ActivityEntCFGUtils.getCFGActivityPrioritizeSort();
    const shown = priority ? unlocked.filter(({ row }) => priority.includes(row.Id)).slice(0, FOLDED) : unlocked;
    for (const icon of this.icons) icon.node.active = shown.includes(icon);
    for (const icon of shown) icon.updateContent();
    this.arrange(shown);
    const left = this.view.offset.x;
    const hidden = shown.filter(({ node }) => node.x < left || node.x > left + this.view.node.width);
    showRedPoint(
      this.part('more_waits'),
      hidden.some(({ waits }) => waits),
    );
  }

  private offerPopup(icon: item_activity, atStart: boolean): void {
    const { popup } = icon.rule;
    if (!popup || (popup.on === 'start' && !atStart)) return;
    this.popups.add(() => this.valid && icon.checkUnlock() && popup.open(icon.row));
  }

  private _updateBtnSwitch(needed: boolean): void {
    if (!needed) this.folded = false;
    this.part('activity_switch').active = needed;
    this.part('arrow').scaleX = this.folded ? -1 : 1;
  }

  /** Scrolls to the next icons; after the last ones, back to the first. */
  private turnPage(): void {
    const { offset, maxOffset, node } = this.view;
    this.view.scrollTo({ x: offset.x < maxOffset.x - 1 ? offset.x + node.width : 0 }, SCROLL_TIME);
  }

  /** Leaves no icon cut in half. */
  private snap(): void {
    const { x } = this.view.offset;
    const whole = Math.round(x / this.step) * this.step;
    if (Math.abs(whole - x) > 1) this.view.scrollTo({ x: whole }, SCROLL_TIME);
    this.stale = true;
  }

  private arrange(shown: readonly item_activity[]): void {
    const fold = this.part('activity_switch');
    // The banner of the season stands at the right end of the same sky.
    const banner = this.node.parent?.parent?.find('root_season');
    const season = banner ? banner.width * banner.scaleX : 0;
    const sky = skyRoom(game.visibleSize);
    const room = { width: sky.width - season - (fold.active ? switchWidth : 0), height: sky.height };
    const key = [room.width, room.height, ...shown.map(({ row }) => row.Id)].join();
    if (key === this.arranged) return;
    this.arranged = key;
    const { scale, view, content, places } = arrangeIcons(shown.length, iconSize, room);
    const scroll = this.view;
    this.step = iconSize.width * scale;
    this.part('root_activity').setSize(content.width, content.height);
    scroll.node.setSize(view.width, view.height);
    scroll.horizontal = this.part('btn_more').active = content.width > view.width;
    scroll.scrollToLeft();
    shown.forEach(({ node }, i) => {
      node.setScale(scale);
      node.setPosition(places[i]!.x, -places[i]!.y);
    });
    fold.setPosition(view.width + switchWidth / 2, (-iconSize.height * scale) / 2);
  }
}
