import { EUnlockId } from '../../../src/core/Enums';
import { calendar, DAY, HOUR, WEEK } from '../../game/calendar';
import { numberGroups } from '../../game/Tables';
import type { World } from '../../game/World';
import { amounts } from '../items';
import { sendMail } from '../mail';
import { hoursSince, unlockLevel } from '../players';
import { diligence, ladder } from './ladder';
import { show } from './tickets';

export const DAY_END = { hour: 21 };
const WEEK_END = { ...DAY_END, weekday: 0 };
const Mail = { daily: 2, weekly: 3 } as const;

/** What the keenest resident wins in a day: a little less than a player who uses every ticket. */
const RESIDENT_DAY = 110;
/** Days' worth of points that residents begin a week with, so that the first three wins do not make a champion. */
const HEAD_START = 1.5;
/** A win between equals brings half of this; the range keeps every win worth a ticket. */
const Stake = { full: 24, least: 6, spread: 400 } as const;

/** A week is known by the time at which it began. */
export const weekOf = (time: number): number => calendar.next(WEEK_END, time) - WEEK;

export const arenaLadder = ladder('arena', (world, resident, week) => {
  if (resident.level < unlockLevel(world.game.tables, EUnlockId.arena)) return undefined;
  const hours = hoursSince(world, Math.max(week, world.openTime));
  return RESIDENT_DAY * diligence(world, resident) * (HEAD_START + (hours * HOUR) / DAY);
});

/** What a fight changes. The winner gains more from a better opponent; a defender who holds gains nothing. */
export function stakes(attacker: number, defender: number, won: boolean): [attacker: number, defender: number] {
  const expected = 1 / (1 + 10 ** ((defender - attacker) / Stake.spread));
  if (!won) return [-Math.ceil((Stake.full * expected) / 3), 0];
  const gain = Math.max(Stake.least, Math.round(Stake.full * (1 - expected)));
  return [gain, -Math.round(gain / 2)];
}

/** Mails the day's rewards and, at the end of the week, the week's. Runs at the end of a day. */
export function settleDay(world: World): void {
  const week = weekOf(world.now - 1);
  const endsWeek = weekOf(world.now) !== week;
  const rows = world.game.tables.rows('ArenaCfg');
  for (const { uid, rank } of arenaLadder.during(week).all(world)) {
    const row = rows.find(({ ArenaLevelScore }) => {
      const [first = 0, last = first] = numberGroups(ArenaLevelScore).flat();
      return rank >= first && rank <= last;
    });
    if (!row) break;
    sendMail(world, uid, { template: Mail.daily, items: amounts(row.DayReward) });
    if (endsWeek) sendMail(world, uid, { template: Mail.weekly, items: amounts(row.WeekReward) });
  }
  if (!endsWeek) return;
  arenaLadder.forget(world, week);
  for (const uid of world.onlineRoles()) show(world.other(uid));
}
