const FIRST_HOUR = 5;

/** When the fishing day that holds a time ends: at the next five o'clock of the device's clock. In milliseconds. */
export function dayEnd(time: number): number {
  const end = new Date(time);
  if (end.getHours() >= FIRST_HOUR) end.setDate(end.getDate() + 1);
  return end.setHours(FIRST_HOUR, 0, 0, 0);
}
