import { type Cell, type KeyVal, strToKv, strToPair, strToServerKv, toNumber } from '../../core/cellText';
import { DAY_MS } from '../../core/common/durations';
import { player } from '../player';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';
import { Row_Base } from '../store/Row_Base';
import { parseZonedTime } from '../zonedTime';

/** The price in money of a paid good; 0 when it is free. */
export function getGoodPrice(goodId: number): number {
  return getTableRow('PayCfg', getTableRow('PayGoodCfg', goodId)?.config.PayId)?.config.Price ?? 0;
}

/** A paid gift bag. */
export class Row_RechargeGiftCfg extends Row_Base<Cells<'RechargeGiftCfg'>> {
  /** Quota period and purchases allowed in it. */
  get limit(): KeyVal {
    return this.once('limit', () => strToPair(this.config.Limit));
  }

  get BuyReward(): KeyVal[] {
    return this.once('BuyReward', () => this.config.BuyReward.split(';').map(strToPair));
  }

  get BuyRewardStr(): string {
    return this.once('BuyRewardStr', () =>
      this.BuyReward.map(({ key, val }) => `${getTableRow('ItemCfg', key)?.config.Name ?? ''}x${val}`).join('、'),
    );
  }

  get isShow(): boolean {
    return this.condition(this.config.Condition1) && this.condition(this.config.Condition2);
  }

  /** Does a display condition hold? Its first field is its kind; unknown kinds hold. */
  condition(text: Cell): boolean {
    if (!text) return true;
    const fields = String(text).split(String(text).includes(';') ? ';' : ':');
    const now = player.serverTime();
    // For all players on the same day, wherever their devices are.
    const zone = player.timeOffset() * 1000;
    switch (toNumber(fields[0])) {
      case 1:
        return player.isFunUnlock(toNumber(fields[1]));
      case 2:
        return now >= parseZonedTime(fields[1] ?? '', zone) && now <= parseZonedTime(fields[2] ?? '', zone);
      case 3: {
        // Day 1 is the day on which the server opened; the number of days counts from the start.
        const [, firstDay, time = '', days] = fields;
        const opened = new Date(player.serviceStartTime() * 1000 + zone).toISOString().slice(0, 10);
        const from = parseZonedTime(`${opened} ${time}`, zone) + (toNumber(firstDay) - 1) * DAY_MS;
        return now >= from && now <= from + toNumber(days) * DAY_MS;
      }
      default:
        return true;
    }
  }

  /** Purchases left in the current period; 0 or less means sold out. */
  get buyTime(): number {
    const { buyNum = 0, refreshTime = 0 } = player.giftBagBuy(this.config.Id) ?? {};
    const renewed = refreshTime > 0 && player.serverTime() > refreshTime;
    return renewed ? this.limit.val : this.limit.val - buyNum;
  }
}

/** A month, life, privilege or auto-gather card. */
export class Row_RechargeMonthCfg extends Row_Base<Cells<'RechargeMonthCfg'>> {
  get getItem(): { key: number; value: number }[] {
    return this.once('getItem', () => strToServerKv(this.config.BuyReward));
  }
}

/** A tier of the gold mine. */
export class Row_HomeCornucopiaCfg extends Row_Base<Cells<'HomeCornucopiaCfg'>> {
  get reward(): KeyVal | undefined {
    return strToKv(this.config.Reward)[0];
  }

  get price(): number {
    return getGoodPrice(this.config.PayGoodId);
  }
}

/** A cart of the territory. */
export class Row_HomeGatherCfg extends Row_Base<Cells<'HomeGatherCfg'>> {
  /** What is gathered from it. */
  declare item: KeyVal;

  protected override init(): void {
    this.item = strToPair(this.config.Reward);
  }
}

export class Row_HomeLvCfg extends Row_Base<Cells<'HomeLvCfg'>> {
  /** What the next home level costs. */
  get cost(): KeyVal {
    return this.once('cost', () => strToPair(this.config.Cost));
  }
}

/** The global values that features read from their row. */
export class Row_GlobalCfg extends Row_Base<Cells<'GlobalCfg'>> {
  /** Tiers of the workers' tiredness: gathers made and efficiency in percent. */
  get gatherCfg(): KeyVal[] {
    return this.once('gatherCfg', () => this.pairs);
  }

  get buyLaborCost(): KeyVal[] {
    return this.once('buyLaborCost', () => this.pairs);
  }

  get refreshCost(): KeyVal[] {
    return this.once('refreshCost', () => this.pairs);
  }

  /** Least and most workers. */
  get maxGatherSpace(): { min: number; max: number } {
    return this.once('maxGatherSpace', () => {
      const [min, max] = this.numbers;
      return { min: min ?? Number.NaN, max: max ?? Number.NaN };
    });
  }

  /** Levels that open the attribute lines of a fish. */
  get fishAttrUnlock(): number[] {
    return this.once('fishAttrUnlock', () => this.numbers);
  }

  get fishSpineTime(): number[] {
    return this.once('fishSpineTime', () => this.numbers);
  }

  private get pairs(): KeyVal[] {
    return String(this.config.Value).split(';').map(strToPair);
  }

  /** Unlike lists read by a descriptor, these keep their zeros. */
  private get numbers(): number[] {
    return String(this.config.Value).split(';').map(toNumber);
  }
}
