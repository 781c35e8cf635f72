import { EAcitivityType, EGlobalId, EItemId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar, SECOND } from '../../game/calendar';
import { randomInt } from '../../game/chance';
import type { Feature } from '../../game/Feature';
import { part } from '../../game/Role';
import { daily } from '../../game/renewing';
import { refuse, request, requestBy } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give, holding, pay } from '../items';
import { mailEarned, mailUnclaimed } from '../mail';
import { retireTasks, startTasks } from '../tasks';
import { boughtGifts, offerGift, takeGift } from './gifts';
import { activityBase, activityName, activityRun, activityState, activityTaskIds, requireActivity } from './registry';

const { ERROR_ACTIVITIES_HAS_REWARD, ERROR_ACTIVITIES_REWARD_NOT, ERROR_RES_NOT_ENOUGH } = serverproto.ErrorCode;
const { OperaActivity } = serverproto.TaskType;
const { LUCK } = EAcitivityType;

/** Dice that are thrown at the end of a run. More, as a tester may have, would hold up the server; they are kept. */
const MOST_THROWS = 100_000;

const stateOf = activityState('luckDice', LUCK, () => ({
  /** 0 is the start spot, which lies outside the ring. */
  position: 0,
  throws: 0,
  /** How often each cell has paid, by its row. */
  paid: {} as Record<number, number>,
  claimed: [] as number[],
}));
/**
 * The score pays for free moves. Only the player can choose where they lead, so it is kept for the next run. Roles that
 * have no purse yet may hold a score in the state of their latest run.
 */
const purseOf = part('luckDicePurse', ({ parts }) => {
  const latest = parts['luckDice'] as { state?: { score?: number } } | undefined;
  return { score: latest?.state?.score ?? 0 };
});

const cellsOf = ({ game }: Turn, id: number) =>
  game.tables.rows('ActivityDiceCfg').filter(({ ActivityId }) => ActivityId === id);
const milestonesOf = ({ game }: Turn, id: number) =>
  game.tables.rows('ActivityDiceRewardCfg').filter(({ ActivityId }) => ActivityId === id);

type Cell = ReturnType<typeof cellsOf>[number];

function record(turn: Turn) {
  const base = activityBase(turn, LUCK);
  if (!base) return undefined;
  // Before the state of the latest run gives way to that of a new one.
  const { score } = purseOf(turn.role);
  const { position, throws, paid, claimed } = stateOf(turn);
  const run = activityRun(turn, LUCK);
  return {
    base,
    curPos: position,
    rollCount: holding(turn, EItemId.luckDice),
    totalCount: throws,
    curScore: score,
    task: {
      style: OperaActivity,
      task: run ? activityTaskIds(turn.game.tables, run.id) : [],
      dayReset: Math.floor(calendar.nextDay(turn.now) / SECOND),
    },
    giftShop: { buy: boughtGifts(turn, [LUCK]) },
    diceReward: paid,
    progressReward: claimed,
  };
}

function show(turn: Turn): void {
  turn.changed(CMD.SC_OPERATION_ACTIVITY_NTF, () => ({ luckDice: record(turn) }), LUCK);
}

const isSoldOut = (turn: Turn, { Id, Limit }: Cell) => Limit > 0 && (stateOf(turn).paid[Id] ?? 0) >= Limit;

/** Puts the token on a cell. The result is what the cell pays, for the caller to hand out. */
function land(turn: Turn, cell: Cell): Amount[] {
  const state = stateOf(turn);
  state.position = cell.Position;
  show(turn);
  if (isSoldOut(turn, cell)) return [];
  state.paid[cell.Id] = (state.paid[cell.Id] ?? 0) + 1;
  return amounts(cell.Reward);
}

function throwDie(turn: Turn, cells: readonly Cell[]) {
  const state = stateOf(turn);
  state.throws++;
  purseOf(turn.role).score++;
  const oldPos = state.position;
  const step = randomInt(turn.game.random, 1, 6);
  const cell = cells[(oldPos + step - 1) % cells.length]!;
  return { oldPos, step, curPos: cell.Position, reward: land(turn, cell) };
}

/** Throws all dice that are left: after the end nothing can be had for them. The caller hands out the prizes. */
function throwRest(turn: Turn, id: number): Amount[] {
  const cells = cellsOf(turn, id);
  // A new version of the tables may have left the activity out.
  const dice = cells.length && Math.min(MOST_THROWS, holding(turn, EItemId.luckDice));
  pay(turn, [{ key: EItemId.luckDice, value: dice }]);
  return Array.from({ length: dice }).flatMap(() => throwDie(turn, cells).reward);
}

