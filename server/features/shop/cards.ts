import { EGlobalId, EPrivilege, ERechargeMonthId, PayGoodsType } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { calendar, DAY } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { part, type Role } from '../../game/Role';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { DAILY_BOSS_KEYS } from '../bossKeys';
import { type Amount, amounts, give, multiplied } from '../items';
import { mailUnclaimed } from '../mail';
import { payGood } from '../orders';
import { showPrivileges } from '../privileges';
import { editPurchase, purchasesOf } from './purchases';

const { ErrorCode, Privilege } = serverproto;
const { MONTH, LIFE, FISH, MONTH_DOUBLE, FOREMAN_FREE, FOREMAN_WEEK, FOREMAN_MONTH } = ERechargeMonthId;
const CARDS = PayGoodsType.EPayType_MonthCard;

/** Their days add up. */
const AUTO_GATHER = [FOREMAN_FREE, FOREMAN_WEEK, FOREMAN_MONTH];
const BOUGHT_ONCE = [LIFE, FISH, MONTH_DOUBLE, FOREMAN_FREE];
const WITH_DAILY_REWARD = [MONTH, LIFE, FISH];

/** What the texts of the cards promise. Features that only ask whether a card is held use `holdsCard`. */
const granted: Record<number, [privilege: number, value: number][]> = {
  [MONTH]: [
    [Privilege.Skip_AD, 1],
    [Privilege.Battle_Accelerate, 3],
    [Privilege.Boss_Battle_Sweep_Count, 2],
    [DAILY_BOSS_KEYS, 2],
  ],
  [LIFE]: [
    [Privilege.Skip_AD, 1],
    [Privilege.HangingBoxMaxCount, 8],
  ],
  [FISH]: [[EPrivilege.fasterFishing, 1]],
};

/**
 * `month` follows the clock in `settle`, for the hooks that know a role but no time. `missed` are the days, by card, whose
 * reward was not claimed and is not mailed yet.
 */
const stateOf = part('monthCards', () => ({
  month: false,
  specialOpen: false,
  specialReward: false,
  missed: {} as Record<number, number>,
}));

/** When a card that is bought for a time ends, in milliseconds; 0 when it was never bought. */
export function cardEnd(role: Role, id: number): number {
  return purchasesOf(role, CARDS)[id]?.endTime ?? 0;
}

/** Whether the role has the month, lifetime or fishing card (`ERechargeMonthId`). */
export function holdsCard({ role }: Pick<Turn, 'role'>, id: number): boolean {
  return id === MONTH ? stateOf(role).month : id in purchasesOf(role, CARDS);
}

/** When automatic gathering in the territory ends, in milliseconds. */
export function autoGatherEnd(role: Role): number {
  return Math.max(...AUTO_GATHER.map(id => cardEnd(role, id)));
}

const cardOf = ({ game }: Turn, id: number) =>
  game.tables.row('RechargeMonthCfg', id) ?? refuse(ErrorCode.ERROR_PAY_ITEM_NO);

function specialRecord(role: Role): Properties<serverproto.RolePaySpecialData> {
  const { specialOpen, specialReward } = stateOf(role);
  return { specialOpen, specialReward };
}

function showSpecial(turn: Turn): void {
  turn.changed(CMD.SC_PAY_SPECIAL_REWARD_CHANGE_NTF, () => ({ specialData: specialRecord(turn.role) }));
}

/** Begins a card or makes it last longer. A card that begins has today's reward waiting, unless the last one brought it. */
function activate(turn: Turn, id: number, days: number): void {
  const wasHeld = holdsCard(turn, id);
  const from = AUTO_GATHER.includes(id) ? autoGatherEnd(turn.role) : cardEnd(turn.role, id);
  const purchase = editPurchase(turn, CARDS, id);
  if (days) purchase.endTime = Math.max(from, turn.now) + days * DAY;
  if (!wasHeld && from < calendar.thisDay(turn.now)) purchase.reward = amounts(cardOf(turn, id).DayReward);
  const state = stateOf(turn.role);
  if (id === MONTH) state.month = true;
  if (!state.specialOpen && holdsCard(turn, MONTH) && holdsCard(turn, LIFE)) {
    state.specialOpen = true;
    showSpecial(turn);
  }
  showPrivileges(turn);
}

function miss(turn: Turn, id: number, days: number): void {
  const { missed } = stateOf(turn.role);
  if (days) missed[id] = (missed[id] ?? 0) + days;
}

/** Others' work on the role also begins its days. One mail brings all of them when the player comes. */
function mailMissed(turn: Turn): void {
  if (!turn.isOnline(turn.role.id)) return;
  const state = stateOf(turn.role);
  for (const [card, days] of Object.entries(state.missed)) {
    const { Id, MailId, DayReward } = cardOf(turn, Number(card));
    const daysLeft = Math.max(0, Math.ceil((cardEnd(turn.role, Id) - turn.now) / DAY));
    mailUnclaimed(turn, multiplied(amounts(DayReward), days), MailId, daysLeft);
  }
  state.missed = {};
}

