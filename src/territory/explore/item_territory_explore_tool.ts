import { TableHelper } from '../../core/TableHelper';
import { Label, register } from '../../engine';
import { equipLooks } from '../../ui/items/equipLooks';
import { item_tools } from '../../ui/items/item_tools';
import { itemLooks } from '../../ui/items/itemLooks';
import { colors } from '../../ui/kit';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { frameOf, showLevel } from '../looks';
import { visit } from '../navigation';
import { VISITOR } from '../raceRules';
import { type HomeId, type HomeRes, isSomebody, now } from '../records';
import { TerritoryData } from '../TerritoryData';

const FRAMES = 'UI/common/itemframe/';

/** One resource of another home, and whether the player can have it. A tap leads straight to its cart. */
export class item_territory_explore_tool extends GuiWindow {
  static {
    register(item_territory_explore_tool, 'item_territory_explore_tool');
  }

  private homeId: HomeId;
  private index = 0;

  init(res: HomeRes, index: number, homeId: HomeId): void {
    Object.assign(this, { index, homeId });
    const data = TerritoryData.Instance;
    const row = data.getGatherRow(res.itemId);
    const racing = res.win >= 0;
    const visitor = res.gather[VISITOR]?.homeId;
    const blocked = res.onlyOwner || (racing && isSomebody(visitor) && !data.isMe(visitor));
    const over = racing && !blocked && Number(res.gatherEnd) <= now();
    this.part('root').active = row !== undefined && !over;
    if (!row || over) return;

    const status = this.part('statusLabel', Label);
    this.part('status').active = blocked || (res.win === VISITOR && data.isMe(visitor));
    status.text = blocked ? '无法采集' : '采集中';
    status.color = blocked ? colors.lackOnButton : '#25e98e';
    const level = this.part('lv', Label);
    showLevel(level, row.config.ResLv);
    if (blocked) level.color = '#a2a2a2';

    const icon = this.part('itemNode', item_tools);
    const frame = frameOf(row.config.ResLv);
    const effects = { effect1: `${FRAMES}itembackground`, effect2: frame && FRAMES + frame };
    icon.init(TableHelper.itemIdToRow(row.item.key), row.item.key, 1, false, 0.6, false, blocked, false);
    void icon.showContent(effects, equipLooks.getBgUrl(5), itemLooks.getBorderUrl(4));
  }

  showTips(): void {
    playSound(Effect_Enum.click);
    void visit('UI_Territory_explore', this.homeId, this.index);
  }
}
