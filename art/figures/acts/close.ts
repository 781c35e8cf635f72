import type { AnimationData } from '../../../src/engine/assets/format';
import { animation } from '../motion';
import { blow, burst } from './blow';
import { type Moment, sine } from './kinds';

export function jab(front: 'hand_f' | 'hand_b', back: 'hand_f' | 'hand_b', lift: number): AnimationData {
  const far = front === 'hand_f' ? 46 : 112;
  return animation(
    [
      [0, {}, 'quadOut'],
      [
        0.17,
        {
          figure: { x: -10, angle: 8, scaleY: 0.94 },
          head: { angle: -3 },
          [front]: { x: front === 'hand_f' ? -34 : -10, y: 6 - lift / 3 },
          [back]: { x: back === 'hand_f' ? 4 : 30, y: 20 },
        },
        'cubicIn',
      ],
      [
        0.3,
        {
          figure: { x: 26, y: lift / 3, angle: lift > 20 ? 4 : -12, scaleX: 1.1, scaleY: 0.95 },
          head: { angle: 4 },
          [front]: { x: far, y: 16 + lift },
          [back]: { x: -12, y: 12 },
          foot_f: { x: 14 },
          foot_b: { x: -14, angle: -18 },
          cape: { angle: 30 },
          hair: { angle: 12 },
          flash: { x: 16, y: 10 + lift, scaleX: 1.1, scaleY: 1.1 },
        },
        'quadOut',
      ],
      [
        0.42,
        {
          figure: { x: 22, angle: -6 },
          [front]: { x: far * 0.6, y: 10 + lift / 2 },
          [back]: { x: -8, y: 10 },
          foot_f: { x: 10 },
          foot_b: { x: -10 },
          cape: { angle: 10 },
          flash: { x: 20, y: 10 + lift, scaleX: 1.5, scaleY: 1.5 },
        },
        sine,
      ],
      [0.62, {}],
    ],
    blow(0.3, { alpha: burst(0.26, 0.3) }),
  );
}

export function flurry(): AnimationData {
  const hit = (time: number, front: 'hand_f' | 'hand_b', y: number): Moment => [
    time,
    {
      figure: { x: 24, angle: -10 + (y % 3) },
      head: { angle: 4 },
      hand_f: front === 'hand_f' ? { x: 48, y } : { x: -14, y: 12 },
      hand_b: front === 'hand_b' ? { x: 114, y } : { x: 20, y: 14 },
      foot_f: { x: 14 },
      foot_b: { x: -14, angle: -16 },
      cape: { angle: 24 },
      flash: { x: 20, y: y - 4, scaleX: 1.1, scaleY: 1.1 },
    },
    'quadInOut',
  ];
  return animation(
    [
      [0, {}, 'quadOut'],
      [0.2, 'figure x-12 a9 sy0.92, hand_f x-30 y10, hand_b x20 y16', 'cubicIn'],
      hit(0.3, 'hand_f', 14),
      hit(0.4, 'hand_b', 22),
      hit(0.5, 'hand_f', 8),
      hit(0.6, 'hand_b', 26),
      hit(0.7, 'hand_f', 16),
      [1, {}],
    ],
    blow(0.5, {
      moods: '0.02 fierce, 0.85 calm',
      alpha: {
        flash: [
          [0, 0, 'step'],
          [0.28, 0],
          [0.32, 1],
          [0.74, 0.9],
          [0.84, 0],
        ],
      },
    }),
  );
}

/** Crouches, leaps at the enemy with teeth first, and lands where it stood. */
export function leap(height: number, angle: number): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [0.14, 'figure x-10 sx1.12 sy0.82 a4, head y-6, hand_f y-6, hand_b y-6, cape a8', 'quadOut'],
      [
        0.3,
        {
          figure: { x: 42, y: height * 0.7, angle: -20 + angle, scaleX: 1.08, scaleY: 0.97 },
          head: { angle: 10, x: 8 },
          hand_f: { x: 22, y: 28 },
          hand_b: { x: 30, y: 24 },
          weapon: { angle: -40 },
          foot_b: { x: -12, angle: -40 },
          foot_f: { x: -8, angle: -40 },
          shadow: { x: 34, scaleX: 0.8, scaleY: 0.8 },
          cape: { angle: 26 },
          wing_b: { angle: 40 },
          wing_f: { angle: -40 },
          flash: { x: 14, y: 12, scaleX: 1.1, scaleY: 1.1 },
        },
        'quadIn',
      ],
      [0.44, 'figure x30 sx1.1 sy0.86, head y-4, shadow x26, cape a-8, flash x18 y12 sx1.5 sy1.5', sine],
      [0.64, {}],
    ],
    blow(0.3, { alpha: burst(0.26, 0.3) }),
  );
}

export function rush(): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [0.14, 'figure sx1.1 sy0.84 x-8, head y-6', 'quadOut'],
      [
        0.36,
        'figure y10 x-20 sx0.94 sy1.1 a12, head a8 y4, hand_f x6 y40, hand_b x-8 y40, weapon a40, cape a-20, wing_b a50, wing_f a-50, flash x-30 y30 sx1.5 sy1.5',
        'cubicIn',
      ],
      [
        0.5,
        'figure x52 y6 a-18 sx1.2 sy0.84, head a8 x10, hand_f x28 y8, hand_b x36 y8, weapon a-70, foot_b x-22 a-30, foot_f x-10 a-20, shadow x44 sx1.2, cape a40, wing_b a-10, wing_f a10, flash x16 y0 sx2.2 sy2.2',
        'quadOut',
      ],
      [0.7, 'figure x40 a-6, hand_f x12, hand_b x12, shadow x34, cape a10, flash x16 y0 sx2.8 sy2.8', sine],
      [1, {}],
    ],
    blow(0.5, { alpha: burst(0.16, 0.44) }),
  );
}
