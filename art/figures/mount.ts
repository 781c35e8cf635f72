import type { AnimationData, BoneData, SkeletonData, SlotData } from '../../src/engine/assets/format';
import type { Sheet } from '../picture';
import { darker, lighter } from '../svg/colour';
import { group, line, lit, path } from '../svg/draw';
import { type Beast, type BeastHead, beasts } from './beasts';
import { shadow, type Tail, tail, type Wings, wing } from './body';
import { faceSlots } from './figure';
import { animation, type Extras, type Frame, type Pose } from './motion';
import type { Parts } from './parts';

/** How a mount gets along. */
export type Pace = 'gallop' | 'trudge' | 'hop' | 'fly' | 'roll' | 'glide';

export interface MountLook {
  pace: Pace;
  /** An animal's head with the colours of its body. */
  beast?: {
    head: Beast;
    fur?: string;
    light?: string;
    body: string;
    belly: string;
    hoof: string;
    shaggy?: boolean;
    bird?: boolean;
  };
  tail?: [kind: Tail, colour: string, tip?: string];
  /** The nearer wing beats in front of the rider. */
  wings?: [kind: Wings, colour: string];
  saddle?: string;
  /** Over the animal's back, or the whole thing where there is no animal: around the saddle at 0,-110. */
  extra?: string;
  /** The farther side of something one sits in; all else is then drawn in front of the rider. */
  inside?: string;
  /** Wheels at these places under a thing that rolls. */
  wheels?: { at: [number, number][]; draw: string };
  sheet: Sheet;
}

const bones: BoneData[] = [
  { name: 'root' },
  { name: 'shadow', parent: 'root', y: 2 },
  { name: 'figure', parent: 'root' },
  { name: 'wheel_1', parent: 'figure' },
  { name: 'wheel_2', parent: 'figure' },
  { name: 'leg_1', parent: 'figure', x: -44, y: 40 },
  { name: 'leg_2', parent: 'figure', x: 54, y: 40 },
  { name: 'torso', parent: 'figure', y: 40 },
  { name: 'tail', parent: 'torso', x: -70, y: 44 },
  { name: 'wing_b', parent: 'torso', x: 6, y: 66 },
  { name: 'wing_f', parent: 'torso', x: -10, y: 60 },
  { name: 'leg_3', parent: 'figure', x: -56, y: 36 },
  { name: 'leg_4', parent: 'figure', x: 40, y: 36 },
  { name: 'head', parent: 'torso', x: 78, y: 48, scaleX: 0.82, scaleY: 0.82 },
  { name: 'face', parent: 'head' },
  { name: 'ride_point', parent: 'torso', x: -14, y: 66 },
  { name: 'top_point', parent: 'torso', x: 0, y: 130 },
  { name: 'hurtpoint', parent: 'torso', x: 10, y: 40 },
  { name: 'firepoint', parent: 'figure', x: 130, y: 90 },
];

type Bone =
  | 'figure'
  | 'shadow'
  | 'torso'
  | 'tail'
  | 'head'
  | 'wing_b'
  | 'wing_f'
  | 'leg_1'
  | 'leg_2'
  | 'leg_3'
  | 'leg_4'
  | 'wheel_1'
  | 'wheel_2';
type Moment = Frame<Bone>;

const legs = ['leg_1', 'leg_2', 'leg_3', 'leg_4'] as const;
const flying = (pace: Pace) => pace === 'fly';

/** One round of moving: legs, wheels or wings, and the body's answer. `speed` 0 stands still and breathes. */
function cycle(pace: Pace, speed: number, duration: number): Moment[] {
  return Array.from({ length: 9 }, (_, i): Moment => {
    const phase = (i / 8) * Math.PI * 2;
    const [s, c] = [Math.sin(phase), Math.cos(phase)];
    const breath = (1 - c) / 2;
    const swing = speed * (pace === 'hop' ? 34 : 30);
    const beat = flying(pace) ? { y: 20 + 9 * breath } : {};
    const pose: Pose<Bone> = {
      figure:
        speed && !flying(pace)
          ? { y: (pace === 'hop' ? 26 : 9) * speed * Math.max(0, s), angle: (pace === 'trudge' ? 2 : 5) * speed * c }
          : { ...beat, angle: flying(pace) ? 2 * s - speed * 8 : 0 },
      torso: { scaleY: 1 - 0.03 * breath, scaleX: 1 + 0.015 * breath },
      head: { y: -3 * breath, angle: 3 * s - speed * 4 },
      tail: { angle: 8 * s },
      wing_b: { angle: 30 * s },
      wing_f: { angle: -30 * s },
      ...(speed && pace === 'roll' && { wheel_1: { angle: -i * 45 }, wheel_2: { angle: -i * 45 } }),
    };
    if (speed && ['gallop', 'trudge', 'hop'].includes(pace)) {
      for (const [index, leg] of legs.entries()) {
        const own = Math.sin(phase + (pace === 'hop' ? (index % 2) * 0.6 : index * 1.9));
        pose[leg] = { angle: swing * own, y: 7 * Math.max(0, own) };
      }
    }
    return [(i / 8) * duration, pose];
  });
}

