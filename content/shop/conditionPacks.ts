import { EItemId, PayGoodsType } from '../../src/core/Enums';
import { partners } from '../battle/cast';
import type { Content } from '../content';
import { packFor, payGood, timesWorth } from './prices';

const { stamina, speedcrystal, runeCard, mountManual, ridingCredential, petexp, petrune, heroDrawTicket, fame } =
  EItemId;
const { bait01, iron, fishingcoin, starInk } = EItemId;

/** The prices offered together. After a purchase from one line, the next offer has the line below. */
type Ladder = number[][];

const from6: Ladder = [
  [6, 30, 68],
  [30, 68, 128],
  [68, 128, 328],
  [128, 328, 648],
];
const from1: Ladder = [[1, 6, 30], ...from6];

/**
 * `picture` is the number of the poster. The first item makes up most of a pack. The packs have consecutive ids from
 * `firstId`. Offers and open orders are kept by them and the group, which therefore never change.
 */
type Packs = [
  firstId: number,
  group: number,
  name: string,
  trigger: string,
  prices: Ladder,
  picture: number,
  items: number[],
];

const repeating: Packs[] = [
  [1, 1, '体力礼包', '1:4', from1, 1, [stamina, speedcrystal]],
  [16, 2, '卡片祈愿礼包', '2:6:1', from6, 2, [runeCard, mountManual]],
  [28, 3, '随从升级礼包', '3:9', from6, 3, [petexp, petrune]],
  [40, 4, '随从购买礼包', '4:10:30', from6, 3, [petrune, petexp]],
  [52, 4, '随从购买礼包', '5:1', from6, 3, [petrune, petexp]],
  [64, 4, '随从购买礼包', '15:10', from6, 3, [petrune, petexp]],
  [76, 5, '坐骑升级礼包', '6:102:5', from1, 4, [mountManual, speedcrystal]],
  [91, 5, '坐骑进阶礼包', '7:103', from1, 4, [ridingCredential, mountManual]],
  [106, 6, '切磋等级提升礼包', '10:1', from1.slice(0, 3), 5, [speedcrystal]],
  [115, 6, '切磋等级提升礼包', '11:100', from1.slice(0, 3), 5, [speedcrystal]],
  [124, 7, '英雄招募礼包', '12:20:1', from6.slice(1), 6, [heroDrawTicket, fame]],
  [133, 8, '钓鱼激励礼包', '13:1', from1, 7, [bait01, iron, fishingcoin]],
  [148, 11, '战力提升礼包', '16:1', from6, 8, [petexp, mountManual, petrune]],
  [160, 19, '专精提升礼包', '18:33:20', from1, 10, [starInk, runeCard]],
];

/** The partners who bring an offer, after its first id and group, and the posters that show them. */
const partnerPosters = [
  [182, 12, 101, 1],
  [183, 13, 104, 11],
  [186, 14, 105, 12],
  [189, 15, 106, 7],
  [192, 16, 107, 10],
  [195, 17, 108, 9],
] as const;

const once: Packs[] = [
  [175, 9, '主角等级提升礼包', '9:39', [[328, 328, 648, 648]], 8, [heroDrawTicket, runeCard, mountManual]],
  [179, 10, '主角等级提升礼包', '9:60', [[98, 198, 328]], 8, [heroDrawTicket, runeCard, mountManual]],
  ...partnerPosters.map(
    ([firstId, group, partner, poster], index): Packs => [
      firstId,
      group,
      `${partners[partner - 101]!.name}礼包`,
      `8:${partner}`,
      index ? [[30, 68, 128]] : [[30]],
      poster,
      [partner + 9, stamina],
    ],
  ),
];

const HOUR = 3600;

const RechargeLimitCfg = [...repeating, ...once].flatMap(packs => {
  const [firstId, GroupId, Name, TriggeringCondition, ladder, Icon, items] = packs;
  let nextId = firstId;
  return ladder.flatMap((prices, level) =>
    prices.map((Money, place) => {
      const Id = nextId++;
      // Of two packs at one price, the second favours another item.
      const favoured = Money === prices[place - 1] ? 1 : 0;
      const weights = items.map((id, index) => [id, index === favoured ? 4 : 1] as const);
      return {
        Id,
        GroupId,
        TypeId: Number.parseInt(TriggeringCondition, 10),
        Level: level + 1,
        TacitLevel: 1,
        Name,
        banner: `title_conditional_${Icon}`,
        TriggeringCondition,
        Money,
        Reward: packFor(Money, ...weights),
        Time: 3 * HOUR,
        Interval: once.includes(packs) ? 0 : 20 * HOUR,
        Value: timesWorth(Money) * 100,
        IsPop: 1,
        Icon,
        Price: Money * timesWorth(Money),
        PayGoodId: 1000 + Id,
      };
    }),
  );
});

/** Gift packs that open for three hours at certain moments (`ConditionBagType`). */
export const conditionPacks: Content = {
  RechargeLimitCfg,
  PayGoodCfg: RechargeLimitCfg.map(({ PayGoodId, Name, Money }) =>
    payGood(PayGoodId, Name, PayGoodsType.EPayType_ConditionBag, Money),
  ),
};
