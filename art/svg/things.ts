import { glyph } from '../library';
import { darker, lighter } from './colour';
import { circle, ellipse, glow, group, line, path, rect, star } from './draw';

/*
 * Families of things to own, each drawn in a square of 96. `mark` is a glyph that tells one kind from another.
 */

const marked = (mark: string | undefined, x: number, y: number, size: number, colour: string) =>
  mark ? glyph(mark, x - size / 2, y - size / 2, size, colour) : '';

export function coin(colour: string, mark?: string): string {
  const [dark, light] = [darker(colour, 0.26), lighter(colour, 0.4)];
  return [
    circle(48, 52, 37, darker(colour, 0.42)),
    circle(48, 47, 37, dark),
    circle(48, 46, 34, colour),
    `<circle cx="48" cy="46" r="26.5" fill="${darker(colour, 0.12)}" stroke="${light}" stroke-width="3"/>`,
    marked(mark, 48, 46, 36, darker(colour, 0.5)),
    path('M20 36Q26 18 44 15Q32 22 26 38Z', '#fff', 'opacity=".6"'),
  ].join('');
}

export function ticket(colour: string, mark?: string): string {
  const dark = darker(colour, 0.2);
  const shape = 'M10 30Q10 24 16 24H80Q86 24 86 30V40a9 9 0 0 0 0 18V68Q86 74 80 74H16Q10 74 10 68V58a9 9 0 0 0 0 -18Z';
  return group(
    'rotate(-12 48 48)',
    group('translate(0 4)', path(shape, darker(colour, 0.42))),
    path(shape, colour),
    path('M68 24H80Q86 24 86 30V40a9 9 0 0 0 0 18V68Q86 74 80 74H68Z', dark),
    line('M68 29V70', '#fff', 2.6, 'stroke-dasharray="4 5" opacity=".8"'),
    rect(18, 31, 44, 36, 5, lighter(colour, 0.35)),
    marked(mark, 40, 49, 30, darker(colour, 0.42)),
  );
}

export function stone(colour: string, mark?: string): string {
  return [
    path('M22 86Q8 74 12 50Q16 20 44 12Q74 8 84 36Q92 66 74 84Q48 94 22 86Z', darker(colour, 0.4)),
    path('M22 81Q10 70 14 48Q18 20 44 12Q72 9 82 35Q89 62 72 79Q48 88 22 81Z', colour),
    path('M24 34Q32 20 48 18Q34 28 30 42Z', lighter(colour, 0.3)),
    marked(mark, 47, 49, 46, lighter(colour, 0.72)),
  ].join('');
}

export function gem(colour: string): string {
  const [dark, light] = [darker(colour, 0.2), lighter(colour, 0.4)];
  return [
    path('M48 92L8 40L24 14H72L88 40Z', darker(colour, 0.35)),
    path('M48 87L10 38L25 14H71L86 38Z', colour),
    path('M25 14L10 38H32ZM71 14L86 38H64Z', dark),
    path('M25 14H71L64 38H32Z', light),
    path('M32 38H64L48 87Z', lighter(colour, 0.16)),
    path('M64 38H86L48 87Z', dark),
    path('M30 19H46L40 31Z', '#fff', 'opacity=".75"'),
  ].join('');
}

export function crystals(colour: string): string {
  const shard = (x: number, a: number, h: number, w: number) =>
    group(
      `translate(${x} 84) rotate(${a})`,
      path(`M${-w} 0V${-h * 0.68}L0 ${-h}L${w} ${-h * 0.68}V0Z`, colour),
      path(`M0 ${-h}L${w} ${-h * 0.68}V0H0Z`, darker(colour, 0.2)),
      path(`M${-w * 0.6} ${-h * 0.12}V${-h * 0.64}L${-w * 0.1} ${-h * 0.82}Z`, '#fff', 'opacity=".55"'),
    );
  return (
    ellipse(48, 84, 36, 8, darker(colour, 0.45), 'opacity=".5"') +
    shard(30, -24, 46, 10) +
    shard(67, 26, 50, 11) +
    shard(48, 0, 74, 14)
  );
}