/** The mount's share of a blow that lands at `time`: it rears up and lunges. */
function lunge(time: number, end: number, far: number): AnimationData {
  return animation(
    [
      [0, {}, 'quadOut'],
      [time * 0.55, 'figure x-14 a12, leg_2 a40, leg_4 a52, head a8, wing_b a40, wing_f a-40', 'quadIn'],
      [
        time,
        {
          figure: { x: far, angle: -6, scaleX: 1.05, scaleY: 0.95 },
          leg_1: { angle: -22 },
          leg_3: { angle: -26 },
          head: { angle: -4, x: 6 },
          shadow: { x: far },
          wing_b: { angle: -14 },
          wing_f: { angle: 14 },
        },
        'quadOut',
      ],
      [time + 0.14, { figure: { x: far * 0.8, angle: -2 }, shadow: { x: far * 0.8 } }, 'sineInOut'],
      [end, {}],
    ] satisfies Moment[],
    {
      moods: [
        [0.02, 'fierce'],
        [end - 0.12, 'calm'],
      ],
      events: [[time, 'comboframe']],
    },
  );
}

function acts(pace: Pace): Record<string, AnimationData> {
  const blink: Extras = {
    moods: '0.8 blink, 0.92 calm',
  };
  const standing = pace === 'fly' ? 1.1 : 1.5;
  return {
    ride_idle: animation(cycle(pace, 0, standing), blink),
    ride_run: animation(cycle(pace, 1, pace === 'trudge' ? 0.7 : 0.46)),
    ride_hurt: animation(
      [
        [0, {}, 'cubicOut'],
        [0.08, 'figure x-6 a3 sx1.04 sy0.95, head a12', 'quadOut'],
        [0.38, {}],
      ],
      {
        moods: '0 hurt, 0.32 calm',
      },
    ),
    ride_stun: animation(
      [
        [0, 'figure a3, head a8 y-6', 'sineInOut'],
        [0.6, 'figure a-3, head a-8 y-6', 'sineInOut'],
        [1.2, 'figure a3, head a8 y-6'],
      ],
      { moods: '0 dizzy' },
    ),
    ride_die: animation(
      [
        [0, {}, 'quadOut'],
        [0.2, 'figure y12 a8', 'quadIn'],
        [0.5, 'figure y-14 sy0.86 sx1.06, leg_1 a-60, leg_3 a-60, leg_2 a60, leg_4 a60, head y-20 a-12'],
        [0.95, 'figure y-14 sy0.86 sx1.06, leg_1 a-60, leg_3 a-60, leg_2 a60, leg_4 a60, head y-20 a-12'],
      ],
      {
        moods: '0 hurt, 0.5 sleep',
      },
    ),
    ride_attack: lunge(0.3, 0.62, 24),
    ride_attack2: lunge(0.3, 0.62, 18),
    ride_attack3: lunge(0.3, 0.64, 36),
    ride_finish: lunge(0.3, 0.76, 40),
    ride_skill: lunge(0.5, 0.95, 40),
  };
}

const trunk = 'M-86 -36Q-92 -74 -40 -80H46Q92 -78 90 -38Q88 0 44 4H-46Q-84 0 -86 -36Z';

function animalBody({ body, belly, shaggy }: NonNullable<MountLook['beast']>): string {
  return [
    path(trunk, body),
    path('M-72 -14Q0 22 76 -14Q66 2 44 4H-46Q-64 2 -72 -14Z', belly),
    path(
      'M-70 -60Q-40 -74 0 -72',
      'none',
      `stroke="${lighter(body, 0.3)}" stroke-width="7" stroke-linecap="round" opacity=".6"`,
    ),
    shaggy
      ? path('M-84 -10L-70 18L-58 0L-44 24L-30 4L-14 26L2 6L18 26L34 4L48 22L60 0L76 16L88 -14Z', darker(body, 0.14))
      : '',
  ].join('');
}

/** Blanket and saddle where the rider sits. */
function saddleOn(colour: string): string {
  return [
    path('M-52 -82Q-14 -90 26 -82L30 -30Q-12 -18 -56 -30Z', darker(colour, 0.22)),
    path('M-50 -82Q-14 -89 24 -82L27 -38Q-12 -27 -53 -38Z', colour),
    path('M-53 -42Q-12 -31 27 -42L27 -36Q-12 -25 -53 -36Z', '#FFD75E'),
    path('M-44 -88Q-46 -104 -34 -102Q-14 -90 8 -100Q20 -102 16 -86Q-14 -76 -44 -88Z', '#7A4A2B'),
    line('M-36 -92Q-14 -84 8 -92', '#A8703D', 4),
  ].join('');
}

