import { TableHelper } from '../../core/TableHelper';
import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { RoleData } from '../RoleData';
import type { Rank } from './ranks';

/** The gifts of all ranks, those still ahead first. */
export class UI_Transfer_Reward extends MiddleWindow {
  static {
    register(UI_Transfer_Reward, 'UI_Transfer_Reward');
  }

  override init(): void {
    const reached = (rank: Rank) => Number(RoleData.Instance.stage >= rank.TransferStage);
    const ranks = TableHelper.getAllConfigs('TransferCfg')
      .filter(rank => rank.Reward)
      .sort((a, b) => reached(a) - reached(b) || a.Id - b.Id);
    this.part('listView', InfiniteList).setRows(ranks);
  }
}
