import type { AnimationData } from '../../../src/engine/assets/format';
import { animation, type Bend, type Pose, pose } from '../motion';
import { type Bone, type Gait, type Moment, sine } from './kinds';

/** Adds the beat of the wings and the sway of a cape to a motion, `beats` times in all. */
function flutter(frames: Moment[], beats: number, wing: number, sway: number): Moment[] {
  const duration = frames.at(-1)![0];
  const at = (time: number): Pose<Bone> => {
    const turn = Math.sin((time / duration) * beats * Math.PI * 2);
    return {
      ...(wing && { wing_b: { angle: turn * wing }, wing_f: { angle: -turn * wing } }),
      ...(sway && { cape: { angle: turn * sway } }),
    };
  };
  return frames.map(([time, now, ease]) => [
    time,
    { ...at(time), ...(typeof now === 'string' ? pose(now) : now) },
    ease,
  ]);
}

/** A breath: the body widens, the head and hands follow a little later. */
function breathing(duration: number, depth: number, gait: Gait): Moment[] {
  const lift = gait === 'float' ? 9 : 0;
  const steps = gait === 'float' ? 8 : 4;
  const frames: Moment[] = [];
  for (let i = 0; i <= steps; i++) {
    const phase = (i / steps) * Math.PI * 2;
    const [now, late] = [(1 - Math.cos(phase)) / 2, (1 - Math.cos(phase - 0.7)) / 2 - (1 - Math.cos(0.7)) / 2];
    frames.push([
      (i / steps) * duration,
      {
        figure: { y: lift * now },
        torso: { scaleX: 1 + 0.03 * depth * now, scaleY: 1 - 0.045 * depth * now },
        head: { y: -3.4 * depth * now, angle: 1.6 * depth * late },
        hair: { angle: 2.4 * depth * late },
        hand_f: { y: -3 * depth * late, x: 1.5 * depth * now },
        hand_b: { y: -3.4 * depth * late, x: -1.5 * depth * now },
        weapon: { angle: 3 * depth * late },
        ...(lift && { shadow: { scaleX: 1 - 0.14 * now, scaleY: 1 - 0.14 * now } }),
        ...(lift && { foot_b: { angle: 8 * late }, foot_f: { angle: 8 * late } }),
      },
      sine,
    ]);
  }
  return frames;
}

/** Keeps wings beating while hovering: many short strokes within one cycle. */
export function hover(data: AnimationData, beat: number, reach: number): AnimationData {
  const strokes = Math.max(2, Math.round(data.duration / beat));
  const keys = (side: number) =>
    Array.from({ length: strokes * 2 + 1 }, (_, i) => ({
      time: Math.round((i / (strokes * 2)) * data.duration * 1000) / 1000,
      value: i % 2 ? side * reach : 0,
      ease: sine,
    }));
  return { ...data, bones: { ...data.bones, wing_b: { angle: keys(1) }, wing_f: { angle: keys(-1) } } };
}

export function idle(gait: Gait): AnimationData {
  const duration = { walk: 1.4, heavy: 2.2, hop: 1.1, float: 1.6 }[gait];
  const depth = { walk: 1, heavy: 1.3, hop: 1.5, float: 0.7 }[gait];
  const once = breathing(duration, depth, gait);
  const twice = [...once, ...once.slice(1).map(([time, pose, ease]): Moment => [time + duration, pose, ease])];
  return animation(flutter(twice, 2, gait === 'float' ? 0 : 3, 4), {
    moods: [
      [duration * 1.3, 'blink'],
      [duration * 1.3 + 0.13, 'calm'],
    ],
  });
}

/** A second way to wait: looks around, shifts from one foot to the other. */
export function lookAround(gait: Gait): AnimationData {
  const lean = gait === 'heavy' ? 2 : 3;
  return animation(
    flutter(
      [
        [0, {}, sine],
        [
          0.5,
          {
            figure: { angle: lean, x: -2 },
            head: { angle: 6, x: -2 },
            torso: { scaleY: 0.97, scaleX: 1.02 },
            hand_f: { y: 4 },
            hand_b: { y: -3 },
          },
          sine,
        ],
        [1, { head: { angle: 7, x: -3 }, figure: { angle: lean, x: -2 }, hand_f: { y: -1 }, hand_b: { y: 1 } }, sine],
        [
          1.5,
          {
            figure: { angle: -lean, x: 2 },
            head: { angle: -5, x: 3 },
            torso: { scaleY: 0.97, scaleX: 1.02 },
            hand_f: { y: -3 },
            hand_b: { y: 4 },
            weapon: { angle: 6 },
          },
          sine,
        ],
        [
          2,
          {
            figure: { angle: -lean, x: 2 },
            head: { angle: -6, x: 3 },
            hand_f: { y: 1 },
            hand_b: { y: -1 },
            weapon: { angle: 4 },
          },
          sine,
        ],
        [2.5, {}],
      ],
      2,
      gait === 'float' ? 14 : 4,
      5,
    ),
    {
      moods: '0.5 blink, 0.62 calm, 1.9 blink, 2.02 calm',
    },
  );
}

