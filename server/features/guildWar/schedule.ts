import { serverproto } from '../../../src/net/schema';
import { calendar, DAY, HOUR, SECOND, WEEK } from '../../game/calendar';
import { periods } from '../../game/periods';
import { refuse } from '../../game/requests';
import { shared } from '../../game/shared';
import type { World } from '../../game/World';

const { CGBS_None, CGBS_Prepare, CGBS_Match, CGBS_PreFight, CGBS_Fight, CGBS_Reward, CGBS_End } =
  serverproto.CrossGuildBattleState;

export const ACTIVITY_ID = 6001;
const FIRST_DAY = 7;

/** Hours from the first midnight. The fight has two phases, so that clients hear of the third day. */
const phases = [
  { state: CGBS_Prepare, from: 0, to: 22 },
  { state: CGBS_Match, from: 22, to: 23 },
  { state: CGBS_PreFight, from: 23, to: 24 },
  { state: CGBS_Fight, from: 24, to: 48 },
  { state: CGBS_Fight, from: 48, to: 70 },
  { state: CGBS_Reward, from: 70, to: 71 },
  { state: CGBS_End, from: 71, to: 72 },
];

/** Whole hours by which the debug command has put the war's calendar ahead. */
const shifts = shared('guildWarShift', () => ({ hours: 0 }));
const shiftOf = (world: World) => shifts.read(world)?.hours ?? 0;

export const schedule = periods('guildWarRounds', world => ({
  firstDay: FIRST_DAY,
  hour: -shiftOf(world),
  rounds: [{ id: ACTIVITY_ID, phases: phases.map(({ from, to }) => (to - from) * HOUR), pause: WEEK - 3 * DAY }],
}));

/** `round` tells one week's war from all others; it is 0 between two wars. */
export function eventOf(world: World) {
  const period = schedule.current(world);
  if (!period) return { round: 0, state: CGBS_None, day: 0, stateEnd: 0 };
  const { state, from } = phases[period.phase]!;
  const end = Math.max(...phases.filter(phase => phase.state === state).map(({ to }) => to));
  const round = period.start + shiftOf(world) * HOUR;
  return { round, state, day: 1 + Math.floor(from / 24), stateEnd: period.start + end * HOUR };
}

/** The event as the state notice and the battle data have it. */
export function stateRecord(world: World) {
  const { state, day, stateEnd } = eventOf(world);
  return { curActivityId: ACTIVITY_ID, days: day, curState: state, lastTime: Math.ceil(stateEnd / SECOND) };
}

export function requireState(world: World, first: number, last = first): void {
  const { state } = eventOf(world);
  if (state < first || state > last) refuse(serverproto.ErrorCode.ERROR_CROSSBATTLE_STATUE_ERROR);
}

/** Puts the war's calendar ahead to the next beginning of a state. */
export function skipTo(world: World, state: number): void {
  const { from } = phases.find(phase => phase.state === state) ?? refuse();
  const first = calendar.midnight(world.openTime) + (FIRST_DAY - 1) * DAY + from * HOUR;
  const now = world.now + shiftOf(world) * HOUR;
  const next = first + Math.max(0, Math.floor((now - first) / WEEK) + 1) * WEEK;
  shifts.edit(world).hours += Math.ceil((next - now) / HOUR);
  world.schedule('guildWarRounds', '', world.now);
}
