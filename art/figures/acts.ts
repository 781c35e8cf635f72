import type { AnimationData } from '../../src/engine/assets/format';
import { animation, type Bend, type Extras, type Frame, type Pose } from './motion';

/** How a figure carries itself. */
export type Gait = 'walk' | 'heavy' | 'hop' | 'float';
/** How it fights: with a blade or club, bow or gun, staff, fists, or by leaping at its prey. */
export type Fight = 'strike' | 'shoot' | 'cast' | 'punch' | 'pounce';

type Bone =
  | 'figure'
  | 'torso'
  | 'head'
  | 'hair'
  | 'cape'
  | 'wing_b'
  | 'wing_f'
  | 'hand_b'
  | 'hand_f'
  | 'weapon'
  | 'second'
  | 'foot_b'
  | 'foot_f'
  | 'swoosh'
  | 'flash'
  | 'shadow'
  | 'star_1'
  | 'star_2'
  | 'star_3';
type Moment = Frame<Bone>;

const sine = 'sineInOut';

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
  return frames.map(([time, pose, ease]) => [time, { ...at(time), ...pose }, ease]);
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
function hover(data: AnimationData, beat: number, reach: number): AnimationData {
  const strokes = Math.max(2, Math.round(data.duration / beat));
  const keys = (side: number) =>
    Array.from({ length: strokes * 2 + 1 }, (_, i) => ({
      time: Math.round((i / (strokes * 2)) * data.duration * 1000) / 1000,
      value: i % 2 ? side * reach : 0,
      ease: sine,
    }));
  return { ...data, bones: { ...data.bones, wing_b: { angle: keys(1) }, wing_f: { angle: keys(-1) } } };
}

function idle(gait: Gait): AnimationData {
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
function lookAround(gait: Gait): AnimationData {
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
      moods: [
        [0.5, 'blink'],
        [0.62, 'calm'],
        [1.9, 'blink'],
        [2.02, 'calm'],
      ],
    },
  );
}

/** Shows itself off: a leap, a flourish, a smile. */
function show(): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [
        0.16,
        {
          figure: { scaleX: 1.1, scaleY: 0.84 },
          hand_f: { y: -10 },
          hand_b: { y: -10 },
          head: { y: -6 },
          cape: { angle: 4 },
        },
        'quadOut',
      ],
      [
        0.42,
        {
          figure: { y: 54, scaleX: 0.94, scaleY: 1.08 },
          hand_f: { x: 8, y: 58 },
          hand_b: { x: -8, y: 52 },
          weapon: { angle: 30 },
          foot_b: { angle: 20, x: -6 },
          foot_f: { angle: -20, x: 6 },
          shadow: { scaleX: 0.7, scaleY: 0.7 },
          head: { angle: 6 },
          cape: { angle: -34 },
          wing_b: { angle: 24 },
          wing_f: { angle: -24 },
        },
        'quadIn',
      ],
      [
        0.66,
        {
          figure: { scaleX: 1.14, scaleY: 0.8 },
          hand_f: { x: 10, y: 26 },
          hand_b: { x: -6, y: 4 },
          weapon: { angle: 24 },
          head: { y: -5, angle: 4 },
          cape: { angle: 6 },
        },
        'backOut',
      ],
      [
        0.9,
        {
          figure: { angle: -3 },
          hand_f: { x: 14, y: 46 },
          weapon: { angle: 38 },
          head: { angle: 7 },
          hand_b: { x: 8, y: -6 },
        },
        sine,
      ],
      [
        1.15,
        {
          figure: { angle: -3 },
          hand_f: { x: 12, y: 52 },
          weapon: { angle: 22 },
          head: { angle: 4 },
          hand_b: { x: 8, y: -4 },
        },
        sine,
      ],
      [
        1.4,
        {
          figure: { angle: -3 },
          hand_f: { x: 14, y: 46 },
          weapon: { angle: 38 },
          head: { angle: 7 },
          hand_b: { x: 8, y: -6 },
        },
        sine,
      ],
      [1.75, {}],
    ],
    {
      moods: [
        [0.1, 'happy'],
        [1.65, 'calm'],
      ],
    },
  );
}

