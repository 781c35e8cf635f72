/*
 * Describes the moving props as SVG drawings on small bone trees with keyframed animations, then
 * turns them into skeleton data keyed by path. Bone positions count y upward from the parent bone,
 * while drawings and boxes count y downward from the bone they hang on, so a cloth bone at y 196
 * sits near the top of a pole drawn up to -206. Frames hold changes against the resting bones, and
 * an empty frame means the rest pose. The fishing rod passes through withLine while the table of
 * devices is set up, so its extra bone and keys exist before buildDevices hands the drawings to
 * the shared sheet.
 */
import type { AnimationData, BoneData, SkeletonData, SlotData } from '../../src/engine/assets/format';
import type { Sheet } from '../picture';
import { circle, ellipse, glow, group, line, path, rect, star } from '../svg/draw';
import { animation, type Frame } from './motion';
import type { Box, Parts } from './parts';
import { valueAt } from './pose';

/**
 * The box is left, top, right, bottom around the bone, with y downward, and has to enclose the
 * drawing. The fields picked from SlotData reach the finished slot, while box, draw and light are
 * used up as arguments of parts.slot.
 */
type DeviceSlot = Pick<SlotData, 'name' | 'bone' | 'alpha' | 'bare'> & { box: Box; draw: string; light?: boolean };

/**
 * A prop before its pictures are made. A slot's bone has to be the name of an entry in bones, and
 * the slots stand from back to front, which is why shadows come first.
 */
interface Device {
  bones: BoneData[];
  slots: DeviceSlot[];
  animations: Record<string, AnimationData>;
}

/**
 * The easing written on a frame shapes the stretch from that frame to the next, so a closing frame
 * can do without one.
 */
const sine = 'sineInOut';
const back = 'backOut';

/** On the ground, half as wide and high as given. */
const shadow = (w: number, h: number, colour = '#003c28', look = 'opacity=".25"'): DeviceSlot => ({
  name: 'shadow',
  bone: 'root',
  box: [-w - 4, -h - 2, w + 4, h + 2],
  draw: ellipse(0, 0, w, h, colour, look),
  bare: true,
});

/** The banner that is planted where a duel begins. */
const duelFlag: Device = {
  bones: [
    { name: 'root' },
    { name: 'pole', parent: 'root' },
    { name: 'cloth', parent: 'pole', x: 4, y: 196 },
    { name: 'swords', parent: 'pole', x: 62, y: 150 },
  ],
  slots: [
    shadow(36, 8),
    {
      name: 'pole',
      bone: 'pole',
      box: [-16, -222, 16, 6],
      draw:
        rect(-5, -206, 10, 210, 4, '#8A5A33') +
        rect(-5, -206, 4, 210, 2, '#B57D4E') +
        circle(0, -210, 10, '#FFC93B') +
        circle(-3, -213, 3, '#fff'),
    },
    {
      name: 'cloth',
      bone: 'cloth',
      box: [-6, -6, 126, 100],
      draw:
        path('M0 0H116L94 44L116 88H0Z', '#E4553D') +
        path('M0 66H106L116 88H0Z', '#B5382C') +
        path('M0 0H116L112 9H0Z', '#FF8A72'),
    },
    {
      name: 'swords',
      bone: 'swords',
      box: [-34, -34, 34, 34],
      draw: [-45, 45]
        .map(a =>
          group(
            `rotate(${a})`,
            path('M-5 16L-4.4 -30L0 -38L4.4 -30L5 16Z', '#FFF6D8'),
            rect(-9, 16, 18, 5, 2.5, '#FFC93B'),
            rect(-3, 20, 6, 14, 3, '#FFE9A8'),
          ),
        )
        .join(''),
    },
  ],
  animations: {
    start: animation([
      [0, 'pole y320 a12, cloth sx0.2, swords sx0 sy0', 'quadIn'],
      [0.22, 'pole sy0.8 sx1.2, cloth sx0.3, swords sx0 sy0', back],
      [0.45, 'cloth sx1.1, swords sx0 sy0', back],
      [0.7, 'cloth a-3, swords sx1.3 sy1.3', sine],
      [0.9, {}],
    ]),
    idle: animation([
      [0, {}, sine],
      [0.4, 'cloth sx0.94 a2, swords x-3 a4', sine],
      [0.8, {}, sine],
      [1.2, 'cloth sx1.03 a-3, swords x2 a-4', sine],
      [1.6, {}],
    ]),
    end: animation([
      [0, {}, 'quadOut'],
      [0.12, 'pole sy0.86', 'quadIn'],
      [0.4, 'pole y340 a-16, cloth sx0.4'],
    ]),
  },
};

