import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { enterSampleRole } from '../../adventure/main/sampleRole';
import { EUnlockId } from '../../core/Enums';
import { TimeMgr } from '../../core/TimeMgr';
import type { Node } from '../../engine';
import { type Properties, serverproto } from '../../net/schema';
import { UIbase } from '../../ui/window/UIbase';
import { SeasonIns } from './SeasonIns';

/** The server's time in the pictures. */
export const sampleNow = Date.parse('2026-03-04T12:00:00+08:00');

/** For pictures: a grown role in a season that has three more days to run. */
export function enterSampleSeason(seasonId: number, records: Properties<serverproto.RoleSeasonData> = {}): void {
  enterSampleRole(true);
  G_FunUnlockMgr.funUnlock.push(EUnlockId.seasons);
  const now = sampleNow / 1000;
  TimeMgr.Instance.onStartup({ serverTime: sampleNow, createTime: 0, serviceStartTime: 0 });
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
export function pageSample(enter: () => void) {
  return { before: enter, after: (page: Node) => page.get(UIbase)!.Show(SeasonIns.curSeason!.activityId) };
}
