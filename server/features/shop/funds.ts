import { E_FundType, EUnlockId, PayGoodsType } from '../../../src/core/Enums';
import type { RawCells } from '../../../src/data/store/cells';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import type { Feature } from '../../game/Feature';
import { part } from '../../game/Role';
import { refuse, request } from '../../game/requests';
import { numberGroups, type Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { amounts, give, summed } from '../items';
import { payGood } from '../orders';
import { isUnlocked } from '../unlocks';
import { measured, pondLevel, roleLevel, stagePassed } from './progress';

const { ErrorCode, TaskEvent } = serverproto;

type Step = RawCells<'FundCfg'>;

interface Fund {
  fundType: number;
  fundRound: number;
  /** The step reached, and the highest steps whose free and paid rewards were claimed. */
  fundLevel: number;
  rewardBase: number;
  rewardSpecial: number;
  active: boolean;
  fundFinish: boolean;
}

/** What each fund follows. */
const progress: Record<E_FundType, (turn: Turn) => number> = {
  [E_FundType.fund_level]: roleLevel,
  [E_FundType.fund_adventure]: stagePassed,
  [E_FundType.fund_train]: turn => measured(turn, TaskEvent.Chest_Level),
  [E_FundType.fund_tower]: turn => measured(turn, TaskEvent.Tower_Level_Id),
  [E_FundType.fund_fish]: turn => pondLevel(turn),
};
const types = Object.keys(progress).map(Number) as E_FundType[];

const fundsOf = part<Record<number, Fund>>('funds', () => ({}));

const rounds = new WeakMap<Tables, Map<string, Step[]>>();

/** The steps of a round. They are looked at after every request, hence the cache. */
function stepsOf(tables: Tables, type: number, round: number): Step[] {
  const known = rounds.get(tables) ?? new Map<string, Step[]>();
  const key = `${type}/${round}`;
  const steps = known.get(key) ?? tables.rows('FundCfg').filter(({ Type, Round }) => Type === type && Round === round);
  rounds.set(tables, known.set(key, steps));
  return steps;
}

function newRound(fundType: number, fundRound: number): Fund {
  return { fundType, fundRound, fundLevel: 0, rewardBase: 0, rewardSpecial: 0, active: false, fundFinish: false };
}

const record = ({ role }: Turn): Properties<serverproto.RoleFund> => ({ fundList: Object.values(fundsOf(role)) });
const show = (turn: Turn) => turn.changed(CMD.SC_FUND_INFO_CHANGE_NTF, () => record(turn));

/** The fund that is ordered by the id of its round's first step. */
function fundOfGoods(turn: Turn, goodsId: number): { fund: Fund; step: Step } {
  const step = turn.game.tables.row('FundCfg', goodsId);
  if (!step?.PayGoodId) return refuse(ErrorCode.ERROR_PAY_ITEM_NO);
  const fund = fundsOf(turn.role)[step.Type];
  return fund?.fundRound === step.Round ? { fund, step } : refuse(ErrorCode.ERROR_PAY_NOT_OPEN);
}

/** Growth funds: tracks of free and paid rewards along the role's progress. */
export const funds: Feature = {
  requests: [
    request(CMD.CS_FUND_REWARD_GET_REQ, CMD.SC_FUND_REWARD_GET_ACK, (turn, { fundType }) => {
      const { tables } = turn.game;
      const all = fundsOf(turn.role);
      const fund = all[fundType] ?? refuse(ErrorCode.ERROR_PAY_NOT_OPEN);
      const steps = stepsOf(tables, fundType, fund.fundRound);
      const reached = steps.filter(({ Level }) => Level <= fund.fundLevel);
      const rewards = reached.flatMap(({ Level, Free, Reward }) => [
        ...(Level > fund.rewardBase ? amounts(Free) : []),
        ...(fund.active && Level > fund.rewardSpecial ? amounts(Reward) : []),
      ]);
      if (!rewards.length) refuse(ErrorCode.ERROR_PAY_SPECIAL_REWARD_CLAIMED);
      fund.rewardBase = fund.fundLevel;
      if (fund.active) fund.rewardSpecial = fund.fundLevel;
      fund.fundFinish = fund.active && reached.length === steps.length;
      const next = fund.fundRound + 1;
      if (fund.fundFinish && stepsOf(tables, fundType, next).length) all[fundType] = newRound(fundType, next);
      show(turn);
      return { fundType, rewardList: give(turn, summed(rewards)) };
    }),
  ],

  goods: {
    [PayGoodsType.EPayType_Fund]: {
      offer(turn, goodsId) {
        const { fund, step } = fundOfGoods(turn, goodsId);
        if (fund.active) refuse(ErrorCode.ERROR_SHOP_MAX_BUY_NUM);
        return payGood(turn.game.tables, step.PayGoodId);
      },
      deliver(turn, { goodsId }) {
        fundOfGoods(turn, goodsId).fund.active = true;
        show(turn);
        return [];
      },
    },
  },

  startup: turn => ({ roleFund: record(turn) }),

  conclude(turn) {
    const all = fundsOf(turn.role);
    for (const type of types) {
      if (!all[type]) {
        if (type === E_FundType.fund_fish && !isUnlocked(turn.role, EUnlockId.fishing)) continue;
        all[type] = newRound(type, 1);
        show(turn);
      }
      const fund = all[type];
      const steps = stepsOf(turn.game.tables, type, fund.fundRound);
      const value = progress[type](turn);
      while (value >= (numberGroups(steps[fund.fundLevel]?.Condition ?? '')[0]?.[1] ?? Number.POSITIVE_INFINITY)) {
        fund.fundLevel++;
        show(turn);
      }
    }
  },
};
