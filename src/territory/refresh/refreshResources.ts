import { GameMgr } from '../../ui/GameMgr';
import { openWindow } from '../../ui/neighbours';
import { failingWith } from '../failingWith';
import { RefreshStyle } from '../raceRules';
import { TerritoryData } from '../TerritoryData';

/**
 * A normal refresh: false when it cannot be paid or was refused. The question and the button behind it ask as one window:
 * each refresh costs more than the last, so none begins before that is answered.
 */
export async function refreshResources(): Promise<boolean> {
  const data = TerritoryData.Instance;
  const { key, val } = data.refreshCost;
  if (val && !GameMgr.Instance.checkItemEnough(key, val, true)) return false;
  const territory = openWindow('UI_Territory');
  const options = { ...failingWith('刷新失败'), key: 'refresh' };
  if (!territory || !(await territory.ask(() => data.refreshRes(RefreshStyle.normal), options))) return false;
  territory.setRefreshPrice();
  void data.autoRun();
  return true;
}