/** Shows itself off: a leap, a flourish, a smile. */
export function show(): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [0.16, 'figure sx1.1 sy0.84, hand_f y-10, hand_b y-10, head y-6, cape a4', 'quadOut'],
      [
        0.42,
        'figure y54 sx0.94 sy1.08, hand_f x8 y58, hand_b x-8 y52, weapon a30, foot_b a20 x-6, foot_f a-20 x6, shadow sx0.7 sy0.7, head a6, cape a-34, wing_b a24, wing_f a-24',
        'quadIn',
      ],
      [0.66, 'figure sx1.14 sy0.8, hand_f x10 y26, hand_b x-6 y4, weapon a24, head y-5 a4, cape a6', 'backOut'],
      [0.9, 'figure a-3, hand_f x14 y46, weapon a38, head a7, hand_b x8 y-6', sine],
      [1.15, 'figure a-3, hand_f x12 y52, weapon a22, head a4, hand_b x8 y-4', sine],
      [1.4, 'figure a-3, hand_f x14 y46, weapon a38, head a7, hand_b x8 y-6', sine],
      [1.75, {}],
    ],
    {
      moods: '0.1 happy, 1.65 calm',
    },
  );
}

export function run(gait: Gait): AnimationData {
  if (gait === 'hop') {
    return animation(
      [
        [0, 'figure sx1.1 sy0.86 a-4, head y-4', 'quadOut'],
        [
          0.17,
          'figure y34 sx0.95 sy1.06 a-8, foot_b a-30 x-8, foot_f a-30 x-4, hand_f y10 x4, hand_b y10 x-4, shadow sx0.8 sy0.8, head a4, hair a8, cape a20',
          'quadIn',
        ],
        [0.34, 'figure sx1.1 sy0.86 a-4, head y-4'],
      ],
      {},
    );
  }
  if (gait === 'float') {
    return animation(
      [
        [0, 'figure a-12 y8, head a8, hand_f x-8, hand_b x-10 y4, foot_b x-10 a-24, foot_f x-10 a-24, cape a24', sine],
        [
          0.12,
          'figure a-13 y14, head a9, hand_f x-10, hand_b x-12 y4, foot_b x-12 a-30, foot_f x-12 a-30, cape a30, wing_b a40, wing_f a-40',
          sine,
        ],
        [0.24, 'figure a-12 y8, head a8, hand_f x-8, hand_b x-10 y4, foot_b x-10 a-24, foot_f x-10 a-24, cape a24'],
      ],
      {},
    );
  }
  const heavy = gait === 'heavy';
  const stride = heavy ? 0.36 : 0.22;
  const reach = heavy ? 15 : 20;
  const step = (phase: number): Pose<Bone> => {
    const s = Math.sin(phase);
    const c = Math.cos(phase);
    const bounce = Math.abs(s);
    return {
      figure: {
        y: (heavy ? 5 : 9) * bounce,
        angle: heavy ? -4 + s * 3 : -9,
        scaleY: 1 + 0.04 * bounce - 0.03,
        scaleX: 1 - 0.03 * bounce + 0.02,
      },
      foot_f: { x: reach * c, y: Math.max(0, -s) * 20, angle: c > 0 ? 8 : -34 * Math.max(0, -s) - 10 },
      foot_b: { x: -reach * c, y: Math.max(0, s) * 20, angle: c < 0 ? 8 : -34 * Math.max(0, s) - 10 },
      hand_f: { x: -15 * c - 4, y: 5 * bounce + 2 },
      hand_b: { x: 15 * c + 4, y: 5 * bounce + 2 },
      weapon: { angle: 14 - 8 * c },
      head: { angle: 5 + 2 * s, y: -2 + 3 * bounce },
      hair: { angle: 10 + 6 * s },
      cape: { angle: 26 + 8 * s },
    };
  };
  return animation(
    Array.from({ length: 9 }, (_, i): Moment => [(i / 8) * stride * 2, step((i / 8) * Math.PI * 2)]),
    {},
  );
}

/** Bends back from a blow, but with the feet in place: fighters stand near the edges of the screen. */
export function hurt(): AnimationData {
  return animation(
    [
      [0, {}, 'cubicOut'],
      [
        0.06,
        'figure x-5 a2 sx0.86 sy1.07, head a6 x-3, hand_f x10 y20, hand_b x-10 y18, weapon a-24, hair a-14, cape a-16, foot_f a14',
        'quadOut',
      ],
      [
        0.19,
        'figure x-5 a2 sx1.1 sy0.88, head a5 x-2, hand_f x4 y6, hand_b x-4 y6, weapon a-10, hair a8, cape a8',
        sine,
      ],
      [0.38, {}],
    ],
    {
      moods: '0 hurt, 0.33 calm',
    },
  );
}