/** The run for which today's tasks were dealt. */
const todayOf = daily('luckDiceToday', () => ({ start: 0 }));

/** The tasks begin anew with each run and every day. */
function dealTasks(turn: Turn): void {
  const run = activityRun(turn, LUCK);
  if (!run || todayOf(turn).start === run.start) return;
  todayOf(turn).start = run.start;
  mailUnclaimed(turn, retireTasks(turn, OperaActivity), `${activityName(turn.game.tables, run.id)}任务`);
  startTasks(turn, OperaActivity, activityTaskIds(turn.game.tables, run.id));
  show(turn);
}

/** The luck dice: a token goes around a ring of rewards. Dice come from daily tasks and gifts. */
export const luckDice: Feature = {
  requests: [
    request(
      CMD.CS_OPERATION_ACTIVITY_ROLL_DICE_REQ,
      CMD.SC_OPERATION_ACTIVITY_ROLL_DICE_ACK,
      (turn, { activityId }) => {
        const cells = cellsOf(turn, requireActivity(turn, LUCK, activityId).id);
        pay(turn, [{ key: EItemId.luckDice, value: 1 }]);
        const thrown = throwDie(turn, cells);
        return { ...thrown, reward: give(turn, thrown.reward) };
      },
    ),

    request(CMD.CS_OPERATION_ACTIVITY_FREE_DICE_REQ, CMD.SC_OPERATION_ACTIVITY_FREE_DICE_ACK, (turn, { pos }) => {
      const cell = cellsOf(turn, requireActivity(turn, LUCK).id).find(({ Position }) => Position === pos) ?? refuse();
      const purse = purseOf(turn.role);
      const cost = turn.game.tables.globalNumber(EGlobalId.freeDiceMovePoints);
      if (purse.score < cost) refuse(ERROR_RES_NOT_ENOUGH);
      if (isSoldOut(turn, cell)) refuse(ERROR_ACTIVITIES_HAS_REWARD);
      purse.score -= cost;
      return { reward: give(turn, land(turn, cell)) };
    }),

    requestBy(
      CMD.CS_OPERATION_ACTIVITY_REWARD_REQ,
      CMD.SC_OPERATION_ACTIVITY_REWARD_ACK,
      'style',
      LUCK,
      (turn, { activityId, taskId }) => {
        requireActivity(turn, LUCK, activityId);
        const row = milestonesOf(turn, activityId).find(({ Id }) => Id === taskId) ?? refuse();
        const { throws, claimed } = stateOf(turn);
        if (throws < row.Num) refuse(ERROR_ACTIVITIES_REWARD_NOT);
        if (claimed.includes(row.Id)) refuse(ERROR_ACTIVITIES_HAS_REWARD);
        claimed.push(row.Id);
        show(turn);
        return { reward: give(turn, amounts(row.Reward)) };
      },
    ),
  ],

  goods: {
    [serverproto.PayGoodsType.EPayType_OperaActivityGift]: {
      offer: (turn, giftId) => offerGift(turn, giftId, [LUCK]),
      deliver(turn, { goodsId, time }) {
        show(turn);
        return takeGift(turn, goodsId, time);
      },
    },
  },

  commands: {
    /** `luckdice 15 300` puts the token on cell 15, after 300 throws whose score is unspent. */
    luckdice(turn, [position = 0, throws = 0]) {
      if (position < 0 || position > cellsOf(turn, requireActivity(turn, LUCK).id).length || throws < 0) refuse();
      Object.assign(stateOf(turn), { position, throws });
      purseOf(turn.role).score = throws;
      show(turn);
    },
  },

  shows: { [EItemId.luckDice]: show },
  startup: turn => ({ roleOperaActivity: { luckDice: record(turn) } }),
  settle: dealTasks,

  on: {
    activityBegan: dealTasks,

    activityEnded(turn, { type, id }) {
      if (type !== LUCK) return;
      give(turn, retireTasks(turn, OperaActivity));
      mailEarned(turn, throwRest(turn, id), {
        title: '剩余骰子投掷奖励',
        content: '您剩余的骰子已自动投出，以下是您的奖励，请查收！',
      });
      const { throws, claimed } = stateOf(turn);
      const open = milestonesOf(turn, id).filter(({ Id, Num }) => Num <= throws && !claimed.includes(Id));
      mailUnclaimed(
        turn,
        open.flatMap(({ Reward }) => amounts(Reward)),
        activityName(turn.game.tables, id),
      );
      show(turn);
    },
  },
};
