import { COMMON_MSG, FISH_MSG, SMALL_PREFEB } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { player } from '../../data/player';
import { Label, register, Sprite } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { fillCells } from '../../ui/items/cells';
import { openUI } from '../../ui/page/opening';
import { CountdownText } from '../../ui/widgets/Countdown';
import { FishData } from '../FishData';
import { FishPopup, showCost } from '../FishPopup';
import { E_FISH_ORDER_STATE } from '../fishRules';
import { dayEnd } from '../gameDay';
import { item_fish_order } from './item_fish_order';

const { TASK_STATE_COMPLETED, TASK_STATE_NONE, TASK_STATE_REWARD, TASK_STATE_TO_DELETE } = E_FISH_ORDER_STATE;
const ranks = [TASK_STATE_COMPLETED, TASK_STATE_NONE, TASK_STATE_REWARD, TASK_STATE_TO_DELETE];

/** The orders of the day, those that can be claimed first. */
export class UI_Fish_Order extends FishPopup {
  static {
    register(UI_Fish_Order, 'UI_Fish_Order');
  }

  override _onLoad(): void {
    this.on(FISH_MSG.CHANGE, this.init);
    this.on(COMMON_MSG.RES_CHANGE, this.showRes);
    // The tickets lie in the bag.
    this.on(COMMON_MSG.DATA_CHANGE, this.showRes);
    this.bindTouchEnd('btn_refresh', this.confirm);
  }

  override async init(): Promise<void> {
    const data = FishData.Instance;
    this.clock();
    this.showRes();
    for (const name of ['resIcon', 'costIcon'])
      this.part(name, Sprite).path = TableHelper.getConfig('ItemCfg', data.refreshRes)?.Icon ?? '';
    const orders = [...data.orders].sort((a, b) => ranks.indexOf(a.state) - ranks.indexOf(b.state));
    await fillCells(this.part('list'), SMALL_PREFEB.item_fish_order, item_fish_order, orders, (cell, order) =>
      cell.init(order),
    );
  }

  private clock(): void {
    this.part('time', CountdownText).until(dayEnd(TimeMgr.Instance.serverTime), () => this.clock());
  }

  private showRes(): void {
    const { refreshRes, refreshResNum } = FishData.Instance;
    const owned = player.ownNum(refreshRes);
    this.part('resNum', Label).text = String(owned);
    showCost(this.part('costNum', Label), refreshResNum, owned);
  }

  private confirm(): void {
    const data = FishData.Instance;
    const { refreshRes, refreshResNum } = data;
    if (player.ownNum(refreshRes) < refreshResNum) {
      GameMgr.Instance.showPropsGetWays(refreshRes, 1);
    } else if (data.isFinishAllOrder) {
      void showTips('订单均已完成，等待刷新');
    } else {
      const question = data.haveFinishOrder ? 'UI_FishOrder_Refresh02' : 'UI_FishOrder_Refresh01';
      const ids = () => String(data.orders.map(({ id }) => id));
      const asked = ids();
      // The next day brings orders that nobody has agreed to give up.
      const refresh = () => asked === ids() && void this.ask(() => data.fish_taskRefresh(), { refused: 'quiet' });
      void openUI('UI_Confirm_Res', refreshRes, i18nLanguage(question, { num: refreshResNum }), refreshResNum, refresh);
    }
  }
}
