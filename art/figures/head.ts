import { darker, lighter } from '../svg/colour';
import { circle, ellipse, group, line, path, rect, star } from '../svg/draw';

export type Hair =
  | 'tousled'
  | 'long'
  | 'bob'
  | 'spiky'
  | 'twin'
  | 'pony'
  | 'bun'
  | 'braid'
  | 'swept'
  | 'short'
  | 'bald'
  | 'wild'
  | 'straight'
  | 'curls';
export type Hat =
  | 'wizard'
  | 'hood'
  | 'helmet'
  | 'crown'
  | 'band'
  | 'leaves'
  | 'captain'
  | 'cook'
  | 'scholar'
  | 'feather'
  | 'sun'
  | 'stars'
  | 'horns'
  | 'goggles'
  | 'flower'
  | 'kerchief'
  | 'ice'
  | 'firework'
  | 'beret'
  | 'cap';

export interface PersonHead {
  skin?: string;
  hair: Hair;
  hairColour: string;
  hat?: Hat;
  hatColour?: string;
  trim?: string;
  beard?: 'full' | 'moustache' | 'goatee';
  glasses?: boolean;
  earrings?: string;
}

export const peach = '#FFD9AE';

/*
 * All heads stand on the neck at 0,0: the chin is just above it, the crown of the skull at -112. The face is 96 wide.
 */
const skull = 'M0 -3C31 -3 49 -22 49 -56C49 -92 29 -112 0 -112C-29 -112 -49 -92 -49 -56C-49 -22 -31 -3 0 -3Z';

/** Hair that hangs behind the shoulders: drawn behind the body. */
export function hairBehind({ hair, hairColour }: PersonHead): string {
  const dark = darker(hairColour, 0.16);
  switch (hair) {
    case 'long':
      return path('M-50 -70Q-66 -20 -58 26Q-40 40 -20 30L20 30Q44 38 58 24Q64 -24 50 -70Z', dark);
    case 'straight':
      return path('M-50 -70Q-58 -10 -54 38Q-30 46 -10 40H12Q34 46 54 38Q58 -10 50 -70Z', dark);
    case 'twin':
      return (
        path('M-48 -84Q-92 -92 -92 -46Q-94 0 -76 20Q-78 -14 -62 -34Q-52 -50 -44 -60Z', dark) +
        path('M48 -84Q90 -92 90 -46Q92 0 74 20Q76 -14 62 -34Q52 -50 44 -60Z', dark)
      );
    case 'pony':
      return path('M-30 -104Q-84 -122 -88 -66Q-90 -16 -66 8Q-70 -26 -56 -46Q-48 -60 -34 -74Z', dark);
    case 'braid':
      return (
        [0, 1, 2, 3]
          .map(i => ellipse(-56 - i * 2, -30 + i * 18, 13 - i * 1.6, 11, i % 2 ? dark : hairColour))
          .join('') + path('M-70 34q8 12 4 24q-10 -8 -4 -24Z', hairColour)
      );
    case 'curls':
      return [
        [-52, -62, 22],
        [-58, -34, 22],
        [-50, -8, 20],
        [52, -62, 22],
        [58, -34, 22],
        [50, -8, 20],
        [-30, 8, 16],
        [30, 8, 16],
      ]
        .map(([x, y, r]) => circle(x!, y!, r!, dark))
        .join('');
    case 'wild':
      return path(
        'M-46 -96L-78 -92L-62 -70L-86 -52L-62 -42L-74 -16L-46 -22L0 -10L46 -22L74 -16L62 -42L86 -52L62 -70L78 -92L46 -96Z',
        dark,
      );
    default:
      return '';
  }
}

