import { E_FundType, EItemId, PayGoodsType } from '../../src/core/Enums';
import { levelId } from '../battle/packs';
import type { Content } from '../content';
import { range } from '../write';
import { CRYSTALS_A_YUAN, payGood, worthOf } from './prices';

interface Round {
  type: E_FundType;
  round: number;
  name: string;
  yuan: number;
  /** What each step asks for. */
  steps: number[];
  /** The item that comes with the crystals. */
  item: number;
}

const every = (first: number, distance: number, count: number) => range(0, count - 1).map(i => first + i * distance);

const { stamina, runeCard, speedcrystal, petrune, bait01 } = EItemId;
const { fund_level, fund_adventure, fund_train, fund_tower, fund_fish } = E_FundType;

const rounds: Round[] = [
  { type: fund_level, round: 1, name: '等级基金', yuan: 98, steps: every(30, 5, 19), item: stamina },
  { type: fund_level, round: 2, name: '等级基金', yuan: 98, steps: every(160, 5, 19), item: stamina },
  { type: fund_adventure, round: 1, name: '冒险基金', yuan: 328, steps: every(10, 3, 30).map(levelId), item: runeCard },
  { type: fund_train, round: 1, name: '切磋基金', yuan: 68, steps: every(5, 2, 10), item: speedcrystal },
  { type: fund_tower, round: 1, name: '地下城基金', yuan: 198, steps: every(5, 3, 15), item: petrune },
  { type: fund_fish, round: 1, name: '钓鱼基金', yuan: 68, steps: every(2, 1, 10), item: bait01 },
];

/** A whole round gives back this many times its price. The texts in `Des` say so. */
const RETURN = 10;

const FundCfg = rounds.flatMap(({ type, round, yuan, steps, item }, index) =>
  steps.map((value, step) => {
    // The last step is worth half as much again as the mean, the first half as much.
    const crystals = ((yuan * CRYSTALS_A_YUAN * RETURN) / steps.length) * (0.5 + step / (steps.length - 1));
    const heading = {
      Title: `icon_fund_${type}`,
      TitleBG: 'bg_fund_title',
      Bannerbg: `bg_fund_${type}`,
      Des: `txt_fund_des_${type}`,
      PayGoodId: 601 + index,
    };
    return {
      Id: type * 1000 + round * 100 + step + 1,
      Type: type,
      Round: round,
      Level: step + 1,
      RMB: yuan,
      Condition: `${type}:${value}`,
      Free: worthOf(crystals / 10, { spar: 1 }),
      Reward: worthOf(crystals, { spar: 3 }, [item, 2]),
      ...(step ? {} : heading),
    };
  }),
);

/** The five growth funds. */
export const funds: Content = {
  FundCfg,
  PayGoodCfg: rounds.map(({ name, yuan }, index) => payGood(601 + index, name, PayGoodsType.EPayType_Fund, yuan)),
};
