import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { rowsOfActivity } from '../registry/ActivityCFGUtils';

/** The two columns of rewards. */
export enum Track {
  free = 0,
  luxury = 1,
}

/** Rows with a free and a luxury reward. The first row of an activity also holds the offer of its luxury track. */
class TrackCFGUtils<T extends 'ActivityPassCfg' | 'ActivitySignCfg'> {
  constructor(private readonly table: T) {}

  getCFGByActivityId(activityId: number | undefined): CellsOf<T>[] {
    return rowsOfActivity(this.table, activityId);
  }

  getCFGById(id: number): CellsOf<T> | undefined {
    return TableHelper.getConfig(this.table, id);
  }

  /** The worth of the luxury track, in percent of its price. */
  getCFGValue(activityId: number): number {
    return this.offer(activityId)?.Value ?? 0;
  }

  getCFGPrice(activityId: number): number {
    return this.offer(activityId)?.RMB ?? 0;
  }

  getPayGoodId(activityId: number): number {
    return this.offer(activityId)?.PayGoodId ?? 0;
  }

  /** −1 for a row of another activity. */
  getCFGIdIndex(activityId: number, id: number | undefined): number {
    return this.rows(activityId).findIndex(({ Id }) => Id === id);
  }

  private offer(activityId: number) {
    return this.rows(activityId)[0];
  }

  private rows(activityId: number) {
    return rowsOfActivity<'ActivityPassCfg' | 'ActivitySignCfg'>(this.table, activityId);
  }
}

export const ActivityPassCFGUtils = new TrackCFGUtils('ActivityPassCfg');
export const ActivitySignCFGUtils = new TrackCFGUtils('ActivitySignCfg');