/** The airship of the online prize, drifting over the main screen. */
const airship: Device = {
  bones: [
    { name: 'root' },
    { name: 'hull', parent: 'root' },
    { name: 'screw', parent: 'hull', x: -108, y: 6 },
    { name: 'gift', parent: 'hull', y: -78 },
  ],
  slots: [
    {
      name: 'screw',
      bone: 'screw',
      box: [-12, -36, 12, 36],
      draw: path('M0 0Q-12 -22 0 -34Q12 -22 0 0Q-12 22 0 34Q12 22 0 0Z', '#B57D4E') + circle(0, 0, 6, '#FFC93B'),
    },
    {
      name: 'ropes',
      bone: 'hull',
      box: [-50, 20, 50, 84],
      draw: line('M-40 30L-24 78M40 30L24 78M0 34V78', '#7A4E2C', 3.4),
    },
    {
      name: 'hull',
      bone: 'hull',
      box: [-116, -62, 122, 62],
      draw:
        path('M-96 -16L-114 -44L-82 -38ZM-96 16L-114 44L-82 38Z', '#3F78C4') +
        ellipse(6, 0, 110, 54, '#E4553D') +
        path('M-104 0Q-60 -20 6 -20T116 0Q60 20 6 20T-104 0Z', '#FFF6D8') +
        path('M6 54Q100 50 116 0Q100 30 6 34Q-80 30 -104 0Q-90 50 6 54Z', '#B5382C', 'opacity=".6"') +
        path(star(6, 0, 20), '#FFC93B') +
        ellipse(-30, -36, 30, 7, '#fff', 'opacity=".35"'),
    },
    {
      name: 'gift',
      bone: 'gift',
      box: [-40, -34, 40, 38],
      draw:
        path('M-34 -8H34L26 32H-26Z', '#B57D4E') +
        line('M-30 8H30M-27 20H27', '#8A5A33', 3) +
        group(
          'translate(-26 -36) scale(.54)',
          rect(14, 40, 68, 40, 6, '#6CB5F0'),
          rect(39, 28, 18, 52, 0, '#FFC93B'),
          rect(9, 28, 78, 18, 6, '#9AD0FA'),
          path('M48 29Q22 30 20 14Q34 2 48 29Q62 2 76 14Q74 30 48 29Z', '#FFC93B'),
        ),
    },
  ],
  animations: {
    move: animation(
      Array.from(
        { length: 9 },
        (_, i): Frame => [
          i * 0.2,
          {
            hull: { y: 7 * Math.sin((i / 8) * Math.PI * 2), angle: 2.4 * Math.cos((i / 8) * Math.PI * 2) },
            gift: { angle: -5 * Math.cos((i / 8) * Math.PI * 2) },
            screw: { scaleY: i % 2 ? -1 : 1 },
          },
          sine,
        ],
      ),
    ),
    idle: animation(
      Array.from(
        { length: 9 },
        (_, i): Frame => [
          i * 0.3,
          {
            hull: { y: 9 * Math.sin((i / 8) * Math.PI * 2) },
            gift: { angle: 3 * Math.sin((i / 8) * Math.PI * 2) },
            screw: { scaleY: i % 2 ? 0.6 : 1 },
          },
          sine,
        ],
      ),
    ),
  },
};

