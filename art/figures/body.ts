import { darker, lighter } from '../svg/colour';
import { circle, clipped, ellipse, group, line, path, rect, star } from '../svg/draw';

export type Dress =
  | 'tunic'
  | 'armour'
  | 'robe'
  | 'dress'
  | 'coat'
  | 'vest'
  | 'apron'
  | 'fur'
  | 'plates'
  | 'stripes'
  | 'bones'
  | 'machine'
  | 'wrap';

export interface BodyLook {
  dress: Dress;
  colour: string;
  /** Belt, seams and clasps. */
  trim?: string;
  /** Shirt below a coat, belly of a beast. */
  inner?: string;
  /** A star, sun or leaf on the chest. */
  badge?: 'star' | 'sun' | 'leaf' | 'drop' | 'flame';
  shoulders?: string;
}

/*
 * Bodies stand on 0,0 and are 80 high and 84 wide; gowns reach a little below and hide the feet.
 */
const trunk = 'M-41 -50Q-43 -2 -28 0H28Q43 -2 41 -50Q37 -82 0 -82Q-37 -82 -41 -50Z';
const gown = 'M-36 -56Q-50 -10 -56 12Q0 26 56 12Q50 -10 36 -56Q32 -82 0 -82Q-32 -82 -36 -56Z';

const badges = {
  star: (c: string) => path(star(0, -46, 13), c),
  sun: (c: string) => path(star(0, -46, 14, 8, 8), c) + circle(0, -46, 6, '#fff', 'opacity=".7"'),
  leaf: (c: string) =>
    path('M-12 -36Q-12 -58 12 -58Q12 -36 -12 -36Z', c) + line('M-10 -38L6 -52', darker(c, 0.25), 2.4),
  drop: (c: string) => path('M0 -62Q16 -44 0 -34Q-16 -44 0 -62Z', c),
  flame: (c: string) => path('M0 -64Q16 -48 8 -36Q0 -30 -8 -36Q-14 -46 -4 -50Q-2 -56 0 -64Z', c),
};

const belt = (y: number, colour: string, clasp: string, half = 42) =>
  rect(-half, y, half * 2, 12, 4, colour) +
  rect(-9, y - 3, 18, 18, 4, clasp) +
  rect(-4.5, y + 1.5, 9, 9, 2, darker(clasp, 0.3));

const pauldron = (x: number, colour: string) =>
  group(
    `translate(${x} -66)`,
    ellipse(0, 4, 20, 15, darker(colour, 0.22)),
    ellipse(0, 0, 20, 14, colour),
    ellipse(-5, -5, 8, 4, lighter(colour, 0.45)),
  );

