import type { Color, Prefab } from '../../engine';
import { burst, effect, type Light, sparks } from './lights';

/** What flies off where a blow lands, at the hurt point of a figure. */
export function hit(name: string, color: Color, lights: readonly Light[]): Prefab {
  return effect(() => ({
    name,
    duration: 0.45,
    lights: [
      burst({ src: 'ui/glow', size: 130, time: 0.2, color, from: 0.5 }),
      ...lights,
      ...sparks({ count: 7, reach: 95, time: 0.42, size: 34, color }),
    ],
  }));
}
