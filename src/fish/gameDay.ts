import { G_TimerData } from '../core/TimerData';

const FIRST_HOUR = 5;

/** When the server renews orders and weather after a time: at the next five o'clock of its zone. In milliseconds. */
export function dayEnd(time: number): number {
  return G_TimerData.dayEnd(time, FIRST_HOUR);
}