export function drawBody(look: BodyLook): string {
  const { dress, colour } = look;
  const trim = look.trim ?? '#FFD75E';
  const inner = look.inner ?? '#FFF6D8';
  const dark = darker(colour, 0.16);
  const light = lighter(colour, 0.22);
  const badge = look.badge ? badges[look.badge](trim) : '';
  const shoulders = look.shoulders ? pauldron(-34, look.shoulders) + pauldron(34, look.shoulders) : '';
  const base = path(trunk, colour);
  const inTrunk = (...parts: string[]) => clipped(path(trunk, '#000'), ...parts);
  switch (dress) {
    case 'tunic':
      return (
        base +
        path('M-16 -80Q0 -64 16 -80L12 -82H-12Z', inner) +
        badge +
        inTrunk(belt(-28, '#6b3a17', trim)) +
        shoulders
      );
    case 'armour':
      return [
        base,
        inTrunk(
          path('M-44 -84V-30Q0 -10 44 -30V-84Z', light),
          line('M-42 -30Q0 -10 42 -30', trim, 5),
          [-30, -10, 10, 30].map(x => rect(x - 8, -16, 16, 18, 3, light)).join(''),
        ),
        badge,
        shoulders || pauldron(-36, light) + pauldron(36, light),
      ].join('');
    case 'robe':
      return [
        path(gown, colour),
        path('M-7 -80L-9 20Q0 21 9 20L7 -80Z', inner),
        path('M-55 5Q0 20 55 5L56 12Q0 26 -56 12Z', trim),
        path('M-39 -38Q0 -26 39 -38L40 -28Q0 -16 -41 -28Z', trim),
        badge && group('translate(0 8)', badge),
        shoulders,
      ].join('');
    case 'dress':
      return [
        path(
          'M-38 -50Q-46 -16 -56 6Q-42 14 -28 6Q-14 15 0 7Q14 15 28 6Q42 14 56 6Q46 -16 38 -50Q34 -82 0 -82Q-34 -82 -38 -50Z',
          colour,
        ),
        path(
          'M-55 0Q-42 9 -28 0Q-14 10 0 2Q14 10 28 0Q42 9 55 0L56 6Q42 14 28 6Q14 15 0 7Q-14 15 -28 6Q-42 14 -56 6Z',
          inner,
        ),
        path('M-39 -40Q0 -30 39 -40L39 -31Q0 -21 -40 -31Z', trim),
        path('M-16 -80Q0 -62 16 -80L12 -82H-12Z', inner),
        badge && group('translate(0 -8) scale(.8)', badge),
        shoulders,
      ].join('');
    case 'coat':
      return [
        path(trunk, inner),
        path('M-12 -82Q-6 -40 -20 0H-28Q-43 -2 -41 -50Q-37 -82 -12 -82Z', colour),
        path('M12 -82Q6 -40 20 0H28Q43 -2 41 -50Q37 -82 12 -82Z', dark),
        path('M-12 -82L-24 -66L-8 -54Z', light),
        path('M12 -82L24 -66L8 -54Z', colour),
        inTrunk(belt(-26, trim, '#FFF0B0')),
        shoulders,
      ].join('');
    case 'vest':
      return [
        path(trunk, inner),
        path('M-14 -80Q-16 -40 -18 0H-28Q-43 -2 -41 -50Q-37 -80 -14 -80Z', colour),
        path('M14 -80Q16 -40 18 0H28Q43 -2 41 -50Q37 -80 14 -80Z', dark),
        inTrunk(belt(-24, trim, '#FFF0B0')),
        badge && group('translate(0 4) scale(.7)', badge),
        shoulders,
      ].join('');
    case 'apron':
      return (
        base +
        path('M-22 -70H22L32 -6Q0 6 -32 -6Z', inner) +
        line('M-20 -70Q-18 -82 -10 -82M20 -70Q18 -82 10 -82', inner, 5) +
        rect(-12, -32, 24, 16, 4, darker(inner, 0.16)) +
        inTrunk(rect(-44, -44, 88, 6, 2, trim)) +
        badge
      );
    case 'fur':
      return base + ellipse(0, -34, 27, 26, inner) + ellipse(-6, -42, 12, 8, '#fff', 'opacity=".25"') + shoulders;
    case 'plates':
      return (
        base +
        ellipse(-2, -36, 31, 34, inner) +
        line('M-2 -70V-2M-31 -48Q-2 -40 27 -48M-31 -24Q-2 -16 27 -24', darker(inner, 0.2), 3.4)
      );
    case 'stripes':
      return base + inTrunk(...[-60, -36, -12].map(y => path(`M-44 ${y}q44 13 88 0v12q-44 13 -88 0Z`, inner)));
    case 'bones':
      return (
        base +
        [-58, -44, -30].map((y, i) => line(`M${-24 + i * 3} ${y}Q0 ${y + 10} ${24 - i * 3} ${y}`, inner, 6)).join('') +
        line('M0 -66V-14', inner, 6)
      );
    case 'machine':
      return (
        base +
        rect(-26, -62, 52, 34, 8, darker(colour, 0.35)) +
        circle(-10, -45, 7, trim) +
        circle(12, -45, 7, inner) +
        [-30, 30].map(x => circle(x, -14, 4, light)).join('') +
        inTrunk(rect(-44, -24, 88, 5, 0, darker(colour, 0.3)))
      );
    case 'wrap':
      return (
        base +
        path('M-41 -54L30 -4H10L-42 -38Z', inner) +
        path('M41 -58L-8 -82H14L41 -70Z', inner) +
        inTrunk(belt(-24, trim, lighter(trim, 0.3))) +
        shoulders
      );
  }
}

/** Gowns hide the feet. */
export const hidesFeet = (dress: Dress) => dress === 'robe';

/** A boot on 0,0 whose toe points right. */
export function boot(colour: string): string {
  return [
    path('M-14 -4Q-16 -25 -1 -25Q10 -25 11 -14Q20 -12 20 -3V-1H-14Z', colour),
    path('M-13 -20Q-2 -27 9 -20L10 -14Q-2 -20 -14 -13Z', lighter(colour, 0.25)),
    rect(-16, -5, 38, 7, 3.5, darker(colour, 0.45)),
  ].join('');
}

/** A mitten seen from the side: thumb above. */
export function hand(colour: string): string {
  const dark = darker(colour, 0.13);
  return circle(0, 0, 14, dark) + circle(-1, -1.6, 12.6, colour) + ellipse(6, -10, 5.5, 4.5, colour);
}

export const shadow = ellipse(0, 0, 62, 11, '#003c28', 'opacity=".25"');

/** A cape that hangs from the shoulders at 0,0. */
export function cape(colour: string): string {
  return (
    path('M-24 -4Q-50 30 -54 62Q-38 72 -20 64Q6 70 28 60Q22 20 22 -4Z', colour) +
    path('M-24 -4Q-50 30 -54 62Q-46 67 -38 67Q-30 30 -8 -4Z', darker(colour, 0.2))
  );
}

