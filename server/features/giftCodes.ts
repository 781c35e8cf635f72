import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { part } from '../game/Role';
import { refuse, request } from '../game/requests';
import { give, type Items, listOf } from './items';

const { ErrorCode } = serverproto;

interface GiftCode {
  /** Of codes with the same gift a role can use one. */
  gift: string;
  rewards: Items;
  /** Last day, as "YYYY-MM-DD" in the server's time zone. */
  until?: string;
}

/** Capital and small letters are the same. */
export const codes: Readonly<Record<string, GiftCode>> = {
  XINGYE666: { gift: 'welcome', rewards: { spar: 200, stamina: 50, renameTicket: 1 } },
  XINGYE888: { gift: 'welcome', rewards: { spar: 200, stamina: 50, renameTicket: 1 } },
  KAIFU2026: { gift: 'opening', rewards: { coin: 5000, stamina: 100, heroDrawTicket: 1 } },
  CESHI2025: { gift: 'test', rewards: { spar: 100 }, until: '2025-12-31' },
};

const used = part<{ codes: string[]; gifts: string[] }>('giftCodes', () => ({ codes: [], gifts: [] }));

/** Codes from notices and friends that bring presents. */
export const giftCodes: Feature = {
  requests: [
    request(CMD.CS_GIFT_REWARD_REQ, CMD.SC_GIFT_REWARD_ACK, (turn, { giftCode }) => {
      const state = used(turn.role);
      const name = giftCode.trim().toUpperCase();
      const code = (Object.hasOwn(codes, name) && codes[name]) || refuse(ErrorCode.ERROR_GIFT_CODE_NOT_FOUND);
      const today = new Date(turn.now + turn.game.clock.zoneOffset * 1000).toISOString().slice(0, 10);
      if (code.until && today > code.until) refuse(ErrorCode.ERROR_GIFT_CODE_OUTDATE);
      if (state.codes.includes(name)) refuse(ErrorCode.ERROR_GIFT_CODE_USED);
      if (state.gifts.includes(code.gift)) refuse(ErrorCode.ERROR_GIFT_CODE_REUSE);
      state.codes.push(name);
      state.gifts.push(code.gift);
      return { rewardList: give(turn, listOf(code.rewards)) };
    }),
  ],
};
