import { DAY_SECONDS, HOUR_SECONDS } from '../core/common/durations';
import { ELocalStorage } from '../core/ELocalStorage';
import { ConditionBagType, EChargeType, EGlobalId, EUnlockId } from '../core/Enums';
import { LocalStorage } from '../core/LocalStorage';
import { neighbour } from '../core/neighbour';
import { TableHelper } from '../core/TableHelper';
import { TimeMgr } from '../core/TimeMgr';
import { player } from '../data/player';
import { openUITeam } from './page/opening';

/** The key under which the first-charge popup notes that it came up today. The main screen asks for it, too. */
export function firstRechargeKey(): string {
  return keyOfToday(ELocalStorage.firstRechargeOpen);
}

/** A local key that holds for the device's present date. */
export function keyOfToday(name: string): string {
  const date = new Date(TimeMgr.Instance.serverTime);
  return `${name}${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`;
}

/** After a defeat: offers the first or second charge to new roles now and then, a gift pack to the others. */
export function payToWin(): void {
  const now = TimeMgr.Instance.serverTimeSec;
  const age = now - Math.floor((TimeMgr.Instance.createTime ?? 0) / 1000);
  const firstBought = neighbour('PayData')?.isBuyAnyPay(EChargeType.firstPay);
  const secondBought = neighbour('PayData')?.isBuyAnyPay(EChargeType.SecondPay);
  if (age < Number(TableHelper.getGlobalValue(EGlobalId.defeatOfferDays)) * DAY_SECONDS) {
    const lastOffer = Number(LocalStorage.get(ELocalStorage.payToWin) ?? 0);
    if (now - lastOffer < Number(TableHelper.getGlobalValue(EGlobalId.defeatOfferPauseHours)) * HOUR_SECONDS) return;
    if (!firstBought && player.isFunUnlock(EUnlockId.firstPurchase)) {
      LocalStorage.set(ELocalStorage.payToWin, now);
      LocalStorage.set(firstRechargeKey(), 1);
      void openUITeam('UI_FirstPay');
      return;
    }
    if (!secondBought && player.isFunUnlock(EUnlockId.secondPurchase)) {
      LocalStorage.set(ELocalStorage.payToWin, now);
      void openUITeam('UI_SecondPay');
      return;
    }
    if (!firstBought || !secondBought) return;
  }
  neighbour('PayData')?.checkConditionBag(ConditionBagType.Type_Lost);
}
