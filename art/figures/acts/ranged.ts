import type { AnimationData } from '../../../src/engine/assets/format';
import { animation } from '../motion';
import { blow, burst } from './blow';
import { sine } from './kinds';

/** Draws the string with the back hand and lets go; `tilt` aims, `jump` leaves the ground. */
export function shot(duration: number, tilt: number, jump: number): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [
        0.2,
        {
          figure: { angle: 6 + tilt / 2, y: jump, x: -4 },
          head: { angle: -2 },
          hand_f: { x: 18, y: 16 + tilt / 2 },
          hand_b: { x: 24, y: 18 + tilt / 3 },
          weapon: { angle: tilt },
          foot_b: { x: -6, angle: jump ? -24 : 0 },
          foot_f: { x: 6, angle: jump ? -24 : 0 },
          shadow: jump ? { scaleX: 0.8, scaleY: 0.8 } : {},
          cape: { angle: jump ? -16 : 4 },
        },
        'cubicOut',
      ],
      [
        0.3,
        {
          figure: { angle: 10 + tilt / 2, y: jump, x: -12, scaleX: 0.96 },
          head: { angle: 2 },
          hand_f: { x: 24, y: 16 + tilt / 2 },
          hand_b: { x: -12, y: 24 },
          weapon: { angle: tilt - 6 },
          foot_b: { x: -8 },
          foot_f: { x: 6 },
          cape: { angle: 20 },
          hair: { angle: -8 },
          flash: { x: 14, y: 10 + tilt / 2 },
        },
        'quadOut',
      ],
      [
        0.44,
        {
          figure: { angle: 4, y: jump / 3, x: -8 },
          hand_f: { x: 14, y: 12 },
          hand_b: { x: -8, y: 12 },
          weapon: { angle: tilt / 2 },
          cape: { angle: 8 },
          flash: { x: 26, y: 10 + tilt / 2, scaleX: 1.4, scaleY: 1.4 },
        },
        sine,
      ],
      [duration, {}],
    ],
    blow(0.3, { alpha: burst(0.26, 0.3) }),
  );
}

export function loosed(): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [0.12, 'figure sy0.86 sx1.08, head y-5', 'quadOut'],
      [
        0.34,
        'figure y58 a12, head a-6, hand_f x18 y26, hand_b x18 y26, weapon a10, foot_b x-8 a-34, foot_f x2 a-34, shadow sx0.68 sy0.68, cape a-22, flash x10 y30',
        'linear',
      ],
      [
        0.44,
        'figure y60 a12, head a-6, hand_f x20 y26, hand_b x14 y26, weapon a10, foot_b x-8 a-34, foot_f x2 a-34, shadow sx0.68 sy0.68, cape a-12, flash x10 y30 sx1.3 sy1.3',
        'cubicOut',
      ],
      [
        0.5,
        'figure y54 x-14 a20, head a2, hand_f x26 y24, hand_b x-16 y32, weapon a2, foot_b x-4 a-24, foot_f x6 a-20, shadow sx0.7 sy0.7, cape a26, flash x30 y30 sx1.8 sy1.8',
        'quadIn',
      ],
      [
        0.74,
        'figure x-10 sx1.12 sy0.84, head y-5, hand_f x4 y2, hand_b x-4 y2, cape a-6, flash x60 y30 sx2.2 sy2.2',
        'backOut',
      ],
      [1, {}],
    ],
    blow(0.5, { alpha: burst(0.14, 0.44) }),
  );
}

/** The staff is raised and points: light leaves its head. */
export function spell(duration: number, lift: number): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [
        0.18,
        {
          figure: { angle: 7, y: lift / 2, x: -4 },
          head: { angle: 4 },
          hand_f: { x: -6, y: 34 },
          hand_b: { x: -6, y: 12 },
          weapon: { angle: 26 },
          cape: { angle: -6 },
          flash: { x: -20, y: 60 },
        },
        'quadIn',
      ],
      [
        0.3,
        {
          figure: { angle: -9, y: lift, x: 10, scaleX: 1.04, scaleY: 0.96 },
          head: { angle: 2 },
          hand_f: { x: 20, y: 18 },
          hand_b: { x: 18, y: 14 },
          weapon: { angle: -34 },
          foot_f: { x: 6 },
          cape: { angle: 22 },
          hair: { angle: 8 },
          flash: { x: 12, y: 20, scaleX: 1.2, scaleY: 1.2 },
          ...(lift > 0 && { shadow: { scaleX: 0.85, scaleY: 0.85 } }),
        },
        'quadOut',
      ],
      [
        0.44,
        {
          figure: { angle: -5, y: lift / 2, x: 8 },
          hand_f: { x: 16, y: 14 },
          hand_b: { x: 12, y: 8 },
          weapon: { angle: -26 },
          foot_f: { x: 4 },
          cape: { angle: 8 },
          flash: { x: 16, y: 20, scaleX: 1.8, scaleY: 1.8 },
        },
        sine,
      ],
      [duration, {}],
    ],
    blow(0.3, { alpha: burst(0.12, 0.26) }),
  );
}

export function incantation(): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [0.16, 'figure sy0.92 sx1.04, head y-4 a-4, hand_f y6, hand_b y6', 'quadOut'],
      [
        0.38,
        'figure y34 sy1.04, head a7, hand_f x6 y56, hand_b x-10 y56, weapon a16, foot_b a-20, foot_f a-20, shadow sx0.76 sy0.76, cape a-20, hair a-8, flash x-10 y104 sx1.7 sy1.7',
        'quadIn',
      ],
      [
        0.5,
        'figure y24 a-12 x12, head a4, hand_f x26 y22, hand_b x24 y26, weapon a-46, foot_b a-26 x-6, foot_f a-14, shadow sx0.84 sy0.84, cape a32, hair a12, flash x20 y20 sx2.4 sy2.4',
        'quadOut',
      ],
      [0.72, 'figure y6 a-5 x8, hand_f x18 y14, hand_b x12 y12, weapon a-26, cape a8, flash x20 y20 sx3 sy3', sine],
      [1, {}],
    ],
    blow(0.5, { alpha: burst(0.16, 0.44) }),
  );
}