const limb = (colour: string, hoof: string) =>
  path('M-15 -8Q-16 -18 0 -18Q16 -18 15 -8L12 32H-12Z', colour) +
  lit(path('M-14 24H14L17 36Q17 40 12 40H-12Q-17 40 -17 36Z', hoof), 4);

/** A bird's leg: a feathered thigh, a thin shank and three toes. */
const talon = (feathers: string, horn: string): string =>
  line('M0 8V30M-10 37L0 30L14 37M0 30L3 39', horn, 6) + path('M-16 -12H16Q14 14 0 18Q-14 14 -16 -12Z', feathers);

/** Puts a mount together. It looks to the right; riders sit on its bone "ride_point". */
export function buildMount(look: MountLook, parts: Parts): SkeletonData {
  const { beast, sheet } = look;
  const head: BeastHead | undefined = beast && beasts[beast.head](beast.fur, beast.light);
  const part = (
    name: string,
    bone: string,
    kind: string,
    box: [number, number, number, number],
    draw: string | undefined,
  ): SlotData => (draw ? parts.slot(name, bone, kind, box, draw, sheet) : { name, bone });
  const leg = beast?.bird ? talon : limb;
  const far = beast && leg(darker(beast.body, 0.2), darker(beast.hoof, 0.2));
  const near = beast && leg(beast.body, beast.hoof);
  const legBox: [number, number, number, number] = [-20, -20, 20, 44];
  const slots: SlotData[] = [
    { ...part('shadow', 'shadow', 'base', [-84, -15, 84, 15], group('scale(1.3 1.1)', shadow)), bare: true },
    part('wing_b', 'wing_b', 'wing', [-14, -92, 104, 40], look.wings && group('scale(-1.2 1.2)', wing(...look.wings))),
    part('tail', 'tail', 'tail', [-90, -80, 20, 60], look.tail && tail(...look.tail)),
    part('leg_1', 'leg_1', 'leg', legBox, beast?.bird ? undefined : far),
    part('leg_2', 'leg_2', 'leg', legBox, far),
    part(
      'neck',
      'torso',
      'neck',
      [-110, -160, 130, 60],
      look.inside ?? (head?.behind && group('translate(78 -48) scale(.82)', head.behind)),
    ),
    part(
      'torso',
      'torso',
      'mount',
      [-150, -150, 150, 60],
      [beast ? animalBody(beast) : '', look.saddle ? saddleOn(look.saddle) : '', look.extra ?? ''].join(''),
    ),
    part('leg_3', 'leg_3', 'leg', legBox, beast?.bird ? undefined : near),
    part('leg_4', 'leg_4', 'leg', legBox, near),
    part('wheel_1', 'wheel_1', 'wheel', [-40, -40, 40, 40], look.wheels?.draw),
    part('wheel_2', 'wheel_2', 'wheel', [-40, -40, 40, 40], look.wheels?.draw),
    part('head', 'head', 'head', [-92, -194, 92, 40], head?.draw),
    ...(head
      ? faceSlots(parts, head.face, head.at ?? [0, -50], head.scale ?? 1, sheet)
      : faceSlots(parts, 'animal', [0, 0], 1, sheet).map(({ name, bone }) => ({ name, bone }))),
    part('over', 'face', 'over', [-70, -90, 70, 46], head?.over),
    part('wing_f', 'wing_f', 'wing', [-104, -92, 14, 40], look.wings && group('scale(1.2)', wing(...look.wings))),
  ];
  const animations = acts(look.pace);
  if (look.wings || look.inside) {
    // The rider sits between two layers: behind the nearer wing, or inside.
    const front = new Set(look.inside ? ['torso', 'wheel_1', 'wheel_2'] : ['wing_f']);
    for (const [name, data] of Object.entries(acts(look.pace))) {
      const only = (shown: (slot: string) => boolean) => ({
        ...data,
        slots: {
          ...data.slots,
          ...Object.fromEntries(
            slots
              .filter(slot => slot.sprite && !shown(slot.name))
              .map(slot => [slot.name, { alpha: [{ time: 0, value: 0 }] }]),
          ),
        },
      });
      animations[`${name}_b`] = only(slot => !front.has(slot));
      animations[`${name}_f`] = only(slot => front.has(slot));
    }
  }
  const wheels = look.wheels?.at ?? [];
  const placed: Record<string, Partial<BoneData>> = {
    ...(beast?.bird && { leg_2: { x: 22, y: 36 }, leg_4: { x: -10 } }),
    ...(look.inside && { ride_point: { y: 44 } }),
    ...Object.fromEntries(wheels.map(([x, y], i) => [`wheel_${i + 1}`, { x, y }])),
    ...(flying(look.pace) && { shadow: { scaleX: 0.8, scaleY: 0.8 } }),
  };
  return { bones: bones.map(bone => ({ ...bone, ...placed[bone.name] })), slots, animations };
}