function hairFront(hair: Hair, colour: string): string {
  const light = lighter(colour, 0.2);
  const cap = (fringe: string) => path(`M-52 -52C-58 -104 -30 -124 2 -124C36 -124 58 -102 52 -52${fringe}Z`, colour);
  const shine = line('M-30 -100Q-14 -112 8 -111', light, 7, 'opacity=".7"');
  switch (hair) {
    case 'tousled':
      return (
        path(
          'M-52 -50C-62 -76 -54 -104 -38 -114Q-30 -132 -8 -124Q8 -138 26 -126Q50 -124 54 -100Q64 -80 51 -50Q50 -66 43 -78Q34 -74 24 -84Q14 -72 -6 -80Q-18 -70 -34 -76Q-44 -68 -52 -50Z',
          colour,
        ) + shine
      );
    case 'swept':
      return (
        path(
          'M-52 -46C-60 -96 -40 -128 8 -126Q44 -132 58 -106Q52 -104 50 -98Q58 -76 51 -48Q50 -70 42 -82Q10 -68 -18 -90Q-34 -78 -44 -76Q-50 -64 -52 -46Z',
          colour,
        ) + shine
      );
    case 'short':
      return cap('Q49 -74 42 -84Q0 -96 -42 -82Q-49 -72 -52 -52') + shine;
    case 'spiky':
      return (
        path(
          'M-52 -52L-66 -78L-50 -84L-58 -112L-34 -108L-28 -134L-6 -118L14 -140L24 -116L50 -124L46 -100L68 -94L54 -78L52 -52Q48 -68 42 -80L30 -70L20 -84L4 -70L-10 -86L-24 -70L-38 -82Q-48 -70 -52 -52Z',
          colour,
        ) + shine
      );
    case 'wild':
      return (
        path(
          'M-52 -44L-64 -70L-52 -80L-60 -108L-36 -106L-26 -132L-4 -118L18 -136L28 -114L56 -116L48 -92L64 -74L52 -44Q48 -66 38 -76L26 -62L12 -80L-6 -64L-20 -80L-36 -66Q-48 -62 -52 -44Z',
          colour,
        ) + shine
      );
    case 'long':
    case 'straight':
      return (
        cap('Q48 -74 36 -86Q18 -74 -2 -96Q-14 -74 -40 -74Q-50 -66 -52 -52') +
        shine +
        (hair === 'long'
          ? path('M-52 -56Q-60 -30 -54 -8Q-46 -14 -44 -40Q-44 -60 -52 -56Z', colour) +
            path('M52 -56Q60 -30 54 -8Q46 -14 46 -40Q46 -60 52 -56Z', colour)
          : path('M-53 -58V-4Q-44 -4 -43 -14V-60Z', colour) + path('M53 -58V-4Q45 -4 44 -14V-60Z', colour))
      );
    case 'bob':
      return (
        path(
          'M-54 -22Q-66 -30 -60 -66C-60 -108 -34 -126 2 -126C38 -126 62 -108 60 -66Q66 -30 54 -22Q44 -18 44 -34Q50 -66 38 -82Q8 -74 -10 -84Q-22 -74 -38 -76Q-50 -62 -44 -34Q-44 -18 -54 -22Z',
          colour,
        ) + shine
      );
    case 'twin':
      return (
        cap('Q48 -72 38 -84Q24 -72 6 -86Q-10 -72 -38 -80Q-50 -68 -52 -52') +
        circle(-48, -84, 9, '#FF6F8F') +
        circle(48, -84, 9, '#FF6F8F') +
        shine
      );
    case 'pony':
      return cap('Q49 -74 40 -84Q20 -70 -6 -88Q-22 -74 -40 -78Q-50 -66 -52 -52') + shine;
    case 'bun':
      return (
        circle(-6, -130, 20, darker(colour, 0.08)) +
        cap('Q49 -74 42 -82Q14 -94 0 -84Q-14 -94 -42 -80Q-50 -70 -52 -52') +
        shine
      );
    case 'braid':
      return cap('Q48 -72 38 -82Q14 -74 -4 -92Q-20 -74 -40 -76Q-50 -64 -52 -52') + shine;
    case 'curls':
      return (
        [
          [-40, -92, 20],
          [-18, -110, 22],
          [10, -114, 22],
          [36, -100, 20],
          [48, -76, 16],
          [-50, -70, 16],
          [-24, -88, 14],
          [2, -92, 15],
          [26, -88, 14],
        ]
          .map(([x, y, r]) => circle(x!, y!, r!, colour))
          .join('') + shine
      );
    default:
      return line('M-26 -98Q-12 -106 4 -106', '#fff', 6, 'opacity=".5"');
  }
}

