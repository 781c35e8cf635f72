import { strToObjArr } from '../../core/cellText';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { Label, register, Sprite } from '../../engine';
import { showErrorTip } from '../../ui/feedback/failure';
import { GameMgr } from '../../ui/GameMgr';
import { showItemIcon } from '../../ui/items/icons';
import { item_tools } from '../../ui/items/item_tools';
import { colors, setTone } from '../../ui/kit';
import { item_slider } from '../../ui/widgets/item_slider';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { onItemChange } from '../../ui/window/itemChanges';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_CelebrationData as celebration, type ExchangeRow, needOf } from './CelebrationData';

/** At once, of goods without a limit. */
const MAX_COUNT = 99;

/** Asks how many of the celebration's goods to buy. Goods of several items are bought one at a time. */
export class UI_CelebrationBuyConfim extends PopWindow {
  static {
    register(UI_CelebrationBuyConfim, 'UI_CelebrationBuyConfim');
  }

  private row!: ExchangeRow;
  private amount = 1;

  override InitUI(): void {
    super.InitUI();
    for (const name of ['btn_confim', 'btn_confim_free']) this.bindTouchEnd(name, this.buy);
  }

  override init(exchangeId: number): void {
    const row = TableHelper.getConfig('ActivityExchangeCfg', exchangeId);
    if (!row) {
      this.close();
      return;
    }
    this.row = row;
    const price = needOf(row);
    const rewards = strToObjArr(row.RewardItem);
    const single = rewards.length === 1;
    this.part('content_single').active = this.part('item_slider').active = single;
    this.part('content_multi').active = !single;
    if (single) this.showItem(rewards[0]!);
    else void this.part('rewards', RewardIcons).show(row.RewardItem, { showName: true });
    showItemIcon(price.Id, this.part('cost_icon', Sprite), null, true);
    this.part('btn_confim').active = price.num > 0;
    this.part('btn_confim_free').active = !price.num;
    const most = row.Num > 0 ? celebration.getLeftNum(row) : MAX_COUNT;
    this.part('item_slider', item_slider).init(most, 1, true, count => this.choose(count || 1));
    onItemChange(this, () => this.choose(this.amount));
  }

  private showItem({ id, num }: { id: number; num: number }): void {
    const item = TableHelper.getConfig('ItemCfg', id);
    this.part('icon', item_tools).init(undefined, id, num, true);
    this.part('lb_name', Label).text = item?.Name ?? '';
    this.part('lb_desc', Label).text = item?.Describe ?? '';
  }

  private choose(amount: number): void {
    this.amount = amount;
    const [item] = strToObjArr(this.row.RewardItem);
    this.part('lb_ownnum', Label).text = `已拥有 ${player.ownNum(item?.id ?? 0)}`;
    const { Id, num } = needOf(this.row);
    const enough = player.ownNum(Id) >= num * amount;
    const color = enough ? colors.white : colors.lackOnButton;
    Object.assign(this.part('lb_costnum', Label), { text: String(num * amount), color });
    setTone(this.part('btn_confim'), enough ? 'gold' : 'blue');
  }

  private async buy(): Promise<void> {
    const { row, amount } = this;
    const { Id, num } = needOf(row);
    const exchange = async () => {
      if (player.ownNum(Id) < num * amount) this.Close();
      if (!GameMgr.Instance.checkItemEnough(Id, num * amount, true)) return false;
      return celebration.exchange(row.Id, amount).then(() => true);
    };
    const refused = (code: number) => {
      showErrorTip(code);
      this.Close();
    };
    // The next goods do not wait for these.
    if (await this.ask(exchange, { refused, key: row.Id })) this.Close();
  }
}