/** A magic cannon that shoots the called hero out of the stars: the rarer the brighter. */
function drawing(bursts: number): AnimationData {
  // The first 1.4 seconds are the same for each rarity; bursts only lengthens and enlarges the
  // finish. With 1 it ends at 1.65 with the star at scale 4, with 3 at 2.15 and scale 6. The star
  // fades out by 0.26, inside the barrel, and the step keys keep it hidden until 0.8, so its way
  // back to the muzzle isn't seen. The last alpha key has to use the same end time as the last
  // frame, or the star would fade too early or too late.
  return animation(
    [
      // A star falls into the barrel, which gulps it down and swells.
      [0, 'star x90 y330', 'quadIn'],
      [0.2, 'star x-4 y40 a-160, barrel sx1.1, ring a60 sx1.1 sy1.1', 'quadOut'],
      [0.28, 'star x-30 y-20 a-200 sx0.5 sy0.5, barrel sx1.3 sy0.76, ring a110 sx1.2 sy1.2', 'quadOut'],
      [0.4, 'barrel sx0.9 sy1.14 a8, ring a180', sine],
      [0.5, 'barrel sx1.2 sy0.94 a-7, ring a230', sine],
      [0.6, 'barrel sx1.06 sy1.04 a8, ring a290', sine],
      [0.7, 'barrel sx0.8 sy1.18 a4, ring a340 sx1.1 sy1.1, shine sx0.5 sy0.5', 'cubicOut'],
      [0.84, 'barrel sx1.3 sy0.86 a-6, ring a380 sx1.3 sy1.3, star x60 y90, shine sx1.2 sy1.2', 'quadOut'],
      [1.4, 'ring a520 sx1.2 sy1.2, star x240 y420 a300 sx1.6 sy1.6, shine sx2.2 sy2.2', 'quadIn'],
      [
        1.4 + bursts * 0.25,
        {
          ring: { angle: 640 },
          star: { x: 250, y: 460, angle: 420, scaleX: 3 + bursts, scaleY: 3 + bursts },
          shine: { scaleX: 3, scaleY: 3 },
        },
      ],
    ],
    {
      alpha: {
        star: [
          [0, 1],
          [0.2, 1],
          [0.26, 0, 'step'],
          [0.78, 0, 'step'],
          [0.8, 1],
          [1.3, 1],
          [1.4 + bursts * 0.25, 0],
        ],
        shine: [
          [0.6, 0],
          [0.82, 1],
          [1.5, 0],
        ],
      },
    },
  );
}

/**
 * The star and the shine rest at 70,150, close to the muzzle: the barrel reaches 134 from y 60 at
 * -28 degrees, so its mouth is near 63,178. The falling star's frame at 0.2 puts it at 66,190,
 * just above that. Both slots rest at alpha 0 because idle has no alpha keys and would otherwise
 * show them. Idle turns the ring by 90 degrees, the distance between its four stars, so the stars
 * line up again when it repeats.
 */
const cannon: Device = {
  bones: [
    { name: 'root' },
    { name: 'ring', parent: 'root', y: 40, scaleY: 1 },
    { name: 'barrel', parent: 'root', y: 60, angle: -28 },
    { name: 'shine', parent: 'root', x: 70, y: 150 },
    { name: 'star', parent: 'root', x: 70, y: 150 },
  ],
  slots: [
    shadow(96, 14, '#1B1440', 'opacity=".35"'),
    {
      name: 'ring',
      bone: 'ring',
      box: [-96, -96, 96, 96],
      draw: `<circle r="86" fill="none" stroke="#FFE58A" stroke-width="6" stroke-dasharray="30 14"/>${[0, 90, 180, 270].map(a => group(`rotate(${a}) translate(0 -86)`, path(star(0, 0, 12), '#FFF3B0'))).join('')}`,
    },
    {
      name: 'barrel',
      bone: 'barrel',
      box: [-52, -140, 52, 44],
      draw:
        path('M-38 36Q-50 0 -34 -30L-28 -118H28L34 -30Q50 0 38 36Q0 50 -38 36Z', '#5B4BA8') +
        path('M10 -118H28L34 -30Q50 0 38 36Q24 43 10 43Q26 0 10 -118Z', '#43368A') +
        rect(-36, -134, 72, 22, 8, '#FFC93B') +
        rect(-37, -40, 74, 14, 5, '#FFC93B') +
        path(star(0, -76, 17), '#FFE58A') +
        circle(0, 20, 12, '#FFC93B'),
    },
    {
      name: 'wheels',
      bone: 'root',
      box: [-70, -66, 70, 6],
      draw: [-42, 42]
        .map(x => circle(x, -30, 30, '#7A4E2C') + circle(x, -30, 21, '#C98B4E') + circle(x, -30, 7, '#FFC93B'))
        .join(''),
    },
    {
      name: 'shine',
      bone: 'shine',
      box: [-110, -110, 110, 110],
      draw: glow(0, 0, 108, '#FFF3B0', 1, 0.15),
      alpha: 0,
      light: true,
    },
    {
      name: 'star',
      bone: 'star',
      box: [-44, -44, 44, 44],
      draw: path(star(0, 0, 40), '#FFD75E') + path(star(0, -2, 24), '#FFF6D8'),
      alpha: 0,
    },
  ],
  animations: {
    idle: animation([
      [0, {}, sine],
      [0.8, 'ring a40, barrel sy0.97', sine],
      [1.6, 'ring a90'],
    ]),
    herodraw_01: drawing(1),
    herodraw_02: drawing(2),
    herodraw_03: drawing(3),
  },
};