export function stun(): AnimationData {
  const steps = 8;
  return animation(
    Array.from({ length: steps + 1 }, (_, i): Moment => {
      const phase = (i / steps) * Math.PI * 2;
      const [s, c] = [Math.sin(phase), Math.cos(phase)];
      const orbit = (turn: number): Bend => ({ x: 46 * Math.cos(phase + turn), y: 13 * Math.sin(phase + turn) });
      return [
        i * 0.15,
        {
          figure: { angle: 4 * s, x: 3 * s },
          torso: { scaleY: 0.95 },
          head: { angle: 8 * c, x: 5 * s, y: -6 },
          hand_f: { x: -4, y: -14 + 3 * c },
          hand_b: { x: 4, y: -14 - 3 * c },
          weapon: { angle: -50 + 4 * s },
          hair: { angle: 6 * c },
          star_1: orbit(0),
          star_2: orbit((2 * Math.PI) / 3),
          star_3: orbit((4 * Math.PI) / 3),
        },
      ];
    }),
    { moods: '0 dizzy', alpha: { star_1: [[0, 1]], star_2: [[0, 1]], star_3: [[0, 1]] } },
  );
}

export function die(gait: Gait): AnimationData {
  const slow = gait === 'heavy' ? 1.35 : 1;
  return animation(
    [
      [0, {}, 'quadOut'],
      [0.1 * slow, 'figure x-10 y10 a14, head a16, hand_f x6 y24, hand_b x-8 y22, weapon a-30', 'quadOut'],
      [
        0.28 * slow,
        'figure x-22 y34 a48, head a14, hand_f x10 y30, hand_b x-14 y26, weapon a-70, foot_f a20, foot_b a10',
        'quadIn',
      ],
      [
        0.5 * slow,
        'figure x-30 y20 a92 sx0.86 sy1.04, head a4, hand_f x6 y18, hand_b x-6 y20, weapon a-96, foot_f a34, foot_b a18, shadow x-58 sx1.5',
        'quadOut',
      ],
      [
        0.62 * slow,
        'figure x-32 y30 a86, head a9, hand_f x8 y26, hand_b x-10 y24, weapon a-90, foot_f a30, foot_b a14, shadow x-58 sx1.4',
        'quadIn',
      ],
      [
        0.74 * slow,
        'figure x-34 y22 a90 sx0.94, head a5, hand_f x4 y12, hand_b x-4 y14, weapon a-94, foot_f a32, foot_b a16, shadow x-60 sx1.5',
      ],
      [
        0.95 * slow,
        'figure x-34 y22 a90, head a5, hand_f x4 y12, hand_b x-4 y14, weapon a-94, foot_f a32, foot_b a16, shadow x-60 sx1.5',
      ],
    ],
    {
      moods: [
        [0, 'hurt'],
        [0.5 * slow, 'sleep'],
      ],
    },
  );
}

/** Sits at the fire and eats. */
export function feast(): AnimationData {
  const sit: Pose<Bone> = {
    figure: { y: -10 },
    foot_f: { x: 16, y: 10, angle: 42 },
    foot_b: { x: 12, y: 10, angle: 36 },
  };
  const bite: Pose<Bone> = {
    ...sit,
    hand_f: { x: -22, y: 26 },
    hand_b: { x: 16, y: 4 },
    head: { angle: -4, y: -3 },
    weapon: { angle: -60 },
  };
  const rest: Pose<Bone> = {
    ...sit,
    hand_f: { x: -10, y: 4 },
    hand_b: { x: 14, y: 2 },
    head: { angle: 2 },
    weapon: { angle: -60 },
  };
  return animation(
    [
      [0, rest, sine],
      [0.3, bite, sine],
      [0.45, { ...bite, head: { angle: -2, y: 0 } }, sine],
      [0.6, bite, sine],
      [0.9, rest, sine],
      [1.2, { ...rest, head: { angle: 4, y: -2 } }, sine],
      [1.5, rest],
    ],
    {
      moods: '0 calm, 0.24 eat, 1 happy, 1.4 calm',
      alpha: { weapon: [[0, 0]], second: [[0, 0]] },
    },
  );
}

export function cry(): AnimationData {
  return animation(
    [
      [0, 'head a-5 y-7, torso sy0.95, hand_f x-26 y30, hand_b x26 y28, weapon a-50', sine],
      [0.4, 'head a-2 y-9, torso sy0.92 sx1.02, hand_f x-24 y26, hand_b x24 y24, weapon a-50', sine],
      [0.8, 'head a-5 y-7, torso sy0.95, hand_f x-26 y30, hand_b x26 y28, weapon a-50'],
    ],
    { moods: '0 sad' },
  );
}
