import type { Prefab } from '../../engine';
import { effect, pulse, sparks, wheel } from './lights';

/** Colours of the twelve lights, from the plainest equipment to the rarest. */
const colors = '#FFFFFF #9CFFB9 #8FD0FF #D9A6FF #FFE08A #FF9B85 #FFF59A #A8FFF8 #FFB0F6 #FFC0D6 #FFFFA8 #DCFF9A'.split(
  ' ',
);

/** Seconds of a round that fit all parts. */
const round = 4;

/** The light on which dropped equipment lies: the rarer, the more is going on. */
export function equipLight(tier: number): Prefab {
  const color = colors[tier - 1]!;
  return effect(() => ({
    name: `eqcolor${String(tier).padStart(2, '0')}`,
    duration: round,
    loop: true,
    lights: [
      ...(tier >= 5 ? [wheel({ size: 130 + tier * 5, time: round, color })] : []),
      pulse({ src: 'ui/glow', size: 120 + tier * 4, time: round, color, low: 130, high: 230 }),
      ...(tier >= 7 ? sparks({ count: tier - 4, reach: 80, time: 1.2, size: 26, color }) : []),
    ],
  }));
}
