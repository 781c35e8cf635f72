import { i18nLanguage } from '../language';

/** Ten thousand and a hundred million: the units of large numbers. */
const wan = 1e4;
const yi = 1e8;

function unitText(unit: number): string {
  return i18nLanguage(unit === yi ? 'txt_unit_yi' : 'txt_unit_wan');
}

/** Rounded to `decimals` places, without trailing zeros. */
export function filterNumberZero(value: number, decimals = 2): string {
  return String(Number(value.toFixed(decimals)));
}

/**
 * Numbers of fewer than `digits` digits in full, larger ones in 万 or 亿.
 * The quotient is cut, not rounded, so that nobody reads more than there is.
 */
export function formatNumber(value: number, digits = 5, decimals = 2, trim = false): string {
  const magnitude = Math.abs(value);
  if (magnitude < 10 ** (digits - 1) || magnitude < wan) return String(value);
  const unit = magnitude >= yi ? yi : wan;
  const parts = 10 ** decimals;
  const quotient = Math.floor(magnitude / (unit / parts)) / parts;
  const text = trim ? filterNumberZero(quotient, decimals) : quotient.toFixed(decimals);
  return `${value < 0 ? '-' : ''}${text}${unitText(unit)}`;
}

/** The fight power as players read it, from a million on with a unit. */
export const powerText = (power: number): string => formatNumber(power, 7, 2, true);

/** The magnitude, from a million on with a unit and two decimals. */
export function num2StrWithUnits(value: number): string {
  const magnitude = Math.abs(value);
  if (magnitude < 1e6) return String(magnitude);
  const unit = magnitude >= yi ? yi : wan;
  return (magnitude / unit).toFixed(2) + unitText(unit);
}

/** The magnitude, from ten thousand on with a unit and up to two decimals. */
export function num2StrWithUnitsRes(value: number): string {
  const magnitude = Math.abs(value);
  if (magnitude < wan) return String(magnitude);
  const unit = magnitude >= yi ? yi : wan;
  return filterNumberZero(magnitude / unit) + unitText(unit);
}

/** A share of `base` in percent, with `decimals` places; `trim` drops trailing zeros. Nothing for a base of 0. */
export function permillage(value: number, base = 100, decimals = 1, trim = false): string | undefined {
  if (base === 0) return undefined;
  const percent = (value * 100) / base;
  return `${trim ? filterNumberZero(percent, decimals) : percent.toFixed(decimals)}%`;
}

/** Progress from 0 to 1 through rising thresholds, each step of which weighs the same. */
export function calculation(thresholds: readonly number[], value: number): number {
  let previous = 0;
  for (let i = 0; i < thresholds.length; i++) {
    const threshold = thresholds[i]!;
    if (value < threshold) return (i + (value - previous) / (threshold - previous)) / thresholds.length;
    previous = threshold;
  }
  return 1;
}

export function clamp(value: number, min: number, max: number): number {
  return Math.min(Math.max(value, min), max);
}

/** Steps through a range in a circle: past its end it begins again. */
export function numberRound(min: number, max: number, value: number): number {
  if (value > max) return value % max;
  return value < min ? max - ((min - value) % max) + 1 : value;
}

export function angle2rad(degrees: number): number {
  return (degrees * Math.PI) / 180;
}

export function rad2angle(radians: number): number {
  return (radians * 180) / Math.PI;
}

/** The same direction without a sign. */
export function angleTo360(degrees: number): number {
  return degrees < 0 ? (degrees % 360) + 360 : degrees % 360;
}
