import type { Prefab } from '../../engine';
import { burst, effect, sparks } from './lights';

/** Water that something falls into or leaves; `size` is the width of its rings. */
export function splash(name: string, size: number): Prefab {
  return effect(() => ({
    name,
    duration: 0.9,
    lights: [
      burst({ src: 'ui/ring', size, flat: 0.35, time: 0.8, color: '#DFF7FF' }),
      burst({ src: 'ui/ring', size: size * 0.6, flat: 0.35, time: 0.6, at: 0.15, color: '#FFFFFF' }),
      ...sparks({
        src: 'ui/drop',
        count: Math.round(size / 25),
        reach: size * 0.6,
        spread: 100,
        time: 0.7,
        size: 24,
        fall: size * 0.6,
      }),
    ],
  }));
}