export function bottle(colour: string, mark?: string): string {
  return [
    path('M36 20H60V38Q84 46 84 66Q82 90 48 90Q14 90 12 66Q12 46 36 38Z', '#D7EEF7'),
    path('M16 60Q30 54 48 60T80 58Q84 86 48 86Q14 86 16 60Z', colour),
    ellipse(48, 60, 32, 5, lighter(colour, 0.35)),
    rect(32, 8, 32, 15, 5, '#B9793F'),
    rect(32, 17, 32, 7, 3, '#8A5A33'),
    path('M24 50Q28 44 36 42L34 48Q28 52 26 60Z', '#fff', 'opacity=".85"'),
    marked(mark, 48, 72, 24, '#ffffff'),
    circle(34, 70, 3, '#fff', 'opacity=".6"'),
  ].join('');
}

export function book(colour: string, mark?: string): string {
  const dark = darker(colour, 0.25);
  return group(
    'rotate(-7 48 48)',
    rect(16, 12, 66, 78, 8, darker(colour, 0.45)),
    rect(22, 14, 58, 72, 4, '#FFF3D0'),
    line('M28 82H78', '#D9C08C', 3),
    rect(16, 10, 62, 72, 8, colour),
    rect(16, 10, 13, 72, 7, dark),
    `<rect x="34" y="18" width="38" height="56" rx="5" fill="none" stroke="${lighter(colour, 0.45)}" stroke-width="3"/>`,
    marked(mark, 53, 46, 34, lighter(colour, 0.75)),
  );
}

export function scroll(colour: string, mark?: string): string {
  return [
    path('M22 18H74V80H22Z', '#FFF0CF'),
    rect(12, 10, 72, 14, 7, colour),
    rect(12, 74, 72, 14, 7, darker(colour, 0.16)),
    [12, 76].map(x => circle(x + 4, 17, 7, darker(colour, 0.25)) + circle(x + 4, 81, 7, darker(colour, 0.35))).join(''),
    marked(mark, 48, 49, 40, darker(colour, 0.12)),
  ].join('');
}

export function medal(colour: string, mark?: string, ribbon = '#E4553D'): string {
  return [
    path('M28 4H46L56 44H38Z', ribbon) + path('M68 4H50L40 44H58Z', darker(ribbon, 0.2)),
    circle(48, 62, 30, darker(colour, 0.4)),
    circle(48, 59, 30, darker(colour, 0.18)),
    circle(48, 58, 25, colour),
    marked(mark, 48, 58, 32, darker(colour, 0.48)),
    path('M28 52Q33 39 46 36Q36 43 33 54Z', '#fff', 'opacity=".55"'),
  ].join('');
}

export function bag(colour: string, mark?: string): string {
  return [
    path('M30 28Q8 48 12 74Q16 90 48 90Q80 90 84 74Q88 48 66 28Z', colour),
    path('M26 10Q36 16 48 10Q60 16 70 10L64 28H32Z', lighter(colour, 0.12)),
    rect(28, 25, 40, 9, 4.5, '#FFC93B'),
    marked(mark, 46, 62, 36, lighter(colour, 0.72)),
  ].join('');
}

export function chest(colour: string, trim = '#FFC93B', mark = ''): string {
  return [
    rect(10, 44, 76, 44, 7, darker(colour, 0.45)),
    rect(10, 44, 76, 39, 6, colour),
    path('M10 46Q10 16 30 14H66Q86 16 86 46Z', lighter(colour, 0.12)),
    rect(8, 42, 80, 9, 3, trim),
    [22, 66].map(x => rect(x, 14, 8, 69, 2, darker(trim, 0.1))).join(''),
    rect(38, 38, 20, 24, 5, darker(trim, 0.25)),
    rect(40, 38, 16, 20, 4, lighter(trim, 0.3)),
    circle(48, 47, 3.4, '#5A3A22') + rect(46.6, 47, 2.8, 7, 1, '#5A3A22'),
    marked(mark || undefined, 48, 72, 20, trim),
  ].join('');
}

