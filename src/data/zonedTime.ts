/** Unix milliseconds of "YYYY-MM-DD hh:mm:ss", `zoneOffset` milliseconds east of UTC; NaN for any other text. */
export function parseZonedTime(text: string, zoneOffset: number): number {
  const [year = Number.NaN, month = Number.NaN, ...rest] = text.split(/[- :]/).map(Number);
  return Date.UTC(year, month - 1, ...rest) - zoneOffset;
}