/** The light over the desk where talent books are written. */
const insight: Device = {
  bones: [
    { name: 'root' },
    { name: 'glow', parent: 'root', y: 90 },
    { name: 'book', parent: 'root', y: 60 },
    { name: 'stars', parent: 'root', y: 110 },
  ],
  slots: [
    {
      name: 'glow',
      bone: 'glow',
      box: [-130, -130, 130, 130],
      draw: glow(0, 0, 126, '#B79BFF', 0.8, 0.1),
      light: true,
    },
    {
      name: 'book',
      bone: 'book',
      box: [-84, -46, 84, 40],
      draw:
        path('M0 30Q-40 8 -78 24V-28Q-40 -44 0 -22Q40 -44 78 -28V24Q40 8 0 30Z', '#4B3F99') +
        path('M0 22Q-38 2 -70 16V-28Q-38 -40 0 -20Q38 -40 70 -28V16Q38 2 0 22Z', '#FFF6D8') +
        path('M0 22V-20Q38 -40 70 -28V16Q38 2 0 22Z', '#F0DDB0') +
        line('M-58 -14Q-34 -22 -14 -12M-58 0Q-34 -8 -14 2M58 -14Q34 -22 14 -12M58 0Q34 -8 14 2', '#B5A27A', 3),
    },
    {
      name: 'stars',
      bone: 'stars',
      box: [-110, -80, 110, 80],
      draw: [
        [-78, 20, 11],
        [-46, -38, 15],
        [0, -58, 18],
        [48, -34, 14],
        [84, 22, 11],
      ]
        .map(([x, y, r]) => path(star(x!, y!, r!), '#FFE58A'))
        .join(''),
    },
  ],
  animations: {
    idle: animation([
      [0, {}, sine],
      [0.9, 'book y6, stars y5, glow sx1.06 sy1.06', sine],
      [1.8, {}],
    ]),
    animation2: animation(
      [
        [0, 'stars sx0.4 sy0.4', 'quadOut'],
        [0.35, 'book y18 sy1.06, stars y24 a20, glow sx1.3 sy1.3', sine],
        [0.7, 'book y4 sy0.95, stars y60 a50 sx1.3 sy1.3, glow sx0.9 sy0.9'],
      ],
      {
        alpha: {
          stars: [
            [0, 0],
            [0.2, 1],
            [0.5, 1],
            [0.7, 0],
          ],
        },
      },
    ),
  },
};

/** The rod on the pier. `line_point` is the hook: what bites hangs there. */
const lineAlpha = (keys: [number, number, string?][]) => ({ float: keys });
/**
 * Makes one catch out of two numbers: pull bends the rod further back at the two heaves, and time
 * stretches the whole sequence. The hook starts at x150 y-210, where flshing_wait leaves it, and
 * the empty hook in the last frame brings it back to rest.
 */
function reel(pull: number, time: number): AnimationData {
  // Times are shares of the total, so the event and the vanishing float stay together at 0.72
  // whatever the length. For reel(20, 2) the first heave is at 0.6 with the rod at -64 from rest,
  // and the event and the float's end both fall on 1.44.
  return animation(
    [
      [0, 'rod a-26, hook x150 y-210', 'quadOut'],
      [time * 0.3, { rod: { angle: -44 - pull }, hook: { x: 140, y: -216 } }, sine],
      [time * 0.5, 'rod a-30, hook x156 y-206', sine],
      [time * 0.68, { rod: { angle: -48 - pull }, hook: { x: 136, y: -214 } }, 'cubicIn'],
      [time * 0.84, 'rod a26, hook x-10 y60', 'quadOut'],
      [time, { rod: { angle: 4 }, hook: {} }],
    ],
    {
      events: [[time * 0.72, 'chushui']],
      alpha: lineAlpha([
        [0, 1, 'step'],
        [time * 0.72, 0],
      ]),
    },
  );
}

/**
 * The hook hangs on the root, not on the rod, so frames can throw it freely; the string between
 * them is added by withLine, which finds these two bones by name. The float rests at alpha 0, so
 * flshing_idle, which has no alpha keys, shows none. flshing_attack ends in the pose with which
 * flshing_wait begins, so that one can follow the other without a jump.
 */
