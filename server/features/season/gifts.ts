import { serverproto } from '../../../src/net/schema';
import type { Goods } from '../../game/goods';
import { refuse } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { amounts } from '../items';
import { boughtUnder } from './giftLimits';
import { showSeason } from './notice';
import { requireSeason } from './progress';

const { ErrorCode } = serverproto;

function packOf(turn: Turn, goodsId: number) {
  const row = turn.game.tables.row('SeasonPetGiftCfg', goodsId);
  if (row?.SeasonId !== requireSeason(turn).id) refuse(ErrorCode.ERROR_SEASON_PARAM_ERR);
  const [quota = 0, limit = 0] = numberGroups(row.Limit).flat();
  return { row, limit, bought: boughtUnder(turn, quota) };
}

/** The gift packs of the running season. */
export const seasonGifts: Goods = {
  offer(turn, goodsId) {
    const { row, limit, bought } = packOf(turn, goodsId);
    if ((bought[goodsId] ?? 0) >= limit) refuse(ErrorCode.ERROR_SEASON_ALREADY_GET);
    return { name: row.Name, price: row.RMB };
  },
  deliver(turn, { goodsId }) {
    const { row, bought } = packOf(turn, goodsId);
    bought[goodsId] = (bought[goodsId] ?? 0) + 1;
    showSeason(turn);
    return amounts(row.BuyReward);
  },
};
