import { EAcitivityType, EGlobalId } from '../../../src/core/Enums';
import type { RawCells } from '../../../src/data/store/cells';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give, pay } from '../items';
import { mailUnclaimed } from '../mail';
import { payGood, updateOrders } from '../orders';
import { activityBase, activityRun, activityState, requireActivity } from './registry';

const { ERROR_BPSIGNIN_NOT_OPEN, ERROR_BPSIGNIN_NOT_TIME, ERROR_ACTIVITIES_HAS_REWARD } = serverproto.ErrorCode;
const { ERROR_PAY_ITEM_NO, ERROR_SHOP_MAX_BUY_NUM } = serverproto.ErrorCode;
const { SIGNIN } = EAcitivityType;
const { EPayType_BPSignIn } = serverproto.PayGoodsType;

const stateOf = activityState('passSignIn', SIGNIN, () => ({
  dayFreeAwardIds: [] as number[],
  dayLuxyAwardIds: [] as number[],
  isLuxy: false,
}));

/** The day of the run, from 1; 0 without one. */
function curDay(turn: Turn): number {
  const run = activityRun(turn, SIGNIN);
  return run ? calendar.day(turn.now) - calendar.day(run.start) + 1 : 0;
}

const record = (turn: Turn) => ({
  activityBase: activityBase(turn, SIGNIN),
  signInData: { ...stateOf(turn), curDay: curDay(turn) },
});

function show(turn: Turn): void {
  turn.changed(CMD.SC_BATTLE_PASS_SIGN_CHANGE_NTF, () => ({ sign: record(turn) }));
}

function dayRow(turn: Turn, id: number) {
  const run = activityRun(turn, SIGNIN) ?? refuse(ERROR_BPSIGNIN_NOT_OPEN);
  const row = turn.game.tables.row('ActivitySignCfg', id);
  return row?.ActivityId === run.id ? row : refuse();
}

/** Marks a day as signed on the tracks that the role has, and gives the list of what was still open. */
function takeRewards(turn: Turn, { Id, Free, Luxury }: RawCells<'ActivitySignCfg'>): Amount[] {
  const { dayFreeAwardIds, dayLuxyAwardIds, isLuxy } = stateOf(turn);
  const take = (claimed: number[], reward: string) => {
    if (claimed.includes(Id)) return [];
    claimed.push(Id);
    return amounts(reward);
  };
  show(turn);
  return [...take(dayFreeAwardIds, Free), ...(isLuxy ? take(dayLuxyAwardIds, Luxury) : [])];
}

/** The sign-in of the battle pass: a free and a luxury reward for each day, and missed days for crystals. */
export const passSignIn: Feature = {
  requests: [
    request(CMD.CS_BATTLE_PASS_SIGN_DAY_CLAIM_REQ, CMD.SC_BATTLE_PASS_SIGN_DAY_CLAIM_ACK, (turn, { SignId }) => {
      const day = dayRow(turn, SignId);
      if (day.Day !== curDay(turn) && !stateOf(turn).dayFreeAwardIds.includes(SignId)) refuse(ERROR_BPSIGNIN_NOT_TIME);
      const rewards = takeRewards(turn, day);
      if (!rewards.length) refuse(ERROR_ACTIVITIES_HAS_REWARD);
      return { rewardList: give(turn, rewards) };
    }),

    request(
      CMD.CS_BATTLE_PASS_SIGN_HISTORY_CLAIM_REQ,
      CMD.SC_BATTLE_PASS_SIGN_HISTORY_CLAIM_ACK,
      (turn, { SignId }) => {
        const day = dayRow(turn, SignId);
        if (day.Day >= curDay(turn)) refuse(ERROR_BPSIGNIN_NOT_TIME);
        if (stateOf(turn).dayFreeAwardIds.includes(SignId)) refuse(ERROR_ACTIVITIES_HAS_REWARD);
        pay(turn, amounts(turn.game.tables.global(EGlobalId.battlePassMissedDayPrice)));
        return { rewardList: give(turn, takeRewards(turn, day)) };
      },
    ),
  ],

  goods: {
    [EPayType_BPSignIn]: {
      offer(turn, payGoodId) {
        const { tables } = turn.game;
        const { id, start: run } = requireActivity(turn, SIGNIN);
        if (tables.find('ActivitySignCfg', { ActivityId: id })?.PayGoodId !== payGoodId) refuse(ERROR_PAY_ITEM_NO);
        if (stateOf(turn).isLuxy) refuse(ERROR_SHOP_MAX_BUY_NUM);
        return { ...payGood(tables, payGoodId), run };
      },
      deliver(turn) {
        stateOf(turn).isLuxy = true;
        show(turn);
        return [];
      },
    },
  },

  startup: turn => ({ roleBpSignIn: record(turn) }),

  on: {
    activityBegan(turn, { type }) {
      if (type === SIGNIN) show(turn);
    },

    activityEnded(turn, { type, start }) {
      if (type !== SIGNIN) return;
      const { dayFreeAwardIds } = stateOf(turn);
      const signed = turn.game.tables.rows('ActivitySignCfg').filter(({ Id }) => dayFreeAwardIds.includes(Id));
      const luxuries = signed.flatMap(({ Luxury }) => amounts(Luxury));
      updateOrders(turn, EPayType_BPSignIn, start, luxuries);
      const open = signed.flatMap(day => takeRewards(turn, day));
      mailUnclaimed(turn, open, '无畏之路签到');
      show(turn);
    },
  },

  newDay: show,
};