function takeBonus(turn: Turn): Amount[] {
  stateOf(turn.role).specialReward = true;
  showSpecial(turn);
  return amounts(turn.game.tables.global(EGlobalId.bothCardsReward));
}

function endMonthCardIfDue(turn: Turn): void {
  const state = stateOf(turn.role);
  if (!state.month || cardEnd(turn.role, MONTH) >= turn.now) return;
  state.month = false;
  // The last day's reward can no longer be claimed.
  miss(turn, MONTH, Number(editPurchase(turn, CARDS, MONTH).reward.splice(0).length > 0));
  // Nor can the bonus for both cards.
  if (state.specialOpen && !state.specialReward) mailUnclaimed(turn, takeBonus(turn), '双卡特权');
  showPrivileges(turn);
}

/** The month, double-month, lifetime, fishing and auto-gather cards, with their daily rewards and privileges. */
export const monthCards: Feature = {
  requests: [
    request(CMD.CS_DRAW_GOODS_REWARD_REQ, CMD.SC_DRAW_GOODS_REWARD_ACK, (turn, { goodsId, shopId }) => {
      if (shopId !== CARDS || !holdsCard(turn, goodsId)) refuse(ErrorCode.ERROR_PAY_SPECIAL_REWARD_NOT_BUY);
      const reward = editPurchase(turn, CARDS, goodsId).reward.splice(0);
      if (!reward.length) refuse(ErrorCode.ERROR_PAY_SPECIAL_REWARD_CLAIMED);
      return { reward: give(turn, reward) };
    }),

    request(CMD.CS_PAY_SPECIAL_REWARD_REQ, CMD.SC_PAY_SPECIAL_REWARD_ACK, turn => {
      const state = stateOf(turn.role);
      if (!holdsCard(turn, MONTH) || !holdsCard(turn, LIFE)) refuse(ErrorCode.ERROR_PAY_SPECIAL_REWARD_NOT_BUY);
      if (state.specialReward) refuse(ErrorCode.ERROR_PAY_SPECIAL_REWARD_CLAIMED);
      return { rewardItem: give(turn, takeBonus(turn)) };
    }),
  ],

  goods: {
    [CARDS]: {
      offer(turn, id) {
        const { tables } = turn.game;
        const { PayGoodId, BuyReward, AddTime: days } = cardOf(turn, id);
        const owned = BOUGHT_ONCE.includes(id) && holdsCard(turn, id);
        const latestEnd = turn.now + tables.globalNumber(EGlobalId.maxCardRenewalDays) * DAY;
        if (AUTO_GATHER.includes(id)) {
          if (owned) refuse(ErrorCode.ERROR_HOME_CARD_ALREADY_GET);
          if (autoGatherEnd(turn.role) >= latestEnd) refuse(ErrorCode.ERROR_HOME_CARD_OVER_MAX_DAY);
        } else if (owned || cardEnd(turn.role, id) > latestEnd) {
          refuse(ErrorCode.ERROR_SHOP_MAX_BUY_NUM);
        }
        return { ...payGood(tables, PayGoodId), brings: amounts(BuyReward), days };
      },
      deliver(turn, { goodsId, days }) {
        const { AddTime, BuyReward } = cardOf(turn, goodsId);
        activate(turn, goodsId === MONTH_DOUBLE ? MONTH : goodsId, days ?? AddTime);
        editPurchase(turn, CARDS, goodsId).buyNum++;
        return amounts(BuyReward);
      },
    },
  },

  startup: ({ role }) => ({ rolePay: { specialData: specialRecord(role) } }),

  privileges: role => WITH_DAILY_REWARD.flatMap(id => (holdsCard({ role }, id) ? granted[id]! : [])),

  newDay(turn, daysPassed) {
    const today = calendar.day(turn.now);
    for (const id of WITH_DAILY_REWARD) {
      const end = cardEnd(turn.role, id);
      const lastDay = end ? calendar.day(end) : today;
      // Whole days between the last visit and today on which the card was held.
      const missed = Math.min(lastDay, today - 1) - (today - daysPassed);
      if (!(id in purchasesOf(turn.role, CARDS)) || missed < 0) continue;
      const purchase = editPurchase(turn, CARDS, id);
      miss(turn, id, missed + Number(purchase.reward.length > 0));
      purchase.reward = lastDay >= today ? amounts(cardOf(turn, id).DayReward) : [];
    }
    // Before other features grant the day's privileges.
    endMonthCardIfDue(turn);
  },

  settle(turn) {
    endMonthCardIfDue(turn);
    mailMissed(turn);
  },
};
