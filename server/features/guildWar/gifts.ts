import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import type { Goods } from '../../game/goods';
import { daily } from '../../game/renewing';
import { refuse } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { amounts } from '../items';
import { isUnlocked } from '../unlocks';
import { ACTIVITY_ID, GUILD_WAR, requireState } from './schedule';

const { ERROR_PAY_ITEM_NO, ERROR_SHOP_MAX_BUY_NUM } = serverproto.ErrorCode;
const { CGBS_Prepare, CGBS_Fight } = serverproto.CrossGuildBattleState;

const boughtOf = daily<Record<number, number>>('guildWarGifts', () => ({}));

function giftOf({ game }: Turn, id: number) {
  const row = game.tables.row('ActivityGiftCfg', id);
  return row?.ActivityId === ACTIVITY_ID ? row : refuse(ERROR_PAY_ITEM_NO);
}

export function giftRecord(turn: Turn): Properties<serverproto.GiftShopData> {
  return { buy: Object.entries(boughtOf(turn)).map(([goodsId, count]) => ({ goodsId: Number(goodsId), count })) };
}

export function showGifts(turn: Turn): void {
  turn.changed(CMD.SC_PAY_GUILD_BATTLE_SHOP_CHANGE_NTF, () => ({ shopData: giftRecord(turn) }));
}

/** Packs with a daily limit, on sale from the sign-up to the end of the fight. */
export const gifts: Goods = {
  offer(turn, id) {
    requireState(turn, CGBS_Prepare, CGBS_Fight);
    if (!isUnlocked(turn.role, GUILD_WAR)) refuse();
    const { Name, RMB, Limit } = giftOf(turn, id);
    const [, limit = 0] = numberGroups(Limit).flat();
    if ((boughtOf(turn)[id] ?? 0) >= limit) refuse(ERROR_SHOP_MAX_BUY_NUM);
    return { name: Name, price: RMB };
  },
  deliver(turn, { goodsId }) {
    boughtOf(turn)[goodsId] = (boughtOf(turn)[goodsId] ?? 0) + 1;
    showGifts(turn);
    return amounts(giftOf(turn, goodsId).BuyReward);
  },
};
