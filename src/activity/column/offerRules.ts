import { ELocalStorage } from '../../core/ELocalStorage';
import { EChargeType, ERechargeGiftType, ERechargeMonthId, EUnlockId } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { TableHelper } from '../../core/TableHelper';
import { secondsUntil, TimeMgr } from '../../core/TimeMgr';
import { RechargeMonthCFGUtils } from '../../shop/pay/PayCFGUtils';
import { PayData } from '../../shop/pay/PayData';
import { openUI, openUINoTeam, openUITeam } from '../../ui/page/opening';
import { firstRechargeKey, keyOfToday } from '../../ui/payToWin';
import { stampedToday } from './dailyPopups';
import { type EntranceRule, earliest } from './EntranceRule';

const pay = () => PayData.Instance;

/** `Entrance` of condition packs that are offered elsewhere. */
const OWN_ENTRANCE = 1;
const ALL_BOUGHT = 2;

function offerFirstCharge(flag: string): Promise<unknown> {
  LocalStorage.set(flag, 1);
  return openUITeam('UI_FirstPay');
}

function conditionPackTimer(): number {
  const packs = pay().bagList.filter(
    ({ isBuy, bagId }) => !isBuy && TableHelper.getConfig('RechargeLimitCfg', bagId)?.Entrance !== OWN_ENTRANCE,
  );
  return earliest(packs.map(({ endTime }) => secondsUntil(endTime)));
}

/** A card's offer is renewed in periods that count from the creation of the role. */
function cardOfferTimer(card: ERechargeMonthId): number {
  const period = (RechargeMonthCFGUtils.getCFGCountDown(card) ?? 0) * 1000;
  const { serverTime, createTime = 0 } = TimeMgr.Instance;
  return period ? secondsUntil(createTime + Math.ceil((serverTime - createTime) / period) * period) : 0;
}

const ONE_YUAN_DAY = 'OneRMBPay/rdp';
const ONE_YUAN_UNSEEN = 'OneRMBPay/check';

/** Puts out the red point of the one-yuan offer for the rest of the day. */
export function oneYuanOfferSeen(): void {
  if (LocalStorage.get(ONE_YUAN_UNSEEN)) LocalStorage.set(ONE_YUAN_UNSEEN, 0);
}

/** The entrances of the shop and its offers, by id. */
export const offerRules: Record<number, EntranceRule> = {
  1001: {
    unlock: EUnlockId.firstPurchase,
    when: () => !pay().isReceivedAllCharge(EChargeType.firstPay),
    redPoint: () =>
      pay().isFirstChargeCanReceive() ||
      pay().isFirstPayCanReceive() ||
      (!LocalStorage.get(keyOfToday(ELocalStorage.firstRechargeRed)) && 'hint'),
    tap: () => offerFirstCharge(keyOfToday(ELocalStorage.firstRechargeRed)),
    popup: { on: 'start', open: () => LocalStorage.get(firstRechargeKey()) || offerFirstCharge(firstRechargeKey()) },
  },

  1002: {
    unlock: EUnlockId.valuePacks,
    redPoint: () => pay().judgeFreeGift() || pay().isHaveFunRed() || pay().rdpCheckMonthPay(),
    tap: () => openUI('UI_ValuePack'),
  },

  1003: {
    unlock: EUnlockId.shop,
    tap: () => openUI('UI_ShopMain'),
  },

  1006: {
    unlock: EUnlockId.conditionPacks,
    when: () => conditionPackTimer() > 0,
    timer: conditionPackTimer,
    alwaysTimed: true,
    tap: () => pay().openConditionGiftPack(),
  },

  1008: {
    unlock: EUnlockId.secondPurchase,
    when: () => pay().isBuyAllFirstPay() && !pay().isBuyAllSecondPay(),
    redPoint: () => !LocalStorage.get(keyOfToday(ELocalStorage.secondRechargeRed)) && 'hint',
    tap() {
      LocalStorage.set(keyOfToday(ELocalStorage.secondRechargeRed), 1);
      return openUITeam('UI_SecondPay');
    },
  },

  1013: {
    unlock: EUnlockId.conditionPacks,
    when: () => !pay().isBuyOneRMBPay() && !pay().isFirstRechargeTimeEnd(),
    timer: () => pay().getFirstRechargeTime(),
    start: oneYuanOfferSeen,
    redPoint() {
      if (!pay().oneRMBPayBuyEnable()) return false;
      if (!stampedToday(ONE_YUAN_DAY)) {
        LocalStorage.set(ONE_YUAN_DAY, TimeMgr.Instance.serverTime);
        LocalStorage.set(ONE_YUAN_UNSEEN, 1);
      }
      return Number(LocalStorage.get(ONE_YUAN_UNSEEN)) === 1 && 'hint';
    },
    tap: () => openUI('UI_OneRMBPay').then(oneYuanOfferSeen),
  },

  1015: {
    unlock: EUnlockId.dailyGifts,
    timer: () => earliest([ERechargeMonthId.MONTH_DOUBLE, ERechargeMonthId.LIFE].map(cardOfferTimer)),
    redPoint: () => pay().rdpCheckMonthPay(),
    tap: () => openUI('UI_ValuePack_MonthLife'),
  },

  1016: {
    unlock: EUnlockId.giftOffer,
    when: () => pay().isBuyAnyTypeGift(ERechargeGiftType.type_2) !== ALL_BOUGHT,
    tap() {
      const gift = pay().getGiftNext(ERechargeGiftType.type_2);
      return gift && openUINoTeam('UI_Moil', gift);
    },
    popup: { on: 'start', open: () => pay().moilJump() },
  },
};
