import type { Key } from '../assets/format';
import { type EasingFunction, easingNamed } from './easing';

/** A number over time, given by keys. */
export interface Curve {
  readonly times: Float32Array;
  readonly values: Float32Array;
  /** The way from each key to the next; null jumps there at its end. */
  readonly eases: readonly (EasingFunction | null)[];
}

/** Throws when a key is no number or its easing unknown. */
export function curveOf(keys: readonly Key[]): Curve {
  if (!keys.length) throw new Error('a key without a number');
  const times = new Float32Array(keys.length);
  const values = new Float32Array(keys.length);
  // Several times as fast as `Float32Array.from`, and a figure has thousands of keys.
  for (let i = 0; i < keys.length; i++) {
    times[i] = keys[i]!.time;
    values[i] = keys[i]!.value;
    if (Number.isNaN(times[i]) || Number.isNaN(values[i])) throw new Error('a key without a number');
  }
  const eases = keys.map(({ ease }) => {
    if (ease === 'step') return null;
    const found = easingNamed(ease ?? 'linear');
    if (!found) throw new Error(`the unknown easing "${ease}"`);
    return found;
  });
  return { times, values, eases };
}

export function valueAt({ times, values, eases }: Curve, time: number): number {
  const last = times.length - 1;
  if (time <= times[0]!) return values[0]!;
  if (time >= times[last]!) return values[last]!;
  let i = 0;
  while (times[i + 1]! <= time) i++;
  const ease = eases[i]!;
  if (!ease) return values[i]!;
  const from = values[i]!;
  return from + (values[i + 1]! - from) * ease((time - times[i]!) / (times[i + 1]! - times[i]!));
}