function run(gait: Gait): AnimationData {
  if (gait === 'hop') {
    return animation(
      [
        [0, { figure: { scaleX: 1.1, scaleY: 0.86, angle: -4 }, head: { y: -4 } }, 'quadOut'],
        [
          0.17,
          {
            figure: { y: 34, scaleX: 0.95, scaleY: 1.06, angle: -8 },
            foot_b: { angle: -30, x: -8 },
            foot_f: { angle: -30, x: -4 },
            hand_f: { y: 10, x: 4 },
            hand_b: { y: 10, x: -4 },
            shadow: { scaleX: 0.8, scaleY: 0.8 },
            head: { angle: 4 },
            hair: { angle: 8 },
            cape: { angle: 20 },
          },
          'quadIn',
        ],
        [0.34, { figure: { scaleX: 1.1, scaleY: 0.86, angle: -4 }, head: { y: -4 } }],
      ],
      {},
    );
  }
  if (gait === 'float') {
    return animation(
      [
        [
          0,
          {
            figure: { angle: -12, y: 8 },
            head: { angle: 8 },
            hand_f: { x: -8 },
            hand_b: { x: -10, y: 4 },
            foot_b: { x: -10, angle: -24 },
            foot_f: { x: -10, angle: -24 },
            cape: { angle: 24 },
          },
          sine,
        ],
        [
          0.12,
          {
            figure: { angle: -13, y: 14 },
            head: { angle: 9 },
            hand_f: { x: -10 },
            hand_b: { x: -12, y: 4 },
            foot_b: { x: -12, angle: -30 },
            foot_f: { x: -12, angle: -30 },
            cape: { angle: 30 },
            wing_b: { angle: 40 },
            wing_f: { angle: -40 },
          },
          sine,
        ],
        [
          0.24,
          {
            figure: { angle: -12, y: 8 },
            head: { angle: 8 },
            hand_f: { x: -8 },
            hand_b: { x: -10, y: 4 },
            foot_b: { x: -10, angle: -24 },
            foot_f: { x: -10, angle: -24 },
            cape: { angle: 24 },
          },
        ],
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

function hurt(): AnimationData {
  return animation(
    [
      [0, {}, 'cubicOut'],
      [
        0.07,
        {
          figure: { x: -16, angle: 12, scaleX: 0.92, scaleY: 1.05 },
          head: { angle: 14, x: -5 },
          hand_f: { x: 8, y: 16 },
          hand_b: { x: -10, y: 14 },
          weapon: { angle: -24 },
          hair: { angle: -12 },
          cape: { angle: -14 },
          foot_f: { angle: 12 },
        },
        'quadOut',
      ],
      [
        0.2,
        {
          figure: { x: -12, angle: 7, scaleX: 1.06, scaleY: 0.94 },
          head: { angle: 6, x: -2 },
          hand_f: { x: 4, y: 6 },
          hand_b: { x: -4, y: 6 },
          weapon: { angle: -10 },
          hair: { angle: 6 },
          cape: { angle: 6 },
        },
        sine,
      ],
      [0.38, {}],
    ],
    {
      moods: [
        [0, 'hurt'],
        [0.33, 'calm'],
      ],
    },
  );
}

function stun(): AnimationData {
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
    { moods: [[0, 'dizzy']], alpha: { star_1: [[0, 1]], star_2: [[0, 1]], star_3: [[0, 1]] } },
  );
}

function die(gait: Gait): AnimationData {
  const slow = gait === 'heavy' ? 1.35 : 1;
  return animation(
    [
      [0, {}, 'quadOut'],
      [
        0.1 * slow,
        {
          figure: { x: -10, y: 10, angle: 14 },
          head: { angle: 16 },
          hand_f: { x: 6, y: 24 },
          hand_b: { x: -8, y: 22 },
          weapon: { angle: -30 },
        },
        'quadOut',
      ],
      [
        0.28 * slow,
        {
          figure: { x: -22, y: 34, angle: 48 },
          head: { angle: 14 },
          hand_f: { x: 10, y: 30 },
          hand_b: { x: -14, y: 26 },
          weapon: { angle: -70 },
          foot_f: { angle: 20 },
          foot_b: { angle: 10 },
        },
        'quadIn',
      ],
      [
        0.5 * slow,
        {
          figure: { x: -30, y: 20, angle: 92, scaleX: 0.86, scaleY: 1.04 },
          head: { angle: 4 },
          hand_f: { x: 6, y: 18 },
          hand_b: { x: -6, y: 20 },
          weapon: { angle: -96 },
          foot_f: { angle: 34 },
          foot_b: { angle: 18 },
          shadow: { x: -58, scaleX: 1.5 },
        },
        'quadOut',
      ],
      [
        0.62 * slow,
        {
          figure: { x: -32, y: 30, angle: 86 },
          head: { angle: 9 },
          hand_f: { x: 8, y: 26 },
          hand_b: { x: -10, y: 24 },
          weapon: { angle: -90 },
          foot_f: { angle: 30 },
          foot_b: { angle: 14 },
          shadow: { x: -58, scaleX: 1.4 },
        },
        'quadIn',
      ],
      [
        0.74 * slow,
        {
          figure: { x: -34, y: 22, angle: 90, scaleX: 0.94 },
          head: { angle: 5 },
          hand_f: { x: 4, y: 12 },
          hand_b: { x: -4, y: 14 },
          weapon: { angle: -94 },
          foot_f: { angle: 32 },
          foot_b: { angle: 16 },
          shadow: { x: -60, scaleX: 1.5 },
        },
      ],
      [
        0.95 * slow,
        {
          figure: { x: -34, y: 22, angle: 90 },
          head: { angle: 5 },
          hand_f: { x: 4, y: 12 },
          hand_b: { x: -4, y: 14 },
          weapon: { angle: -94 },
          foot_f: { angle: 32 },
          foot_b: { angle: 16 },
          shadow: { x: -60, scaleX: 1.5 },
        },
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

const blow = (time: number, more: Extras = {}): Extras => ({
  moods: [
    [0.02, 'fierce'],
    [time + 0.22, 'calm'],
  ],
  events: [[time, 'comboframe']],
  ...more,
});
/** The bright arc that a swing leaves behind. */
const arc = (time: number) => ({
  swoosh: [
    [0, 0, 'step'],
    [time - 0.06, 0.9],
    [time + 0.12, 0],
  ] as [number, number, string?][],
});
const burst = (from: number, time: number) => ({
  flash: [
    [0, 0, 'step'],
    [from, 0],
    [time, 1, 'quadOut'],
    [time + 0.16, 0],
  ] as [number, number, string?][],
});

/** Each way of fighting: three plain attacks, the blow that ends a combo, and the skill. Plain blows land at 0.3 s, skills at 0.5 s. */
const fights: Record<Fight, Record<'attack' | 'attack2' | 'attack3' | 'finish' | 'skill', () => AnimationData>> = {
  strike: {
    // From behind the head over the top to the front.
    attack: () =>
      animation(
        [
          [0, {}, 'quadOut'],
          [
            0.16,
            {
              figure: { x: -8, angle: 9, scaleY: 1.03 },
              head: { angle: 5 },
              hand_f: { x: -66, y: 66 },
              hand_b: { x: 6, y: -4 },
              weapon: { angle: 96 },
              foot_f: { x: 4 },
              cape: { angle: -6 },
            },
            'quadIn',
          ],
          [
            0.3,
            {
              figure: { x: 20, angle: -13, scaleX: 1.05, scaleY: 0.95 },
              head: { angle: -2 },
              hand_f: { x: 28, y: 6 },
              hand_b: { x: -16, y: 12 },
              weapon: { angle: -66 },
              foot_f: { x: 16 },
              foot_b: { x: -10, angle: -14 },
              cape: { angle: 30 },
              hair: { angle: 10 },
              swoosh: { angle: 0 },
            },
            'quadOut',
          ],
          [
            0.42,
            {
              figure: { x: 18, angle: -9 },
              hand_f: { x: 24, y: -8 },
              hand_b: { x: -10, y: 8 },
              weapon: { angle: -82 },
              foot_f: { x: 14 },
              foot_b: { x: -8, angle: -8 },
              cape: { angle: 14 },
            },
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
            {
              figure: { x: -4, angle: -6, scaleY: 0.9, scaleX: 1.06 },
              head: { y: -6 },
              hand_f: { x: -26, y: -22 },
              hand_b: { x: 10, y: 6 },
              weapon: { angle: -150 },
              cape: { angle: 6 },
            },
            'quadIn',
          ],
          [
            0.3,
            {
              figure: { x: 18, angle: 6, y: 10, scaleY: 1.06, scaleX: 0.96 },
              head: { angle: 5 },
              hand_f: { x: 26, y: 48 },
              hand_b: { x: -14, y: -4 },
              weapon: { angle: 4 },
              foot_f: { x: 12, angle: 8 },
              foot_b: { x: -6, angle: -20 },
              cape: { angle: 26 },
              swoosh: { angle: 20 },
            },
            'quadOut',
          ],
          [
            0.42,
            {
              figure: { x: 16, angle: 8 },
              head: { angle: 6 },
              hand_f: { x: 14, y: 54 },
              hand_b: { x: -12, y: -4 },
              weapon: { angle: 30 },
              foot_f: { x: 10 },
              cape: { angle: 8 },
              swoosh: { angle: 44 },
            },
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
          [
            0.17,
            {
              figure: { x: -14, angle: 7, scaleX: 0.95 },
              head: { angle: -3 },
              hand_f: { x: -40, y: 8 },
              hand_b: { x: 22, y: 6 },
              weapon: { angle: -52 },
              foot_b: { x: -6 },
            },
            'cubicIn',
          ],
          [
            0.3,
            {
              figure: { x: 34, angle: -12, scaleX: 1.1, scaleY: 0.93 },
              head: { angle: 6 },
              hand_f: { x: 36, y: 10 },
              hand_b: { x: -22, y: 8 },
              weapon: { angle: -50 },
              foot_f: { x: 20 },
              foot_b: { x: -22, angle: -24 },
              cape: { angle: 38 },
              hair: { angle: 14 },
              swoosh: { angle: -20, scaleY: 0.4, x: 30 },
            },
            'quadOut',
          ],
          [
            0.42,
            {
              figure: { x: 30, angle: -10 },
              hand_f: { x: 30, y: 8 },
              hand_b: { x: -16, y: 6 },
              weapon: { angle: -52 },
              foot_f: { x: 18 },
              foot_b: { x: -18, angle: -16 },
              cape: { angle: 16 },
              swoosh: { angle: -20, scaleY: 0.2, x: 44 },
            },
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
          [0, { figure: { scaleY: 0.9, scaleX: 1.06 } }, 'quadOut'],
          [
            0.18,
            {
              figure: { x: 10, y: 62, angle: 10, scaleY: 1.06 },
              head: { angle: 6 },
              hand_f: { x: -58, y: 76 },
              hand_b: { x: 10, y: 30 },
              weapon: { angle: 100 },
              foot_f: { angle: -30, x: 4, y: 6 },
              foot_b: { angle: -40, x: -6 },
              shadow: { scaleX: 0.7, scaleY: 0.7, x: 10 },
              cape: { angle: -26 },
            },
            'cubicIn',
          ],
          [
            0.3,
            {
              figure: { x: 34, angle: -16, scaleX: 1.2, scaleY: 0.78 },
              head: { angle: -2, y: -6 },
              hand_f: { x: 30, y: -4 },
              hand_b: { x: -16, y: 20 },
              weapon: { angle: -78 },
              foot_f: { x: 18 },
              foot_b: { x: -16 },
              shadow: { x: 26, scaleX: 1.2 },
              cape: { angle: 44 },
              hair: { angle: 18 },
              swoosh: { scaleX: 1.25, scaleY: 1.25 },
            },
            'backOut',
          ],
          [
            0.5,
            {
              figure: { x: 32, angle: -8, scaleX: 1.03, scaleY: 0.97 },
              hand_f: { x: 26, y: -10 },
              hand_b: { x: -10, y: 8 },
              weapon: { angle: -84 },
              foot_f: { x: 16 },
              foot_b: { x: -12 },
              shadow: { x: 22 },
              cape: { angle: 12 },
              swoosh: { scaleX: 1.3, scaleY: 1.3 },
            },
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
          [
            0.12,
            {
              figure: { scaleY: 0.9, scaleX: 1.05 },
              hand_f: { x: -10, y: 40 },
              weapon: { angle: 40 },
              hand_b: { y: 4 },
            },
            'quadOut',
          ],
          [
            0.34,
            {
              figure: { y: 18, angle: 8, scaleY: 1.05 },
              head: { angle: 6 },
              hand_f: { x: 4, y: 84 },
              hand_b: { x: 0, y: 18 },
              weapon: { angle: 50 },
              shadow: { scaleX: 0.84, scaleY: 0.84 },
              foot_f: { angle: -14 },
              foot_b: { angle: -14 },
              cape: { angle: 18 },
              flash: { x: -46, y: 140, scaleX: 1.3, scaleY: 1.3 },
            },
            'cubicIn',
          ],
          [
            0.5,
            {
              figure: { x: 36, angle: -16, scaleX: 1.14, scaleY: 0.84 },
              head: { y: -4 },
              hand_f: { x: 32, y: 0 },
              hand_b: { x: -18, y: 16 },
              weapon: { angle: -74 },
              foot_f: { x: 18 },
              foot_b: { x: -18, angle: -16 },
              shadow: { x: 24, scaleX: 1.15 },
              cape: { angle: 44 },
              hair: { angle: 16 },
              swoosh: { scaleX: 1.5, scaleY: 1.5 },
              flash: { x: 40, y: -10, scaleX: 1.6, scaleY: 1.6 },
            },
            'quadOut',
          ],
          [
            0.68,
            {
              figure: { x: 34, angle: -8 },
              hand_f: { x: 28, y: -8 },
              hand_b: { x: -12, y: 10 },
              weapon: { angle: -84 },
              foot_f: { x: 16 },
              foot_b: { x: -14 },
              shadow: { x: 20 },
              cape: { angle: 14 },
              swoosh: { scaleX: 1.7, scaleY: 1.7 },
              flash: { x: 40, y: -10, scaleX: 2.2, scaleY: 2.2 },
            },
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

/** Draws the string with the back hand and lets go; `tilt` aims, `jump` leaves the ground. */
function shot(duration: number, tilt: number, jump: number): AnimationData {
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

function loosed(): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [0.12, { figure: { scaleY: 0.86, scaleX: 1.08 }, head: { y: -5 } }, 'quadOut'],
      [
        0.34,
        {
          figure: { y: 58, angle: 12 },
          head: { angle: -6 },
          hand_f: { x: 18, y: 26 },
          hand_b: { x: 18, y: 26 },
          weapon: { angle: 10 },
          foot_b: { x: -8, angle: -34 },
          foot_f: { x: 2, angle: -34 },
          shadow: { scaleX: 0.68, scaleY: 0.68 },
          cape: { angle: -22 },
          flash: { x: 10, y: 30 },
        },
        'linear',
      ],
      [
        0.44,
        {
          figure: { y: 60, angle: 12 },
          head: { angle: -6 },
          hand_f: { x: 20, y: 26 },
          hand_b: { x: 14, y: 26 },
          weapon: { angle: 10 },
          foot_b: { x: -8, angle: -34 },
          foot_f: { x: 2, angle: -34 },
          shadow: { scaleX: 0.68, scaleY: 0.68 },
          cape: { angle: -12 },
          flash: { x: 10, y: 30, scaleX: 1.3, scaleY: 1.3 },
        },
        'cubicOut',
      ],
      [
        0.5,
        {
          figure: { y: 54, x: -14, angle: 20 },
          head: { angle: 2 },
          hand_f: { x: 26, y: 24 },
          hand_b: { x: -16, y: 32 },
          weapon: { angle: 2 },
          foot_b: { x: -4, angle: -24 },
          foot_f: { x: 6, angle: -20 },
          shadow: { scaleX: 0.7, scaleY: 0.7 },
          cape: { angle: 26 },
          flash: { x: 30, y: 30, scaleX: 1.8, scaleY: 1.8 },
        },
        'quadIn',
      ],
      [
        0.74,
        {
          figure: { x: -10, scaleX: 1.12, scaleY: 0.84 },
          head: { y: -5 },
          hand_f: { x: 4, y: 2 },
          hand_b: { x: -4, y: 2 },
          cape: { angle: -6 },
          flash: { x: 60, y: 30, scaleX: 2.2, scaleY: 2.2 },
        },
        'backOut',
      ],
      [1, {}],
    ],
    blow(0.5, { alpha: burst(0.14, 0.44) }),
  );
}

/** The staff is raised and points: light leaves its head. */
function spell(duration: number, lift: number): AnimationData {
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

function incantation(): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [
        0.16,
        { figure: { scaleY: 0.92, scaleX: 1.04 }, head: { y: -4, angle: -4 }, hand_f: { y: 6 }, hand_b: { y: 6 } },
        'quadOut',
      ],
      [
        0.38,
        {
          figure: { y: 34, scaleY: 1.04 },
          head: { angle: 7 },
          hand_f: { x: 6, y: 56 },
          hand_b: { x: -10, y: 56 },
          weapon: { angle: 16 },
          foot_b: { angle: -20 },
          foot_f: { angle: -20 },
          shadow: { scaleX: 0.76, scaleY: 0.76 },
          cape: { angle: -20 },
          hair: { angle: -8 },
          flash: { x: -10, y: 104, scaleX: 1.7, scaleY: 1.7 },
        },
        'quadIn',
      ],
      [
        0.5,
        {
          figure: { y: 24, angle: -12, x: 12 },
          head: { angle: 4 },
          hand_f: { x: 26, y: 22 },
          hand_b: { x: 24, y: 26 },
          weapon: { angle: -46 },
          foot_b: { angle: -26, x: -6 },
          foot_f: { angle: -14 },
          shadow: { scaleX: 0.84, scaleY: 0.84 },
          cape: { angle: 32 },
          hair: { angle: 12 },
          flash: { x: 20, y: 20, scaleX: 2.4, scaleY: 2.4 },
        },
        'quadOut',
      ],
      [
        0.72,
        {
          figure: { y: 6, angle: -5, x: 8 },
          hand_f: { x: 18, y: 14 },
          hand_b: { x: 12, y: 12 },
          weapon: { angle: -26 },
          cape: { angle: 8 },
          flash: { x: 20, y: 20, scaleX: 3, scaleY: 3 },
        },
        sine,
      ],
      [1, {}],
    ],
    blow(0.5, { alpha: burst(0.16, 0.44) }),
  );
}

function jab(front: 'hand_f' | 'hand_b', back: 'hand_f' | 'hand_b', lift: number): AnimationData {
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

function flurry(): AnimationData {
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
      [
        0.2,
        { figure: { x: -12, angle: 9, scaleY: 0.92 }, hand_f: { x: -30, y: 10 }, hand_b: { x: 20, y: 16 } },
        'cubicIn',
      ],
      hit(0.3, 'hand_f', 14),
      hit(0.4, 'hand_b', 22),
      hit(0.5, 'hand_f', 8),
      hit(0.6, 'hand_b', 26),
      hit(0.7, 'hand_f', 16),
      [1, {}],
    ],
    blow(0.5, {
      moods: [
        [0.02, 'fierce'],
        [0.85, 'calm'],
      ],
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
function leap(height: number, angle: number): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [
        0.14,
        {
          figure: { x: -10, scaleX: 1.12, scaleY: 0.82, angle: 4 },
          head: { y: -6 },
          hand_f: { y: -6 },
          hand_b: { y: -6 },
          cape: { angle: 8 },
        },
        'quadOut',
      ],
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
      [
        0.44,
        {
          figure: { x: 30, scaleX: 1.1, scaleY: 0.86 },
          head: { y: -4 },
          shadow: { x: 26 },
          cape: { angle: -8 },
          flash: { x: 18, y: 12, scaleX: 1.5, scaleY: 1.5 },
        },
        sine,
      ],
      [0.64, {}],
    ],
    blow(0.3, { alpha: burst(0.26, 0.3) }),
  );
}

function rush(): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [0.14, { figure: { scaleX: 1.1, scaleY: 0.84, x: -8 }, head: { y: -6 } }, 'quadOut'],
      [
        0.36,
        {
          figure: { y: 10, x: -20, scaleX: 0.94, scaleY: 1.1, angle: 12 },
          head: { angle: 8, y: 4 },
          hand_f: { x: 6, y: 40 },
          hand_b: { x: -8, y: 40 },
          weapon: { angle: 40 },
          cape: { angle: -20 },
          wing_b: { angle: 50 },
          wing_f: { angle: -50 },
          flash: { x: -30, y: 30, scaleX: 1.5, scaleY: 1.5 },
        },
        'cubicIn',
      ],
      [
        0.5,
        {
          figure: { x: 52, y: 6, angle: -18, scaleX: 1.2, scaleY: 0.84 },
          head: { angle: 8, x: 10 },
          hand_f: { x: 28, y: 8 },
          hand_b: { x: 36, y: 8 },
          weapon: { angle: -70 },
          foot_b: { x: -22, angle: -30 },
          foot_f: { x: -10, angle: -20 },
          shadow: { x: 44, scaleX: 1.2 },
          cape: { angle: 40 },
          wing_b: { angle: -10 },
          wing_f: { angle: 10 },
          flash: { x: 16, y: 0, scaleX: 2.2, scaleY: 2.2 },
        },
        'quadOut',
      ],
      [
        0.7,
        {
          figure: { x: 40, angle: -6 },
          hand_f: { x: 12 },
          hand_b: { x: 12 },
          shadow: { x: 34 },
          cape: { angle: 10 },
          flash: { x: 16, y: 0, scaleX: 2.8, scaleY: 2.8 },
        },
        sine,
      ],
      [1, {}],
    ],
    blow(0.5, { alpha: burst(0.16, 0.44) }),
  );
}

/** Sits at the fire and eats. */
function feast(): AnimationData {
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
      moods: [
        [0, 'calm'],
        [0.24, 'eat'],
        [1, 'happy'],
        [1.4, 'calm'],
      ],
      alpha: { weapon: [[0, 0]], second: [[0, 0]] },
    },
  );
}

function cry(): AnimationData {
  return animation(
    [
      [
        0,
        {
          head: { angle: -5, y: -7 },
          torso: { scaleY: 0.95 },
          hand_f: { x: -26, y: 30 },
          hand_b: { x: 26, y: 28 },
          weapon: { angle: -50 },
        },
        sine,
      ],
      [
        0.4,
        {
          head: { angle: -2, y: -9 },
          torso: { scaleY: 0.92, scaleX: 1.02 },
          hand_f: { x: -24, y: 26 },
          hand_b: { x: 24, y: 24 },
          weapon: { angle: -50 },
        },
        sine,
      ],
      [
        0.8,
        {
          head: { angle: -5, y: -7 },
          torso: { scaleY: 0.95 },
          hand_f: { x: -26, y: 30 },
          hand_b: { x: 26, y: 28 },
          weapon: { angle: -50 },
        },
      ],
    ],
    { moods: [[0, 'sad']] },
  );
}

/** The same from the saddle: feet hang beside the mount, the body stays in its seat. */
function riding(data: AnimationData): AnimationData {
  const bones = { ...data.bones };
  const { figure } = bones;
  const held = (value: number) => [{ time: 0, value }];
  bones['foot_f'] = { x: held(-4), y: held(2), angle: held(-12) };
  delete bones['foot_b'];
  delete bones['shadow'];
  const half = (keys: { time: number; value: number; ease?: string }[]) =>
    keys.map(key => ({ ...key, value: Math.round(key.value * 40) / 100 }));
  bones['figure'] = {
    ...(figure?.angle && { angle: half(figure.angle) }),
    ...(figure?.scaleX && { scaleX: figure.scaleX }),
    ...(figure?.scaleY && { scaleY: figure.scaleY }),
  };
  return { ...data, bones, slots: { ...data.slots, shadow: { alpha: held(0) }, foot_b: { alpha: held(0) } } };
}

/** Every animation that the game asks a figure for. */
export function acts(gait: Gait, fight: Fight): Record<string, AnimationData> {
  const own = fights[fight];
  const standing: Record<string, AnimationData> = {
    idle: idle(gait),
    ui_idle2: lookAround(gait),
    ui_show: show(),
    run: run(gait),
    hurt: hurt(),
    stun: stun(),
    die: die(gait),
    attack: own.attack(),
    attack2: own.attack2(),
    attack3: own.attack3(),
    finish: own.finish(),
    skill: own.skill(),
    sit_eat: feast(),
    cryidle: cry(),
  };
  const all: Record<string, AnimationData> = {};
  for (const [name, data] of Object.entries(standing)) {
    all[name] = gait === 'float' && name !== 'run' && name !== 'die' ? hover(data, 0.22, 34) : data;
    if (!['sit_eat', 'cryidle', 'ui_show', 'ui_idle2'].includes(name)) all[`ride_${name}`] = riding(all[name]!);
  }
  return all;
}