export type Tail = 'fox' | 'cat' | 'lizard' | 'bushy' | 'short' | 'devil' | 'feathers' | 'horse' | 'sting' | 'shell';

/** A tail whose root is at 0,0; it swings to the left. */
export function tail(kind: Tail, colour: string, tip = '#fff'): string {
  switch (kind) {
    case 'fox':
      return (
        path('M4 6Q-30 22 -56 -4Q-68 -34 -50 -50Q-46 -20 -24 -16Q-8 -14 6 -10Z', colour) +
        path('M-60 -22Q-64 -38 -50 -50Q-47 -30 -38 -22Q-50 -14 -60 -22Z', tip)
      );
    case 'bushy':
      return (
        path('M4 6Q-26 18 -46 0Q-66 -30 -40 -56Q-14 -62 -18 -40Q-34 -40 -28 -22Q-16 -8 6 -10Z', colour) +
        path('M-40 -56Q-14 -62 -18 -40Q-26 -40 -28 -34Q-40 -40 -40 -56Z', tip)
      );
    case 'cat':
      return line('M0 0Q-30 8 -40 -14Q-46 -34 -34 -44', colour, 11) + circle(-34, -44, 5.5, tip);
    case 'lizard':
      return (
        path('M6 -14Q-22 -8 -40 4Q-58 14 -72 6Q-56 28 -28 20Q-4 14 6 10Z', colour) +
        [-16, -30, -44].map((x, i) => path(`M${x} ${-8 + i * 7}l-9 -9l-3 14Z`, tip)).join('')
      );
    case 'short':
      return circle(-6, -2, 13, colour) + circle(-9, -5, 6, tip, 'opacity=".6"');
    case 'devil':
      return line('M0 0Q-34 10 -44 -18Q-48 -34 -38 -46', colour, 6) + path('M-38 -64L-24 -44L-38 -46L-54 -42Z', colour);
    case 'feathers':
      return [-34, -8, 18]
        .map((a, i) => group(`rotate(${a})`, path('M6 0Q-20 -16 -62 -4Q-70 0 -62 4Q-20 16 6 0Z', i % 2 ? tip : colour)))
        .join('');
    case 'sting':
      return path('M-22 -9L-54 5L-20 9Z', tip) + path('M8 -18Q-20 -20 -32 0Q-20 16 8 12Z', colour);
    // On the back rather than below it: it looks out behind the shoulder.
    case 'shell':
      return (
        ellipse(0, -24, 64, 50, tip) +
        ellipse(0, -26, 55, 42, colour) +
        line('M-54 -30L-34 -32L-24 -60M-34 -32L-28 -4L-40 6M-28 -4H10M-24 -60H10', darker(colour, 0.28), 5) +
        ellipse(-40, -46, 9, 6, '#fff', 'opacity=".35" transform="rotate(-40 -40 -46)"')
      );
    case 'horse':
      return (
        path('M2 -10Q-34 -14 -44 16Q-46 38 -34 46Q-34 24 -20 14Q-2 10 6 6Z', colour) +
        path('M-20 -6Q-40 8 -34 46Q-30 20 -12 8Z', tip, 'opacity=".6"')
      );
  }
}

export type Wings = 'bat' | 'bird' | 'bee' | 'angel';

/** A wing whose root is at 0,0; it spreads up and to the left. */
export function wing(kind: Wings, colour: string): string {
  const dark = darker(colour, 0.18);
  switch (kind) {
    case 'bat':
      return (
        path('M6 4Q-8 -52 -74 -56Q-62 -40 -64 -22Q-50 -30 -42 -12Q-30 -22 -20 -2Q-8 -8 6 4Z', colour) +
        line('M4 0Q-16 -36 -70 -54M0 2Q-24 -20 -62 -24M0 2Q-20 -8 -42 -12', dark, 3.4)
      );
    case 'bird':
      return (
        path('M6 6Q-4 -40 -70 -60Q-66 -46 -72 -38Q-60 -34 -62 -22Q-50 -20 -48 -8Q-34 -6 -28 4Q-10 12 6 6Z', colour) +
        path('M4 4Q-14 -20 -52 -34Q-40 -10 4 4Z', lighter(colour, 0.3))
      );
    case 'bee':
      return (
        ellipse(-26, -24, 15, 32, colour, 'transform="rotate(-52 -26 -24)" opacity=".85"') +
        ellipse(-28, -2, 11, 24, colour, 'transform="rotate(-78 -28 -2)" opacity=".65"')
      );
    case 'angel':
      return (
        path('M6 4Q4 -44 -50 -62Q-46 -50 -58 -44Q-46 -40 -52 -28Q-40 -26 -42 -14Q-30 -12 -26 0Q-10 10 6 4Z', colour) +
        line('M-8 -8Q-18 -30 -40 -40M-10 0Q-22 -14 -36 -20', dark, 2.8)
      );
  }
}
