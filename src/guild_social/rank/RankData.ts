import { makeData } from '../../core/DataMgr';
import { COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { SingleBase } from '../../core/SingleFactory';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';

type Entry = serverproto.PlayerRankInfo;

export interface CachedRanking {
  /** Entries of the whole ranking. */
  total: number;
  self: Entry | undefined;
  /** The pages loaded so far, in the order in which they came. */
  rank: Entry[];
}

/** The cache of player rankings by `RankType`. A page clears its ranking when it opens, and pages with `RankPager`. */
export class RankData extends SingleBase {
  private readonly m_data = new Map<number, CachedRanking>();

  override clear(): void {
    this.m_data.clear();
  }

  /** Appends a page, counted from 1, to the cache. Gives whether it came; shows no tip and never rejects. */
  async requestRankData(style: serverproto.RankType, page = 1, done?: (success: boolean) => void): Promise<boolean> {
    const reply = await request('PLAYER_RANK', { style, page }).catch(() => undefined);
    if (reply) this.setData(reply.style, reply.total, reply.self ?? undefined, reply.rank);
    done?.(Boolean(reply));
    if (reply) EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.RANKDATA_UPDATE);
    return Boolean(reply);
  }

  setData(style: number, total: number, self: Entry | undefined, entries: readonly Entry[] = []): void {
    this.m_data.set(style, { total, self, rank: [...(this.m_data.get(style)?.rank ?? []), ...entries] });
  }

  /** The arena, type 0, keeps its ranking elsewhere. */
  getData(style: number | undefined): CachedRanking | undefined {
    return style ? this.m_data.get(style) : undefined;
  }

  getListTotal(style: number | undefined): number | undefined {
    return this.getData(style)?.total;
  }

  clearRankData(style: number): void {
    this.m_data.delete(style);
  }
}

export const G_RankData = makeData('RankData', RankData);
