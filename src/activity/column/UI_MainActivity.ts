import { GuideData } from '../../adventure/guide/GuideData';
import { skyWidth } from '../../adventure/main/measures';
import { COMMON_MSG, DATA_CHANGE, PAY_MSG, SEVEN_DAY_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { game, type Node, register } from '../../engine';
import { UIFramework } from '../../ui/page/UIFramework';
import { strongest } from '../../ui/redpoint/checks';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { ActivityEntCFGUtils } from './ActivityEntCFGUtils';
import { type Arrangement, arrangeIcons, inRows } from './arrangement';
import { DailyPopups } from './dailyPopups';
import { entranceRules } from './entranceRules';
import { type Entrance, iconLayout, iconSize, isOpen, item_activity } from './item_activity';
import { oneYuanOfferSeen } from './offerRules';

/** How many icons stay when the column is folded. With no more than these there is no switch. */
const FOLDED = 5;
const switchWidth = 40;
/** The drawer with all icons: its columns, the room of each icon, and its edges. */
const drawer = { columns: 7, cell: { width: 98, height: 94 }, side: 14, top: 18, bottom: 60 };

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

/**
 * The icons of offers and activities on the main screen, with the switch that folds them.
 * Where the sky has no room for all, its last place opens a drawer that has.
 */
export class UI_MainActivity extends UIbase {
  static {
    register(UI_MainActivity, 'UI_MainActivity');
  }

  /** All entrances in their order. Most have nothing to offer yet, and get their icon when they do. */
  private readonly entrances: (Entrance & { icon?: item_activity })[] = [];
  /** Those whose rule held at the last look, folded away or not; nothing before the first look. */
  private unlocked: item_activity[] | undefined;
  private folded = false;
  private drawerOpen = false;
  private stale = true;
  /** What the icons were last arranged for. */
  private arranged = '';
  private readonly popups = new DailyPopups();

  override InitUI(): void {
    const invalidate = () => {
      this.stale = true;
    };
    for (const event of changes) this.on(event, invalidate);
    game.events.on('resize', invalidate, this);
    this.onChangeOf(dataChanges, () => invalidate());
    this.on(COMMON_MSG.ON_TOPUI, () => {
      if (UIFramework.instance.getOpen('UI_OneRMBPay')) oneYuanOfferSeen();
      invalidate();
    });
    this.bindTouchEnd('btn_switch', () => {
      this.folded = !this.folded;
      this._upadteActivityList();
    });
    this.bindTouchEnd('btn_all', () => this.showDrawer(true));
    for (const name of ['btn_less', 'btn_beside']) this.bindTouchEnd(name, () => this.showDrawer(false));
    this.schedule(() => {
      invalidate();
      void this.popups.next();
    }, 1);
    this.findEntrances();
  }

  override _onDestroy(): void {
    game.events.offTarget(this);
  }

  override update(): void {
    // A guide may point at something that the drawer covers.
    if (this.drawerOpen && GuideData.Instance.nowGroup) this.showDrawer(false);
    if (this.stale) this._upadteActivityList();
  }

  private findEntrances(): void {
    for (const row of ActivityEntCFGUtils.getCFGActivityList().sort((a, b) => a.SortId - b.SortId)) {
      const rule = entranceRules[row.Id];
      if (!rule) {
        logger.error(`The activity entrance ${row.Id} has no rule`);
        continue;
      }
      this.entrances.push({ row, rule });
      rule.start?.();
    }
  }

  private get icons(): item_activity[] {
    return this.entrances.flatMap(({ icon }) => icon ?? []);
  }

  private createIcon({ row, rule }: Entrance): item_activity {
    const node = iconLayout.create();
    node.name = `item_activity_${row.Id}`;
    const CallBack = () => {
      this.stale = true;
    };
    const icon = Object.assign(node.get(item_activity)!, { row, rule, CallBack });
    this.part('root_activity').addChild(node, this.icons.filter(other => other.row.SortId <= row.SortId).length);
    return icon;
  }

  private _upadteActivityList(): void {
    this.stale = false;
    const unlocked = this.entrances.filter(isOpen).map(entrance => (entrance.icon ??= this.createIcon(entrance)));
    // Gifts come up before offers.
    const isGift = ({ rule, row }: item_activity) => Number(rule.redPoint?.(row) === true);
    for (const icon of [...unlocked].sort((a, b) => isGift(b) - isGift(a)))
      if (!this.unlocked?.includes(icon)) this.offerPopup(icon, !this.unlocked);
    this.unlocked = unlocked;
    this._updateBtnSwitch(unlocked.length > FOLDED);
    const priority = this.folded && ActivityEntCFGUtils.getCFGActivityPrioritizeSort();
    const shown = priority ? unlocked.filter(({ row }) => priority.includes(row.Id)).slice(0, FOLDED) : unlocked;
    this.arrange(shown);
    for (const icon of shown) icon.updateContent();
    const hidden = shown.flatMap(({ node, waits }) => (node.active ? [] : [waits]));
    showRedPoint(this.part('more_waits'), strongest(hidden));
  }

  private offerPopup(icon: item_activity, atStart: boolean): void {
    const { popup } = icon.rule;
    if (!popup || (popup.on === 'start' && !atStart)) return;
    this.popups.add(() => this.valid && icon.checkUnlock() && popup.open(icon.row));
  }

  private _updateBtnSwitch(needed: boolean): void {
    if (!needed) this.folded = false;
    this.part('activity_switch').active = needed && !this.drawerOpen;
    this.part('arrow').scaleX = this.folded ? -1 : 1;
  }

  private showDrawer(open: boolean): void {
    this.drawerOpen = open;
    this._upadteActivityList();
  }

  private arrange(shown: readonly item_activity[]): void {
    const fold = this.part('activity_switch');
    const sky = skyWidth(game.visibleSize.width);
    const room = sky - (fold.active ? switchWidth : 0);
    const key = [room, this.drawerOpen, ...shown.map(({ row }) => row.Id)].join();
    if (key === this.arranged) return;
    this.arranged = key;

    const more = this.part('btn_all');
    const nodes = shown.map(({ node }) => node);
    for (const { node } of this.icons) node.active = false;
    more.active = false;
    this.part('root_drawer').active = this.drawerOpen;
    if (this.drawerOpen) {
      const all = inRows(nodes.length, drawer.columns, drawer.cell);
      const plate = this.part('plate');
      plate.setSize(Math.max(sky, all.size.width + 2 * drawer.side), all.size.height + drawer.top + drawer.bottom);
      plate.x = sky / 2;
      place(nodes, all, (sky - all.size.width) / 2, drawer.top);
      return;
    }
    const inSky = arrangeIcons(nodes.length, iconSize, room);
    const { length } = inSky.places;
    place(length < nodes.length ? [...nodes.slice(0, length - 1), more] : nodes, inSky);
    fold.setPosition(inSky.size.width + switchWidth / 2, -iconSize.height / 2);
  }
}

function place(nodes: readonly Node[], { places }: Arrangement, left = 0, top = 0): void {
  nodes.forEach((node, i) => {
    node.active = true;
    node.setPosition(left + places[i]!.x, -top - places[i]!.y);
  });
}
