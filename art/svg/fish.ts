import { darker, lighter } from './colour';
import { circle, clipped, ellipse, group, line, path } from './draw';
import { randomRow } from './random';

export type FishShape = 'slim' | 'round' | 'tall' | 'long' | 'shark' | 'ray' | 'sword' | 'whale';
export type Pattern = 'plain' | 'stripes' | 'spots' | 'back' | 'line' | 'koi';

export interface FishLook {
  shape: FishShape;
  colour: string;
  second: string;
  pattern: Pattern;
}

const bodies: Record<FishShape, { d: string; eye: [number, number]; mouth: string }> = {
  slim: { d: 'M10 50Q24 26 56 28Q78 32 84 50Q78 68 56 72Q24 74 10 50Z', eye: [28, 46], mouth: 'M12 54Q17 59 22 57' },
  round: { d: 'M10 50Q14 18 50 18Q80 20 82 50Q80 80 50 82Q14 82 10 50Z', eye: [30, 44], mouth: 'M13 58Q19 64 25 61' },
  tall: { d: 'M12 50Q20 14 52 8Q74 24 80 50Q74 76 52 92Q20 86 12 50Z', eye: [30, 46], mouth: 'M13 54Q17 58 22 56' },
  long: { d: 'M4 48Q20 34 56 36Q80 40 90 50Q80 60 56 63Q20 66 4 48Z', eye: [21, 46], mouth: 'M5 51Q11 56 17 54' },
  shark: { d: 'M2 50Q18 28 56 32Q80 38 90 50Q78 60 54 66Q20 70 2 50Z', eye: [22, 45], mouth: 'M10 58Q20 65 30 60' },
  ray: { d: 'M8 52Q24 40 48 14Q66 40 88 50Q66 60 48 88Q24 64 8 52Z', eye: [26, 48], mouth: 'M12 57Q17 61 22 59' },
  sword: { d: 'M14 50Q28 34 56 36Q78 40 88 50Q78 60 56 64Q28 66 14 50Z', eye: [30, 46], mouth: 'M17 55Q23 59 28 57' },
  whale: { d: 'M4 54Q6 20 46 20Q76 24 88 46Q76 78 44 80Q10 80 4 54Z', eye: [24, 54], mouth: 'M6 62Q18 72 34 66' },
};

/** A fish in a square of 96 that swims to the left. */
export function fish({ shape, colour, second, pattern }: FishLook): string {
  const { d, eye, mouth } = bodies[shape];
  const dark = darker(colour, 0.2);
  const edge = darker(colour, 0.42);
  const marks: Record<Pattern, string> = {
    plain: '',
    stripes: [34, 50, 66]
      .map(x => path(`M${x} 0Q${x + 9} 50 ${x} 100H${x + 8}Q${x + 17} 50 ${x + 8} 0Z`, second))
      .join(''),
    spots: [
      [46, 36, 6],
      [60, 48, 7],
      [48, 58, 5],
      [70, 40, 4],
      [64, 62, 5],
      [38, 34, 4],
    ]
      .map(([x, y, r]) => circle(x!, y!, r!, second))
      .join(''),
    back: path('M0 0H100V42Q60 50 0 38Z', second),
    line: path('M20 44Q56 38 96 46V54Q56 48 20 52Z', second),
    koi: path('M30 0Q44 44 62 30Q80 40 96 20V0ZM44 100Q52 62 72 70Q84 66 92 84V100Z', second),
  };
  const tail =
    shape === 'whale' || shape === 'shark'
      ? 'M80 50Q92 42 96 24Q104 40 94 52Q102 64 94 78Q90 60 80 52Z'
      : 'M76 50Q90 40 96 28Q100 50 96 72Q88 60 76 52Z';
  const back = shape === 'shark' ? 'M40 36Q50 10 64 10Q58 26 66 38Z' : 'M36 32Q50 12 70 22Q64 30 68 38Z';
  return [
    shape === 'tall' || shape === 'whale' || shape === 'ray' ? '' : path(back, dark),
    path(tail, dark),
    clipped(
      path(d, '#000'),
      path('M0 0H100V100H0Z', colour),
      marks[pattern],
      path('M0 62Q44 78 100 58V100H0Z', lighter(colour, 0.55), 'opacity=".75"'),
      path('M14 34Q34 20 60 26Q36 28 22 42Z', '#fff', 'opacity=".4"'),
    ),
    shape === 'sword' ? path('M16 47L-12 45L16 54Z', lighter(colour, 0.35), `stroke="${edge}" stroke-width="2"`) : '',
    path('M44 54Q60 52 64 66Q50 70 42 62Z', dark),
    circle(eye[0], eye[1], 8, '#fff') +
      circle(eye[0] - 1.4, eye[1], 4.8, '#2E2430') +
      circle(eye[0] - 3, eye[1] - 2.2, 1.8, '#fff'),
    line(mouth, edge, 3),
    ellipse(eye[0] + 6, eye[1] + 11, 5, 3, '#FF7F8E', 'opacity=".5"'),
  ].join('');
}

/** A look drawn from a name, for fish that nobody described. */
export function fishNamed(name: string): FishLook {
  const next = randomRow(name);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(next() * list.length)]!;
  return {
    shape: pick(['slim', 'round', 'tall', 'long'] as const),
    colour: pick(['#FF8A3D', '#4FA8E0', '#FFC93B', '#7CCB6A', '#E86FA0', '#9B7BE0', '#5FC9C4', '#E5533F']),
    second: pick(['#FFFFFF', '#2E3350', '#FFD75E', '#E4384F', '#BDEFFF']),
    pattern: pick(['plain', 'stripes', 'spots', 'back', 'line', 'koi'] as const),
  };
}

/** A rod with its reel, in a square of 96. */
export function fishingRod(colour: string, trim: string): string {
  return [
    group(
      'rotate(40 48 48)',
      path('M45 96L46.6 -8Q48 -12 49.4 -8L51 96Z', colour),
      path('M48 96V-10Q49 -10 49.4 -8L51 96Z', darker(colour, 0.25)),
      path('M43 66H53L54 96Q48 102 42 96Z', darker(trim, 0.35)),
      [6, 24, 42].map(y => circle(52, y, 3.6, 'none', `stroke="${trim}" stroke-width="2.4"`)).join(''),
      circle(60, 66, 11, darker(trim, 0.2)),
      circle(60, 66, 7, trim),
      circle(60, 66, 2.6, '#fff'),
    ),
    line('M84 14Q92 44 84 64', '#ffffff', 2),
    circle(84, 69, 6, '#E4553D') + path('M78 69a6 6 0 0 0 12 0Z', '#fff'),
  ].join('');
}
