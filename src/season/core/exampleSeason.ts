import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { enterExampleRole } from '../../adventure/main/exampleRole';
import { EUnlockId } from '../../core/Enums';
import { TimeMgr } from '../../core/TimeMgr';
import { type Properties, serverproto } from '../../net/schema';
import type { Sample } from '../../gallery/sample';
import { UIbase } from '../../ui/window/UIbase';
import { SeasonIns } from './SeasonIns';

/** For pictures: a grown role in a season that has three more days to run. */
export function enterExampleSeason(seasonId: number, records: Properties<serverproto.RoleSeasonData> = {}): void {
  enterExampleRole(true);
  G_FunUnlockMgr.funUnlock.push(EUnlockId.KEY_69);
  const now = Math.floor(TimeMgr.Instance.serverTime / 1000);
  const curSeason = {
    seasonId: 1,
    activityId: seasonId,
    activityType: SeasonIns.getActivityTypeById(seasonId) ?? 0,
    status: serverproto.SeasonStatus.SeasonStatus_Starting,
    startTime: now - 300_000,
    endTime: now + 280_000,
  };
  SeasonIns.clear();
  SeasonIns.onChange(new serverproto.SCRoleSeasonNtf({ curSeason, ...records }));
}

/** The sample of a page of the season that `enter` begins. */
export function pageSample(enter: () => void): Sample {
  return { before: enter, after: page => page.get(UIbase)!.Show(SeasonIns.curSeason!.activityId) };
}