const rod: Device = {
  bones: [
    { name: 'root' },
    { name: 'rod', parent: 'root', y: 10, angle: -38 },
    { name: 'tip', parent: 'rod', y: 250 },
    { name: 'hook', parent: 'root', x: 174, y: 150 },
    { name: 'line_point', parent: 'hook', y: -14 },
  ],
  slots: [
    {
      name: 'rod',
      bone: 'rod',
      box: [-16, -262, 24, 44],
      draw:
        path('M-5 40L-2.6 -252Q0 -258 2.6 -252L5 40Z', '#8A5A33') +
        path('M0 40L0 -254L2.6 -252L5 40Z', '#6B4428') +
        rect(-7, -6, 14, 46, 6, '#C98B4E') +
        [-60, -120, -180].map(y => circle(5, y, 4, 'none', 'stroke="#FFC93B" stroke-width="2.6"')).join('') +
        circle(12, -14, 11, '#9AA7BD') +
        circle(12, -14, 5, '#5C6880'),
    },
    { name: 'hookline', bone: 'hook', box: [-12, -6, 12, 44], draw: line('M0 -4V22Q0 36 -9 32', '#E4ECF2', 3) },
    {
      name: 'float',
      bone: 'hook',
      box: [-16, -24, 16, 20],
      draw: circle(0, 0, 13, '#E4553D') + path('M-13 0A13 13 0 0 0 13 0Z', '#fff') + rect(-2, -22, 4, 12, 2, '#FFC93B'),
      alpha: 0,
    },
  ],
  animations: {
    flshing_idle: animation([
      [0, {}, sine],
      [0.9, 'rod a2, hook x-4 y4', sine],
      [1.8, {}],
    ]),
    flshing_attack: animation(
      [
        [0, {}, 'quadOut'],
        [0.28, 'rod a78, hook x-270 y40', 'cubicIn'],
        [0.5, 'rod a-36, hook x60 y120', 'quadOut'],
        [0.86, 'rod a-24, hook x150 y-210', sine],
        [1.27, 'rod a-22, hook x150 y-210'],
      ],
      {
        events: [[0.86, 'inwater']],
        alpha: lineAlpha([
          [0, 0, 'step'],
          [0.5, 1],
        ]),
      },
    ),
    flshing_wait: animation(
      [
        [0, 'rod a-22, hook x150 y-210', sine],
        [0.7, 'rod a-24, hook x150 y-217', sine],
        [1.4, 'rod a-22, hook x150 y-210'],
      ],
      { alpha: lineAlpha([[0, 1]]) },
    ),
    flshing_end1: reel(0, 0.83),
    flshing_end2: reel(10, 1.33),
    flshing_end3: reel(20, 2),
  },
};

/**
 * How far up the rod the line is tied, measured from the rod's bone. It matches the drawing, whose
 * sides end at -252; if the drawn rod changes length, this has to change too, as the tip bone
 * isn't consulted.
 */
const rodLength = 252;