function hatOn(hat: Hat, colour: string, trim: string): string {
  const dark = darker(colour, 0.18);
  const light = lighter(colour, 0.22);
  switch (hat) {
    case 'wizard':
      return [
        path('M-34 -96Q-22 -150 -38 -186Q-8 -186 12 -160Q34 -130 40 -94Z', colour),
        path('M-78 -84Q-40 -106 0 -104Q42 -106 80 -84Q44 -72 0 -74Q-44 -72 -78 -84Z', dark),
        path('M-78 -86Q-40 -108 0 -106Q42 -108 80 -86Q44 -80 0 -82Q-44 -80 -78 -86Z', colour),
        path('M-35 -99Q0 -110 40 -97L38 -108Q2 -120 -31 -110Z', trim),
        path(star(4, -136, 10), trim),
      ].join('');
    case 'hood':
      return (
        path(
          'M-54 -10C-70 -50 -66 -118 -10 -130Q14 -146 34 -128C68 -112 70 -50 54 -10Q48 -14 46 -30C54 -70 36 -92 2 -92C-34 -92 -54 -70 -46 -30Q-48 -14 -54 -10Z',
          colour,
        ) + line('M-47 -26C-54 -70 -34 -92 2 -92C36 -92 54 -70 47 -26', trim, 5)
      );
    case 'helmet':
      return [
        path('M-6 -124Q-60 -176 -72 -116Q-40 -128 -10 -112Z', trim),
        path(
          'M-54 -40C-62 -108 -36 -130 2 -130C40 -130 62 -108 55 -40L42 -34Q46 -60 38 -78L2 -86L-36 -78Q-46 -60 -42 -34Z',
          colour,
        ),
        path('M-5 -131H9L7 -84L2 -78L-4 -84Z', trim),
        line('M-40 -104Q-28 -118 -16 -121', light, 6),
      ].join('');
    case 'crown':
      return (
        path('M-42 -96L-48 -134L-24 -114L0 -146L24 -114L48 -134L42 -96Q0 -108 -42 -96Z', colour) +
        path('M0 -146L24 -114L48 -134L42 -96Q22 -102 0 -102Z', dark, 'opacity=".4"') +
        circle(0, -116, 6.5, trim) +
        circle(-26, -108, 4.5, '#6FD0EE') +
        circle(26, -108, 4.5, '#6FD0EE') +
        circle(0, -148, 5, trim) +
        circle(-48, -136, 4.4, trim) +
        circle(48, -136, 4.4, trim)
      );
    case 'band':
      return (
        path('M-53 -84Q0 -104 53 -84L52 -70Q0 -90 -52 -70Z', colour) +
        path('M-50 -80L-84 -92L-74 -76L-86 -62L-50 -70Z', dark) +
        circle(4, -87, 6, trim)
      );
    case 'leaves':
      return (
        [-44, -28, -10, 10, 30, 46]
          .map((x, i) =>
            group(
              `translate(${x} ${-92 - 14 * Math.cos(x / 32)}) rotate(${x * 1.1 - 20})`,
              path('M0 8Q-12 -6 0 -22Q12 -6 0 8Z', i % 2 ? colour : dark),
            ),
          )
          .join('') +
        circle(-18, -106, 6, trim) +
        circle(24, -104, 5, '#fff')
      );
    case 'captain':
      return (
        path('M-66 -84Q-60 -134 2 -146Q62 -134 68 -84Q36 -108 2 -108Q-34 -108 -66 -84Z', colour) +
        path('M-66 -84Q-34 -108 2 -108Q36 -108 68 -84L66 -92Q34 -118 2 -118Q-34 -118 -64 -92Z', trim) +
        circle(2, -128, 8, '#fff') +
        rect(-7, -122, 18, 4, 2, '#fff')
      );
    case 'cook':
      return (
        path(
          'M-40 -92V-112Q-66 -118 -56 -144Q-42 -164 -22 -152Q0 -174 24 -154Q48 -164 58 -142Q64 -118 42 -112V-92Q0 -104 -40 -92Z',
          '#fff',
        ) +
        path('M-40 -92V-106Q0 -118 42 -106V-92Q0 -104 -40 -92Z', '#E3DCD2') +
        line('M-14 -134V-118M14 -136V-118', '#E3DCD2', 4)
      );
    case 'scholar':
      return (
        path('M-46 -88Q0 -108 48 -88V-108H-46Z', dark) +
        path('M-70 -112L2 -140L74 -112L2 -88Z', colour) +
        line('M2 -114L58 -102V-78', trim, 4) +
        circle(58, -74, 6, trim)
      );
    case 'feather':
      return (
        path('M-60 -82Q-30 -102 4 -102Q40 -102 66 -84Q50 -132 12 -136Q-40 -140 -60 -82Z', colour) +
        path('M-60 -82Q-30 -102 4 -102Q40 -102 66 -84L64 -94Q36 -112 4 -112Q-30 -112 -56 -92Z', dark) +
        path('M-36 -112Q-74 -146 -84 -172Q-46 -168 -24 -122Z', trim) +
        line('M-78 -166Q-50 -144 -30 -116', darker(trim, 0.2), 2.6)
      );
    case 'sun':
      return (
        Array.from({ length: 9 }, (_, i) =>
          group(
            `translate(2 -92) rotate(${-80 + i * 20})`,
            path(`M-7 -28L0 ${i % 2 ? -52 : -64}L7 -28Z`, i % 2 ? lighter(colour, 0.25) : colour),
          ),
        ).join('') +
        path('M-51 -76Q2 -112 54 -76L53 -90Q2 -126 -50 -90Z', colour) +
        path('M-51 -76Q2 -112 54 -76L53.5 -81Q2 -117 -50.6 -81Z', dark) +
        circle(2, -104, 9, trim) +
        circle(0, -106, 3, '#fff')
      );
    case 'stars':
      return (
        line('M-50 -82Q2 -112 54 -82', colour, 6) +
        path(star(2, -112, 17), trim) +
        path(star(-30, -104, 10), colour) +
        path(star(34, -104, 10), colour)
      );
    case 'horns':
      return (
        path('M-40 -92Q-74 -96 -76 -138Q-56 -118 -28 -114Z', '#F3E3C0') +
        path('M40 -92Q74 -96 76 -138Q56 -118 30 -114Z', '#F3E3C0') +
        path('M-52 -74C-54 -112 -30 -126 2 -126C34 -126 56 -112 54 -74Q2 -96 -52 -74Z', colour) +
        path('M-52 -74Q2 -96 54 -74L54 -86Q2 -108 -52 -86Z', trim)
      );
    case 'goggles':
      return (
        path('M-53 -88Q0 -108 53 -88L52 -76Q0 -96 -52 -76Z', '#7A4E2C') +
        [-14, 22]
          .map(x => circle(x, -98, 15, colour) + circle(x, -98, 10, '#8FE0F5') + circle(x - 3, -101, 3, '#fff'))
          .join('')
      );
    case 'flower':
      return (
        [0, 72, 144, 216, 288]
          .map(a =>
            circle(-36 + 10 * Math.sin((a * Math.PI) / 180), -98 - 10 * Math.cos((a * Math.PI) / 180), 8.5, colour),
          )
          .join('') + circle(-36, -98, 6.5, trim)
      );
    case 'kerchief':
      return (
        path('M-54 -66C-56 -112 -32 -128 2 -128C36 -128 58 -112 55 -66Q2 -100 -54 -66Z', colour) +
        path('M-48 -66L-84 -56L-74 -74L-88 -88L-50 -82Z', dark) +
        [
          [-24, -104],
          [4, -114],
          [30, -102],
          [-38, -84],
          [42, -82],
        ]
          .map(([x, y]) => circle(x!, y!, 4, trim))
          .join('')
      );
    case 'ice':
      return (
        path(
          'M-44 -88L-50 -112L-36 -102L-28 -130L-14 -108L2 -148L18 -108L32 -130L40 -102L54 -112L48 -88Q2 -108 -44 -88Z',
          colour,
        ) +
        path('M2 -148L18 -108L32 -130L40 -102L54 -112L48 -88Q24 -98 2 -98Z', lighter(colour, 0.45)) +
        circle(2, -108, 6, trim)
      );
    case 'firework':
      return (
        path('M-46 -90Q0 -112 50 -90L46 -104Q0 -126 -42 -104Z', colour) +
        [-60, -30, 0, 30, 60]
          .map((a, i) =>
            group(
              `translate(4 -112) rotate(${a})`,
              line('M0 0V-26', i % 2 ? trim : '#fff', 4),
              circle(0, -34, 6, i % 2 ? colour : trim),
            ),
          )
          .join('')
      );
    case 'beret':
      return (
        path('M-58 -84Q-66 -128 4 -132Q70 -130 62 -92Q20 -112 -58 -84Z', colour) +
        path('M-58 -84Q20 -112 62 -92L58 -84Q16 -102 -52 -78Z', dark) +
        circle(6, -134, 6, dark)
      );
    case 'cap':
      return (
        path('M-52 -76C-54 -114 -30 -128 2 -128C34 -128 54 -114 54 -78Z', colour) +
        path('M-10 -76Q40 -96 88 -72Q60 -62 -10 -66Z', dark) +
        circle(2, -129, 5, trim)
      );
  }
}

