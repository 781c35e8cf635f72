import { EChargeType, PayGoodsType } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import type { Feature } from '../../game/Feature';
import type { Order } from '../../game/goods';
import { refuse } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { World } from '../../game/World';

/** Scrolls a line over the main screen of everybody in the zone: `{ typ, name }` for a row of `MarqueeCfg`. */
export function announce(world: World, noticeInfo: Properties<serverproto.GMNoticeInfo>): void {
  world.tellAll(world.onlineRoles(), CMD.SC_WEB_GM_NOTICE_NTF, { noticeInfo });
}

/** The row of `MarqueeCfg` that congratulates on a purchase, if any. */
function congratulation(tables: Tables, { shopType, goodsId }: Order): number | undefined {
  switch (shopType) {
    case PayGoodsType.EPayType_FirstCharge: {
      const type = tables.row('RechargeFirstCfg', goodsId)?.Type;
      return type === EChargeType.firstPay || type === EChargeType.firstPayDiscount
        ? serverproto.MarqueeType.FirstRecharge
        : undefined;
    }
    case PayGoodsType.EPayType_MonthCard:
      return tables.row('RechargeMonthCfg', goodsId)?.Marquee;
    case PayGoodsType.EPayType_Fund:
      return tables.find('RechargeCfg', { Type: tables.row('FundCfg', goodsId)?.Type })?.Marquee;
    default:
      return undefined;
  }
}

/** Announces bought cards and funds. */
export const marquee: Feature = {
  on: {
    paid(turn, order) {
      const typ = congratulation(turn.game.tables, order);
      if (typ) announce(turn, { typ, name: turn.role.name });
    },
  },

  textCommands: {
    /** `notice TEXT PASSES PAUSE` */
    notice(turn, [text = '', passes = '1', pause = '0']) {
      const [noticeCount, noticeInterval] = [Number(passes), Number(pause)];
      if (!text || ![noticeCount, noticeInterval].every(n => Number.isInteger(n) && n >= 0 && n < 100)) refuse();
      announce(turn, { noticeColor: text, noticeCount, noticeInterval });
    },
  },
};