/** Keeps the line taut between the rod's tip and the hook, whatever both do. */
function withLine(device: Device): Device {
  // Both bones have to exist under these names. Without one of them the code below would throw as
  // soon as the module loads, since the table of devices calls withLine at once.
  const [rodBone, hookBone] = ['rod', 'hook'].map(name => device.bones.find(bone => bone.name === name)!) as [
    BoneData,
    BoneData,
  ];
  // Works out where the line has to lie at one moment: its upper end on the rod's tip, its turn
  // and its stretch. It adds up no parents, which holds because rod, hook and line hang directly
  // on the root and so share its coordinates. Given undefined for the data, it yields the rest
  // pose.
  const span = (data: AnimationData | undefined, time: number) => {
    const at = (bone: BoneData, line: 'x' | 'y' | 'angle') => {
      const keys = data?.bones?.[bone.name]?.[line];
      // Keys are offsets, so they are added to the bone's resting value. A value missing from the
      // bone counts as 0, and a bone without keys for this property stays at rest.
      return (bone[line] ?? 0) + (keys ? valueAt(keys, time) : 0);
    };
    const angle = (at(rodBone, 'angle') * Math.PI) / 180;
    // At angle 0 the rod points straight up, and positive angles turn it to the left, hence the
    // minus before the sine. At rest the angle is -38, which puts the tip at about 155.1, 208.6.
    const tip = [
      at(rodBone, 'x') - rodLength * Math.sin(angle),
      at(rodBone, 'y') + rodLength * Math.cos(angle),
    ] as const;
    const [dx, dy] = [at(hookBone, 'x') - tip[0], at(hookBone, 'y') - tip[1]];
    // The line is drawn 100 long and downward, so the distance is divided by 100, and 90 degrees
    // are added because a picture at angle 0 already points to -90. At rest the hook is about 18.9
    // to the right of the tip and 58.6 below it: the distance 61.5 gives scaleY 0.615, and the
    // direction of -72.2 gives angle 17.8.
    return { x: tip[0], y: tip[1], angle: (Math.atan2(dy, dx) * 180) / Math.PI + 90, scaleY: Math.hypot(dx, dy) / 100 };
  };
  // Serves twice: as the resting values of the new bone and as the base that the keys are measured
  // against. Its scaleY is a divisor below, so the hook must not rest exactly on the tip.
  const rest = span(undefined, 0);
  const animations = Object.fromEntries(
    Object.entries(device.animations).map(([name, data]) => {
      // Thirteen moments make twelve equal steps, with the first and last exactly on the ends of
      // the animation. The tip moves on a curve while the rod turns, so copying the few keys of
      // the rod and hook wouldn't be enough to follow it.
      const times = Array.from({ length: 13 }, (_, i) => (i / 12) * data.duration);
      const spans = times.map(time => span(data, time));
      // Takes one property out of the sampled spans and pairs it with its time. The spans were
      // computed at the exact times; rounding to thousandths comes last and only shortens the
      // stored numbers, so 2/12 becomes 0.167.
      const keys = (value: (s: typeof rest) => number) =>
        times.map((time, i) => ({
          time: Math.round(time * 1000) / 1000,
          value: Math.round(value(spans[i]!) * 1000) / 1000,
        }));
      // Position and angle are stored as differences from rest, but scale as a factor, because
      // that is how keys act on a bone. When the hook is twice as far from the tip as at rest,
      // scaleY becomes 2; in the rest pose the four values are 0, 0, 0 and 1.
      const line = {
        x: keys(s => s.x - rest.x),
        y: keys(s => s.y - rest.y),
        angle: keys(s => s.angle - rest.angle),
        scaleY: keys(s => s.scaleY / rest.scaleY),
      };
      // The spreads keep the duration, events, alpha keys and the other bones' keys. Keys for a
      // bone already called line would be replaced.
      return [name, { ...data, bones: { ...data.bones, line } }];
    }),
  );
  // Builds a new device and leaves the given one unchanged. The line's slot goes in front of the
  // others in the list, so that the rod, hook and float are painted over its ends.
  return {
    bones: [...device.bones, { name: 'line', parent: 'root', ...rest }],
    slots: [
      {
        name: 'line',
        bare: true,
        bone: 'line',
        box: [-3, 0, 3, 100],
        draw: rect(-1.4, 0, 2.8, 100, 0, '#ffffff', 'opacity=".85"'),
      },
      ...device.slots,
    ],
    animations,
  };
}

/** Things that move but are nobody: by their path in the bundle "Spine". */
const devices: Record<string, Device> = {
  'Others/pvp_flag': duelFlag,
  'Others/airship': airship,
  'Others/herodraw_cann': cannon,
  'Others/effect_zj_lft': insight,
  'Others/fishing_rod': withLine(rod),
};

/**
 * Each call draws the pictures anew on the given sheet, whereas bones and animations are passed on
 * as the same objects that the table holds, so a caller that changes them changes them for later
 * calls too.
 */
export function buildDevices(parts: Parts, sheet: Sheet): Record<string, SkeletonData> {
  return Object.fromEntries(
    Object.entries(devices).map(([path, { bones, slots, animations }]) => {
      // Taking light out of the rest keeps it off the finished slot except as parts.slot sets it.
      // What remains, alpha and bare, is spread last and so wins over what parts.slot returns; a
      // field the device leaves out isn't in the rest at all and overrides nothing. Bare and
      // glowing slots ask for the kind "base", the others for "thing".
      const made = slots.map(
        ({ name, bone, box, draw, light, ...look }): SlotData => ({
          ...parts.slot(name, bone, look.bare || light ? 'base' : 'thing', box, draw, sheet, light),
          ...look,
        }),
      );
      return [path, { bones, slots: made, animations }];
    }),
  );
}
