import { EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import type { Goods } from '../../game/goods';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { amounts, give } from '../items';
import { payGood } from '../orders';
import { isUnlocked } from '../unlocks';
import { showProgress } from './records';
import { estateOf } from './state';

const { ErrorCode } = serverproto;

function isActive({ game, role }: Turn, tier: number): boolean {
  const row = game.tables.row('HomeCornucopiaCfg', tier);
  return !row || !payGood(game.tables, row.PayGoodId).price || estateOf(role).boughtTiers.includes(tier);
}

const tierOf = ({ game }: Turn, goodsId: number) =>
  game.tables.rows('HomeCornucopiaCfg').find(({ PayGoodId }) => PayGoodId === goodsId)?.Id ??
  refuse(ErrorCode.ERROR_PAY_ITEM_NO);

/** The tiers are bought in their order, each once. */
export const tiers: Goods = {
  offer(turn, goodsId) {
    const tier = tierOf(turn, goodsId);
    if (!isUnlocked(turn.role, EUnlockId.territory) || !isActive(turn, tier - 1)) refuse();
    if (isActive(turn, tier)) refuse(ErrorCode.ERROR_SHOP_MAX_BUY_NUM);
    return payGood(turn.game.tables, goodsId);
  },
  deliver(turn, { goodsId }) {
    estateOf(turn.role).boughtTiers.push(tierOf(turn, goodsId));
    showProgress(turn);
    return [];
  },
};

export const claimTier = request(
  CMD.CS_ROLE_HOME_CORNUCOPIA_REWARD_REQ,
  CMD.SC_ROLE_HOME_CORNUCOPIA_REWARD_ACK,
  (turn, { cornucopiaId: tier }) => {
    const row = turn.game.tables.row('HomeCornucopiaCfg', tier) ?? refuse(ErrorCode.ERROR_HOME_CONF_ERR);
    const { points, claimedTiers } = estateOf(turn.role);
    if (claimedTiers.includes(tier)) refuse(ErrorCode.ERROR_PAY_SPECIAL_REWARD_CLAIMED);
    if (!isActive(turn, tier)) refuse(ErrorCode.ERROR_PAY_SPECIAL_REWARD_NOT_BUY);
    if (points < row.Rate) refuse();
    claimedTiers.push(tier);
    showProgress(turn);
    return { rewardList: give(turn, amounts(row.Reward)) };
  },
);
