import type { Prefab } from '../../../engine';
import { burst, effect } from '../../../ui/effects/lights';

/** Corners and edges of a head frame where it twinkles, one after the other. */
const places = [
  [-46, 44],
  [46, -40],
  [44, 46],
  [-44, -44],
  [0, 52],
] as const;

/** Seconds between two of them. */
const beat = 0.7;

/** The glitter of a special head frame. */
export function frameLight(name: string, color: string): Prefab {
  return effect(() => ({
    name,
    duration: places.length * beat,
    loop: true,
    lights: places.map(([x, y], i) => burst({ src: 'ui/spark', at: i * beat, time: beat, size: 34, color, x, y })),
  }));
}
