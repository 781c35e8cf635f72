import type { AnimationData } from '../../../src/engine/assets/format';
import { animation } from '../motion';
import { arc, blow, burst } from './blow';
import { flurry, jab, leap, rush } from './close';
import { type Fight, sine } from './kinds';
import { incantation, loosed, shot, spell } from './ranged';

/** Each way of fighting: three plain attacks, the blow that ends a combo, and the skill. Plain blows land at 0.3 s, skills at 0.5 s. */
export const fights: Record<
  Fight,
  Record<'attack' | 'attack2' | 'attack3' | 'finish' | 'skill', () => AnimationData>
> = {
  strike: {
    // From behind the head over the top to the front.
    attack: () =>
      animation(
        [
          [0, {}, 'quadOut'],
          [
            0.16,
            'figure x-8 a9 sy1.03, head a5, hand_f x-66 y66, hand_b x6 y-4, weapon a96, foot_f x4, cape a-6',
            'quadIn',
          ],
          [
            0.3,
            'figure x20 a-13 sx1.05 sy0.95, head a-2, hand_f x28 y6, hand_b x-16 y12, weapon a-66, foot_f x16, foot_b x-10 a-14, cape a30, hair a10, swoosh a0',
            'quadOut',
          ],
          [
            0.42,
            'figure x18 a-9, hand_f x24 y-8, hand_b x-10 y8, weapon a-82, foot_f x14, foot_b x-8 a-8, cape a14',
            sine,
          ],
          [0.62, {}],
        ],
        blow(0.3, { alpha: arc(0.3) }),
      ),
    // From below the front up past the shoulder.
    attack2: () =>
      animation(
        [
          [0, {}, 'quadOut'],
          [
            0.15,
            'figure x-4 a-6 sy0.9 sx1.06, head y-6, hand_f x-26 y-22, hand_b x10 y6, weapon a-150, cape a6',
            'quadIn',
          ],
          [
            0.3,
            'figure x18 a6 y10 sy1.06 sx0.96, head a5, hand_f x26 y48, hand_b x-14 y-4, weapon a4, foot_f x12 a8, foot_b x-6 a-20, cape a26, swoosh a20',
            'quadOut',
          ],
          [
            0.42,
            'figure x16 a8, head a6, hand_f x14 y54, hand_b x-12 y-4, weapon a30, foot_f x10, cape a8, swoosh a44',
            sine,
          ],
          [0.62, {}],
        ],
        blow(0.3, { alpha: arc(0.3) }),
      ),
    // A thrust with the whole body behind it.
    attack3: () =>
      animation(
        [
          [0, {}, 'quadOut'],
          [0.17, 'figure x-14 a7 sx0.95, head a-3, hand_f x-40 y8, hand_b x22 y6, weapon a-52, foot_b x-6', 'cubicIn'],
          [
            0.3,
            'figure x34 a-12 sx1.1 sy0.93, head a6, hand_f x36 y10, hand_b x-22 y8, weapon a-50, foot_f x20, foot_b x-22 a-24, cape a38, hair a14, swoosh a-20 sy0.4 x30',
            'quadOut',
          ],
          [
            0.42,
            'figure x30 a-10, hand_f x30 y8, hand_b x-16 y6, weapon a-52, foot_f x18, foot_b x-18 a-16, cape a16, swoosh a-20 sy0.2 x44',
            sine,
          ],
          [0.64, {}],
        ],
        blow(0.3, { alpha: arc(0.3) }),
      ),
    // A leap that ends with the weapon in the ground.
    finish: () =>
      animation(
        [
          [0, 'figure sy0.9 sx1.06', 'quadOut'],
          [
            0.18,
            'figure x10 y62 a10 sy1.06, head a6, hand_f x-58 y76, hand_b x10 y30, weapon a100, foot_f a-30 x4 y6, foot_b a-40 x-6, shadow sx0.7 sy0.7 x10, cape a-26',
            'cubicIn',
          ],
          [
            0.3,
            'figure x34 a-16 sx1.2 sy0.78, head a-2 y-6, hand_f x30 y-4, hand_b x-16 y20, weapon a-78, foot_f x18, foot_b x-16, shadow x26 sx1.2, cape a44, hair a18, swoosh sx1.25 sy1.25',
            'backOut',
          ],
          [
            0.5,
            'figure x32 a-8 sx1.03 sy0.97, hand_f x26 y-10, hand_b x-10 y8, weapon a-84, foot_f x16, foot_b x-12, shadow x22, cape a12, swoosh sx1.3 sy1.3',
            sine,
          ],
          [0.76, {}],
        ],
        blow(0.3, { alpha: arc(0.3) }),
      ),
    // Gathers light, then strikes once with all of it.
    skill: () =>
      animation(
        [
          [0, {}, 'quadOut'],
          [0.12, 'figure sy0.9 sx1.05, hand_f x-10 y40, weapon a40, hand_b y4', 'quadOut'],
          [
            0.34,
            'figure y18 a8 sy1.05, head a6, hand_f x4 y84, hand_b x0 y18, weapon a50, shadow sx0.84 sy0.84, foot_f a-14, foot_b a-14, cape a18, flash x-46 y140 sx1.3 sy1.3',
            'cubicIn',
          ],
          [
            0.5,
            'figure x36 a-16 sx1.14 sy0.84, head y-4, hand_f x32 y0, hand_b x-18 y16, weapon a-74, foot_f x18, foot_b x-18 a-16, shadow x24 sx1.15, cape a44, hair a16, swoosh sx1.5 sy1.5, flash x40 y-10 sx1.6 sy1.6',
            'quadOut',
          ],
          [
            0.68,
            'figure x34 a-8, hand_f x28 y-8, hand_b x-12 y10, weapon a-84, foot_f x16, foot_b x-14, shadow x20, cape a14, swoosh sx1.7 sy1.7, flash x40 y-10 sx2.2 sy2.2',
            sine,
          ],
          [0.95, {}],
        ],
        blow(0.5, { alpha: { ...arc(0.5), ...burst(0.14, 0.42) } }),
      ),
  },
  shoot: {
    attack: () => shot(0.62, 0, 0),
    attack2: () => shot(0.6, 12, 26),
    attack3: () => shot(0.62, -6, 0),
    finish: () => shot(0.74, 4, 50),
    skill: () => loosed(),
  },
  cast: {
    attack: () => spell(0.62, 0),
    attack2: () => spell(0.62, 18),
    attack3: () => spell(0.64, -10),
    finish: () => spell(0.76, 34),
    skill: () => incantation(),
  },
  punch: {
    attack: () => jab('hand_f', 'hand_b', 0),
    attack2: () => jab('hand_b', 'hand_f', 4),
    attack3: () => jab('hand_f', 'hand_b', 34),
    finish: () => jab('hand_b', 'hand_f', 48),
    skill: () => flurry(),
  },
  pounce: {
    attack: () => leap(40, 0),
    attack2: () => leap(20, 10),
    attack3: () => leap(54, -8),
    finish: () => leap(66, 0),
    skill: () => rush(),
  },
};
