import { HOME_MSG } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Label, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { showAffordable } from '../../ui/items/showAffordable';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { showPrice } from '../looks';
import { TerritoryData } from '../TerritoryData';
import { item_territory_manage } from './item_territory_manage';

/** The home's level, the price of the next, and what each level brings. */
export class UI_Territory_manage extends MiddleWindow {
  static {
    register(UI_Territory_manage, 'UI_Territory_manage');
  }

  override _onLoad(): void {
    this.on(HOME_MSG.TERRITORY, this.init);
  }

  override init(): void {
    const data = TerritoryData.Instance;
    const { level } = data.base;
    this.part('level', Label).text = `当前领地等级：${level}级`;
    this.part('resNum', Label).text = String(data.homematerials);
    this.part('levelUpNode').active = data.levelUpCost !== undefined;
    showPrice(this.part('levelUpNum', Label), data.levelUpCost?.val ?? 0, data.homematerials);
    showRedPoint(this.part('levelUpBtn'), data.canLevelUp() && 'hint');
    if (data.levelUpCost) showAffordable(this.part('levelUpBtn'), data.levelUpCost.key, data.levelUpCost.val);
    const list = this.part('list', InfiniteList);
    list.setRows(TableHelper.getAllRows('HomeLvCfg'), true);
  }

  /** The present level is in view. */
  override _afterOpen(): void {
    this.part('list', InfiniteList).ShowRow(TerritoryData.Instance.base.level - 1);
  }

  async stageUp(): Promise<void> {
    const data = TerritoryData.Instance;
    const cost = data.levelUpCost;
    if (!cost || !GameMgr.Instance.checkItemEnough(cost.key, cost.val, true)) return;
    // Rows count from 0, so this is the row of the next level.
    const reached = data.base.level;
    if (!(await this.ask(() => data.levelUp(), { refused: code => void showTips(`升级失败:${code}`) }))) return;
    playSound(Effect_Enum.levelup);
    this.part('list')
      .all(item_territory_manage)
      .find(row => row.node.activeInHierarchy && row.dataIndex === reached)
      ?.playEffect();
  }
}
