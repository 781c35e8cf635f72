import { serverproto } from '../../../src/net/schema';
import type { Goods } from '../../game/goods';
import { refuse } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { amounts } from '../items';
import { countPack, packLimit, packsBought } from './giftLimits';
import { showSeason } from './notice';
import { requireSeason } from './progress';

const { ErrorCode } = serverproto;

function packOf(turn: Turn, goodsId: number) {
  const row = turn.game.tables.row('SeasonPetGiftCfg', goodsId);
  if (row?.SeasonId !== requireSeason(turn).id) refuse(ErrorCode.ERROR_SEASON_PARAM_ERR);
  return row;
}

/** The gift packs of the running season. */
export const seasonGifts: Goods = {
  offer(turn, goodsId) {
    const { Name, RMB, BuyReward } = packOf(turn, goodsId);
    if (packsBought(turn, goodsId) >= packLimit(turn, goodsId).limit) refuse(ErrorCode.ERROR_SEASON_ALREADY_GET);
    return { name: Name, price: RMB, brings: amounts(BuyReward) };
  },
  deliver(turn, { goodsId, time }) {
    const pack = packOf(turn, goodsId);
    countPack(turn, goodsId, time);
    showSeason(turn);
    return amounts(pack.BuyReward);
  },
};
