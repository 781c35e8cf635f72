import { AdventureData } from '../../adventure/chapter/AdventureData';
import { makeData } from '../../core/DataMgr';
import { EAcitivityType } from '../../core/Enums';
import { serverproto } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import { supplyActivity } from '../registry/receivers';
import { OpeningActivity } from '../shared/openingActivity';

/** The race of a new zone: who gets furthest in the adventure. */
export class ActivityOpeningData extends OpeningActivity {
  readonly type = EAcitivityType.OPENING;
  serverOpeningRush: serverproto.RoleServerOpeningRush | undefined;
  /** The first page of the ranking, as it was when the window was last opened. */
  rankObj: serverproto.SCPlayerRankAck | undefined;

  override clear(): void {
    this.serverOpeningRush = this.rankObj = undefined;
  }

  setData(record: serverproto.RoleServerOpeningRush | undefined): void {
    if (record) this.serverOpeningRush = record;
    else this.clear();
  }

  /** Fetches the ranking and opens the window. A failure shows its tip and opens nothing. */
  openActivityOpening(tab = 0): Promise<void> {
    return AdventureData.Instance.reqRankList(serverproto.RankType.Activity_Opening, false, list => {
      this.rankObj = list;
      void openUI('UI_ActivityOpening', tab);
    });
  }

  isHaveRedPoint(): boolean {
    return this.isHaveFreeGift() || this.havaReceiveTask();
  }
}

export const G_ActivityOpeningData = makeData('ActivityOpeningData', ActivityOpeningData);

supplyActivity({ [EAcitivityType.OPENING]: record => G_ActivityOpeningData.setData(record) });
