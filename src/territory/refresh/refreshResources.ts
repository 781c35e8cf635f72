import { GameMgr } from '../../ui/GameMgr';
import { openWindow } from '../../ui/neighbours';
import type { UIbase } from '../../ui/window/UIbase';
import { failingWith } from '../failingWith';
import { RefreshStyle } from '../raceRules';
import { TerritoryData } from '../TerritoryData';

/** A normal refresh for a window: false when it cannot be paid or was refused. */
export async function refreshResources(owner: UIbase): Promise<boolean> {
  const data = TerritoryData.Instance;
  const { key, val } = data.refreshCost;
  if (val && !GameMgr.Instance.checkItemEnough(key, val, true)) return false;
  if (!(await owner.ask(() => data.refreshRes(RefreshStyle.normal), failingWith('刷新失败')))) return false;
  openWindow('UI_Territory')?.setRefreshPrice();
  void data.autoRun();
  return true;
}
