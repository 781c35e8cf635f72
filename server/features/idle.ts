import { EGlobalId, EUnlockId } from '../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { dailyUses } from '../game/limits';
import { part } from '../game/Role';
import { refuse, request } from '../game/requests';
import type { Turn } from '../game/Turn';
import { currentLevel } from './chapters';
import { type Amount, amounts, give, pay, summed } from './items';
import { drawFromPack } from './pieces';
import { privilege } from './privileges';

const { ErrorCode, HangingRewardTyp, Privilege } = serverproto;

/** Seconds from one bounty chest to the next, and how many wait at most without a privilege. */
const BOX_SECONDS = 3600;
const MOST_BOXES = 8;
/** Idle time that a fast idle is worth. */
const FAST_SECONDS = 3600;

interface Idle {
  boxes: number;
  /** Server seconds. */
  nextBox: number;
  /** Server seconds since which idle time counts. */
  since: number;
  /** By item, what the last claims left of a whole one: a rate times seconds. */
  rest: Record<number, number>;
  /** The limit of chests that the client knows. */
  shownLimit: number;
}

const idleOf = part<Idle>('idle', () => ({ boxes: 0, nextBox: 0, since: 0, rest: {}, shownLimit: 0 }));
const fastIdles = dailyUses('fastIdles');

const boxLimit = (turn: Turn) => MOST_BOXES + privilege(turn, Privilege.HangingBoxMaxCount);
const fastLeft = (turn: Turn) =>
  Math.max(0, turn.game.tables.globalNumber(EGlobalId.fastIdlesPerDay) - fastIdles.made(turn));

function record(turn: Turn): Properties<serverproto.RoleHanging> {
  const { boxes, nextBox, since } = idleOf(turn.role);
  return {
    boxCount: boxes,
    maxBoxCount: boxLimit(turn),
    nextGetTime: nextBox,
    findBeginTime: since,
    findCount: fastLeft(turn),
  };
}

function show(turn: Turn): void {
  turn.changed(CMD.SC_HANGING_BOX_NTF, () => record(turn));
}

/**
 * What idle time brings at the role's level of the adventure. Its rates are written for some minutes. `rest` is what
 * earlier times have left of whole items, and is brought up to date.
 */
function earned(turn: Turn, seconds: number, rest: Idle['rest'] = {}): Amount[] {
  const unit = turn.game.tables.globalNumber(EGlobalId.idleRateMinutes) * 60;
  return amounts(currentLevel(turn)?.HangingEfficiency ?? '')
    .map(({ key, value }) => {
      const parts = value * seconds + (rest[key] ?? 0);
      rest[key] = parts % unit;
      return { key, value: Math.floor(parts / unit) };
    })
    .filter(({ value }) => value > 0);
}

function openBoxes(turn: Turn): Amount[] {
  const state = idleOf(turn.role);
  const pack = Number(currentLevel(turn)?.HangingBox);
  const found = Array.from({ length: state.boxes }, () => drawFromPack(turn.game, pack) ?? []).flat();
  // The next chest sets out when there is room for it.
  if (state.boxes >= boxLimit(turn)) state.nextBox = Math.floor(turn.now / 1000) + BOX_SECONDS;
  state.boxes = 0;
  return found;
}

function takeIdleTime(turn: Turn): Amount[] {
  const state = idleOf(turn.role);
  const now = Math.floor(turn.now / 1000);
  const seconds = Math.min(now - state.since, turn.game.tables.globalNumber(EGlobalId.maxIdleSeconds));
  const rest = { ...state.rest };
  const found = earned(turn, seconds, rest);
  // What is too little to be paid out goes on counting.
  if (found.length) Object.assign(state, { since: now, rest });
  return found;
}

/** What the role gathers while nobody plays: bounty chests that arrive, and treasure for the time itself. */
export const idle: Feature = {
  unlock: EUnlockId.chapters,

  requests: [
    request(CMD.CS_HANGING_REWARD_REQ, CMD.SC_HANGING_REWARD_ACK, (turn, { typ }) => {
      const { HangingRewardTypBox, HangingRewardTypFind, HangingRewardTypAll } = HangingRewardTyp;
      const found: Amount[] = [];
      if (typ === HangingRewardTypBox || typ === HangingRewardTypAll) found.push(...openBoxes(turn));
      if (typ === HangingRewardTypFind || typ === HangingRewardTypAll) found.push(...takeIdleTime(turn));
      if (!found.length) {
        const { ERROR_HANGING_BOX_CANNOT_GET, ERROR_HANGING_TIME_NOT_ENOUGH } = ErrorCode;
        refuse(typ === HangingRewardTypBox ? ERROR_HANGING_BOX_CANNOT_GET : ERROR_HANGING_TIME_NOT_ENOUGH);
      }
      show(turn);
      return { rewardList: give(turn, summed(found)) };
    }),

    request(CMD.CS_HANGING_FIND_SPD_UP_REQ, CMD.SC_HANGING_FIND_SPD_UP_ACK, turn => {
      const { tables } = turn.game;
      if (!fastLeft(turn)) refuse(ErrorCode.ERROR_HANGING_COUNT_NOT_ENOUGH);
      const prices = amounts(tables.global(EGlobalId.fastIdlePrices));
      const price = prices[fastIdles.made(turn)] ?? prices.at(-1);
      if (price) pay(turn, [price]);
      fastIdles.count(turn);
      show(turn);
      return { rewardList: give(turn, earned(turn, FAST_SECONDS)) };
    }),
  ],

  startup: turn => ({ roleHanging: record(turn) }),

  newDay: show,

  settle(turn) {
    const state = idleOf(turn.role);
    const now = Math.floor(turn.now / 1000);
    const limit = boxLimit(turn);
    const before = state.boxes;
    state.since ||= now;
    state.nextBox ||= now + BOX_SECONDS;
    // Room that a new privilege has made fills from now on.
    if (before >= state.shownLimit && limit > state.shownLimit) state.nextBox = now + BOX_SECONDS;
    while (state.boxes < limit && state.nextBox <= now) {
      state.boxes++;
      state.nextBox += BOX_SECONDS;
    }
    if (state.boxes !== before || limit !== state.shownLimit) show(turn);
    state.shownLimit = limit;
  },
};