/** The head without its features: ears, skull, hair, hat. */
export function personHead(look: PersonHead): string {
  const skin = look.skin ?? peach;
  const shade = darker(skin, 0.1);
  const beardColour = look.hairColour;
  const beards = {
    full: path('M-48 -50Q-50 4 2 14Q54 4 49 -50Q42 -26 26 -24Q6 -34 -16 -24Q-36 -26 -48 -50Z', beardColour),
    moustache: path('M6 -24Q-16 -30 -26 -14Q-10 -10 6 -18Q22 -10 38 -14Q28 -30 6 -24Z', beardColour),
    goatee: path('M-6 -6Q4 -12 16 -6Q14 14 4 18Q-6 12 -6 -6Z', beardColour),
  };
  const covered = look.hat === 'hood';
  return [
    covered ? '' : ellipse(-50, -48, 10, 12, shade) + ellipse(48, -48, 9, 11, shade),
    look.earrings ? circle(-52, -34, 4.6, look.earrings) + circle(49, -34, 4.6, look.earrings) : '',
    path(skull, skin),
    look.beard ? beards[look.beard] : '',
    hairFront(look.hair, look.hairColour),
    look.hat ? hatOn(look.hat, look.hatColour ?? '#4798EA', look.trim ?? '#FFD75E') : '',
  ].join('');
}

/** The same head from behind: nothing but hair and hat. */
export function headFromBehind(look: PersonHead): string {
  const skin = look.skin ?? peach;
  return [
    ellipse(-49, -48, 9, 11, darker(skin, 0.1)) + ellipse(49, -48, 9, 11, darker(skin, 0.1)),
    path(
      'M-52 -52C-58 -104 -30 -124 0 -124C34 -124 58 -102 52 -52Q50 -24 34 -12Q18 -20 0 -12Q-18 -20 -34 -12Q-50 -24 -52 -52Z',
      look.hairColour,
    ),
    look.hat ? hatOn(look.hat, look.hatColour ?? '#4798EA', look.trim ?? '#FFD75E') : '',
  ].join('');
}

/** Round spectacles over the face. */
export const glasses =
  [-7, 33].map(x => circle(x, -50, 13, '#fff', 'fill-opacity=".25" stroke="#5b3519" stroke-width="3.4"')).join('') +
  line('M6 -52Q13 -56 20 -52', '#5b3519', 3.4);
