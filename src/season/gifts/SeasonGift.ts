import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { UIbase } from '../../ui/window/UIbase';
import { SeasonGiftCFGUtils } from '../core/SeasonCFGUtils';
import { SeasonIns } from '../core/SeasonIns';
import { showBackground } from '../window/pageParts';
import type { GiftRow } from './SeasonGiftCell';

/** The season's gift packs, the sold-out ones last. Its window shows it again when purchases change. */
export class SeasonGift extends UIbase {
  static {
    register(SeasonGift, 'SeasonGift');
  }

  private m_seasonId: number | undefined;

  override async Show(seasonId: number): Promise<void> {
    const isRefresh = this.m_seasonId !== undefined;
    this.m_seasonId = seasonId;
    const soldOut = ({ Id }: GiftRow) => Number(SeasonIns.getGiftIdBuyLeft(seasonId, Id) === 0);
    const rows = SeasonGiftCFGUtils.getCFGByActivityId(seasonId)
      .map(({ Id }): GiftRow => ({ Id, seasonId }))
      .sort((a, b) => soldOut(a) - soldOut(b));
    this.part('root_list', InfiniteList).setRows(rows, isRefresh);
    showBackground(this.node, seasonId);
  }

  override Close(): void {
    this.m_seasonId = undefined;
  }
}