/** As `chest`, with its lid up and full of gold. */
export function openChest(colour: string, trim = '#FFC93B'): string {
  const coins = [22, 35, 61, 74, 48].map(x => {
    const y = 45 - (26 - Math.abs(x - 48)) / 4;
    return circle(x, y, 9, '#E8A21E') + circle(x, y - 1, 7, '#FFE27A');
  });
  return [
    path('M12 46L16 12Q17 6 24 6H72Q79 6 80 12L84 46Z', darker(trim, 0.1)),
    path('M18 46L21 15Q22 11 26 11H70Q74 11 75 15L78 46Z', darker(colour, 0.5)),
    glow(48, 38, 30, '#FFF2B0', 1, 0.3),
    ...coins,
    rect(10, 44, 76, 44, 7, darker(colour, 0.45)),
    rect(10, 44, 76, 39, 6, colour),
    ...[22, 66].map(x => rect(x, 46, 8, 37, 2, darker(trim, 0.1))),
    rect(8, 44, 80, 8, 3, trim),
    rect(40, 44, 16, 16, 4, lighter(trim, 0.3)),
    ...[30, 68].map(x => path(star(x, 10 + x / 4, 6, 2, 4), '#FFFFFF')),
  ].join('');
}

export function gift(colour: string, ribbon: string): string {
  return [
    rect(14, 40, 68, 49, 6, colour),
    rect(9, 28, 78, 18, 6, lighter(colour, 0.16)),
    rect(39, 28, 18, 61, 0, ribbon),
    path('M48 29Q22 30 20 14Q34 2 48 29Q62 2 76 14Q74 30 48 29Z', ribbon),
    path('M48 29Q30 26 27 16Q37 12 48 29Q59 12 69 16Q66 26 48 29Z', darker(ribbon, 0.25)),
    circle(48, 28, 6.5, lighter(ribbon, 0.35)),
  ].join('');
}

export function feather(colour: string, tip: string): string {
  return [
    path('M14 88Q18 40 44 20Q66 4 88 8Q90 34 70 56Q50 74 26 76Z', colour),
    path('M88 8Q90 34 70 56Q60 65 48 70Q66 44 88 8Z', tip),
    path('M30 74L40 60L46 71ZM54 66L58 50L64 60Z', '#fff', 'opacity=".6"'),
    line('M10 92Q34 52 78 16', darker(colour, 0.3), 4.4),
  ].join('');
}

/** A piece broken off something: what it belongs to is shown small on it. */
export function shard(colour: string, mark?: string): string {
  return [
    path('M30 8L66 14L88 44L70 86L34 90L10 58Z', darker(colour, 0.4)),
    path('M31 10L65 15L85 44L68 81L35 85L13 57Z', colour),
    path('M65 15L85 44L68 81L52 50Z', darker(colour, 0.2)),
    path('M31 10L65 15L52 50L13 57Z', lighter(colour, 0.3)),
    marked(mark, 46, 50, 42, lighter(colour, 0.8)),
  ].join('');
}

export function card(colour: string, mark?: string): string {
  return group(
    'rotate(8 48 48)',
    rect(18, 10, 60, 80, 9, darker(colour, 0.42)),
    rect(18, 7, 60, 79, 9, '#FFF6D8'),
    rect(24, 13, 48, 67, 6, colour),
    path('M24 60L72 28V74Q72 80 66 80H30Q24 80 24 74Z', darker(colour, 0.14)),
    mark ? marked(mark, 48, 46, 38, '#ffffff') : path(star(48, 47, 18), '#ffffff'),
  );
}

/** A white cloth that waves from its pole: "I give up". */
export function whiteFlag(): string {
  return [
    line('M24 20Q42 10 57 19T88 19V59Q73 68 57 59T24 60Z', '#8E8AA3', 5),
    path('M24 20Q42 10 57 19T88 19V59Q73 68 57 59T24 60Z', '#FFFFFF'),
    path('M24 52Q42 43 57 51T88 51V59Q73 68 57 59T24 60Z', '#DCDDEA'),
    rect(16, 10, 8, 82, 4, '#7A4E2C'),
    circle(20, 10, 6, '#FFC93B'),
  ].join('');
}
