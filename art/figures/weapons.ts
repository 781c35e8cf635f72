import { darker, lighter } from '../svg/colour';
import { circle, ellipse, group, line, path, rect, star } from '../svg/draw';

const wood = '#8A5A33';
const steel = '#D5DEE8';

/** Weapons stand upright: the hand holds them at 0,0, the working end points up. */
export const weapons = {
  sword: (c = steel, trim = '#FFC93B') =>
    rect(-4, -8, 8, 26, 3, wood) +
    circle(0, 20, 6, trim) +
    path('M-9 -14L-8 -78L0 -96L8 -78L9 -14Z', c) +
    path('M0 -14V-96L8 -78L9 -14Z', darker(c, 0.2)) +
    rect(-20, -18, 40, 9, 4.5, trim) +
    circle(0, -13.5, 4.6, '#E4553D'),
  starSword: (c = '#BFE6FF', trim = '#FFD75E') =>
    rect(-4, -8, 8, 26, 3, '#3F5FA8') +
    circle(0, 20, 6, trim) +
    path('M-10 -14L-9 -84L0 -104L9 -84L10 -14Z', c) +
    path('M0 -14V-104L9 -84L10 -14Z', darker(c, 0.18)) +
    path(star(0, -14, 17), trim) +
    path(star(0, -14, 8), '#fff') +
    path(star(0, -62, 5), '#fff'),
  sunSword: (c = '#FFE58A', trim = '#F08A1D') =>
    rect(-4.5, -8, 9, 30, 3, '#8E2B2B') +
    circle(0, 24, 7, trim) +
    path('M-12 -14L-14 -82L0 -112L14 -82L12 -14Z', c) +
    path('M0 -14V-112L14 -82L12 -14Z', '#F6B93B') +
    path(star(0, -16, 24, 14, 10), trim) +
    circle(0, -16, 9, '#FFF6C8'),
  dagger: (c = steel, trim = '#7A5BC9') =>
    rect(-3.6, -6, 7.2, 20, 3, '#3B3F63') +
    path('M-7 -10Q-10 -40 2 -62Q10 -40 7 -10Z', c) +
    path('M1 -10L2 -62Q10 -40 7 -10Z', darker(c, 0.22)) +
    rect(-13, -13, 26, 7, 3.5, trim),
  hammer: (c = '#9AA7BD', trim = '#FFC93B') =>
    rect(-5, -66, 10, 90, 4, wood) +
    rect(-34, -100, 68, 42, 9, c) +
    rect(4, -100, 30, 42, 9, darker(c, 0.16)) +
    rect(-34, -100, 12, 42, 5, trim) +
    rect(22, -100, 12, 42, 5, darker(trim, 0.12)) +
    rect(-5, 18, 10, 8, 4, trim),
  axe: (c = steel, trim = '#E4553D') =>
    rect(-4.5, -84, 9, 108, 4, wood) +
    path('M2 -88Q30 -98 40 -78Q44 -56 34 -38Q18 -50 2 -48Z', c) +
    path('M28 -93Q38 -88 40 -78Q44 -56 34 -38L27 -43Q36 -66 28 -93Z', '#fff') +
    rect(-8, -88, 14, 42, 4, trim),
  spear: (c = '#9FE3F2', trim = '#3E8FD0') =>
    rect(-4, -90, 8, 130, 4, '#5E7FB8') +
    path('M-4 -92V-124L0 -136L4 -124V-92Z', c) +
    path(
      'M-22 -92Q-24 -112 -18 -124L-12 -106Q-12 -98 -4 -94V-86Q-18 -86 -22 -92ZM22 -92Q24 -112 18 -124L12 -106Q12 -98 4 -94V-86Q18 -86 22 -92Z',
      c,
    ) +
    rect(-9, -94, 18, 9, 4, trim) +
    circle(0, 40, 5, trim),
  staff: (c = '#FF7A4D', trim = '#FFC93B') =>
    rect(-4, -74, 8, 112, 4, wood) +
    path('M-4 -70Q-26 -82 -18 -104Q-14 -90 -4 -86ZM4 -70Q26 -82 18 -104Q14 -90 4 -86Z', trim) +
    circle(0, -98, 14, c) +
    circle(-4, -103, 4.5, '#fff', 'opacity=".8"'),
  leafStaff: (c = '#6CCB6A', trim = '#FFD75E') =>
    path('M-4 38Q-7 -20 -3 -70Q0 -96 22 -94Q28 -86 20 -80Q6 -84 5 -64Q2 -20 4 38Z', wood) +
    path('M18 -92Q12 -116 34 -122Q42 -100 18 -92Z', c) +
    path('M4 -70Q-24 -70 -26 -94Q0 -98 4 -70Z', c) +
    path('M6 -50Q26 -50 28 -66Q8 -70 6 -50Z', darker(c, 0.14)) +
    circle(21, -86, 5.5, trim),
  iceStaff: (c = '#BDEBFF', trim = '#6FA8E8') =>
    rect(-4, -74, 8, 112, 4, '#7C8FC4') +
    path('M0 -134L14 -104L0 -72L-14 -104Z', c) +
    path('M0 -134L14 -104L0 -72Z', trim) +
    path('M-16 -76L-28 -98L-10 -90ZM16 -76L28 -98L10 -90Z', c) +
    rect(-9, -78, 18, 8, 4, '#fff'),
  starStaff: (c = '#FFD75E', trim = '#B79BFF') =>
    rect(-4, -78, 8, 116, 4, '#6B57C9') +
    `<circle cx="0" cy="-104" r="24" fill="none" stroke="${trim}" stroke-width="6"/>` +
    path(star(0, -104, 18), c) +
    circle(0, -130, 5, '#fff') +
    rect(-8, -82, 16, 7, 3.5, c),
  rocketGun: (c = '#E4553D', trim = '#FFD75E') =>
    group(
      'rotate(0)',
      rect(-5, -4, 10, 24, 4, wood),
      rect(-13, -78, 26, 76, 8, c),
      rect(2, -78, 11, 76, 5, darker(c, 0.18)),
      rect(-16, -82, 32, 12, 5, trim),
      rect(-15, -26, 30, 9, 4, trim),
      path(star(-2, -50, 8), trim),
    ),
  bow: (c = '#B87333', trim = '#FFF6D8') =>
    line('M-10 -62Q34 -36 30 0Q34 36 -10 62', darker(c, 0.2), 10) +
    line('M-10 -62Q34 -36 30 0Q34 36 -10 62', c, 6) +
    line('M-10 -62V62', trim, 2.4) +
    rect(24, -11, 11, 22, 5, '#E4553D') +
    circle(-10, -62, 4.5, '#FFC93B') +
    circle(-10, 62, 4.5, '#FFC93B'),
  glove: (c = '#E4553D', trim = '#FFD75E') =>
    circle(2, -3, 23, darker(c, 0.2)) +
    circle(0, -5, 21, c) +
    ellipse(-10, -18, 9, 8, c) +
    ellipse(-6, -12, 8, 5, lighter(c, 0.35)) +
    path('M-20 8Q0 20 20 8L18 19Q0 28 -18 19Z', trim),
  club: (c = '#9A6B3F', trim = '#E9E2D2') =>
    path('M-5 22Q-8 -40 -17 -74Q-14 -98 0 -98Q16 -98 18 -74Q8 -40 5 22Z', c) +
    path('M2 22Q8 -40 4 -98Q16 -96 18 -74Q8 -40 5 22Z', darker(c, 0.18)) +
    [
      [-14, -72, -60],
      [16, -66, 60],
      [-10, -50, -70],
      [11, -44, 70],
      [0, -92, 0],
    ]
      .map(([x, y, a]) => group(`translate(${x} ${y}) rotate(${a})`, path('M-5 2L0 -13L5 2Z', trim)))
      .join(''),
  pick: (c = '#9AA7BD') =>
    rect(-4.5, -80, 9, 104, 4, wood) +
    path('M-40 -66Q-20 -94 0 -92Q22 -92 42 -64Q18 -78 0 -76Q-18 -76 -40 -66Z', c) +
    rect(-8, -94, 16, 20, 4, darker(c, 0.3)),
  ladle: (c = '#B8C2CF') =>
    rect(-3.6, -64, 7.2, 86, 3.6, c) +
    path('M-20 -84Q-20 -60 0 -60Q20 -60 20 -84Z', c) +
    path('M2 -60Q20 -62 20 -84H8Z', darker(c, 0.2)) +
    ellipse(0, -84, 20, 6, darker(c, 0.35)),
  abacus: (c = '#B87333') =>
    rect(-24, -66, 48, 66, 6, c) +
    rect(-18, -60, 36, 54, 3, '#F7E3B5') +
    [-50, -34, -18]
      .map(
        (y, i) =>
          line(`M-18 ${y}H18`, darker(c, 0.3), 2) +
          [-10, -2, 10].map(x => circle(x + i * 1.5, y, 4, ['#E4553D', '#3E9E6B', '#4798EA'][i]!)).join(''),
      )
      .join('') +
    rect(-3.6, 0, 7.2, 16, 3, c),
  needle: (c = steel) =>
    path('M-3 20L-3.6 -70Q0 -88 3.6 -70L3 20Z', c) +
    `<ellipse cx="0" cy="-68" rx="1.4" ry="7" fill="#43261B"/>` +
    line('M0 -72Q26 -84 22 -52Q14 -30 28 -16', '#E4553D', 3.4),
  basket: (c = '#C98B4E') =>
    path('M-26 0Q0 -44 26 0', 'none', `stroke="${darker(c, 0.25)}" stroke-width="5"`) +
    path('M-30 -4H30L24 30Q0 38 -24 30Z', c) +
    line('M-26 8H26M-24 20H24', darker(c, 0.2), 3) +
    [-16, 0, 16].map((x, i) => circle(x, -8, 9, ['#6CCB6A', '#FF9DB4', '#6CCB6A'][i]!)).join(''),
  book: (c = '#4E6FC4', trim = '#FFD75E') =>
    rect(-24, -46, 48, 60, 5, darker(c, 0.25)) +
    rect(-20, -43, 42, 54, 3, '#FFF6D8') +
    rect(-24, -46, 40, 57, 5, c) +
    path(star(-4, -18, 10), trim) +
    rect(-24, -46, 7, 57, 3, darker(c, 0.2)),
  lute: (c = '#D98B3E') =>
    rect(-4, -84, 8, 56, 3, '#7A4E2C') +
    path('M0 -40Q26 -34 24 0Q20 26 0 26Q-20 26 -24 0Q-26 -34 0 -40Z', c) +
    circle(0, -6, 9, '#5b3519') +
    line('M-2 -80V16M2 -80V16', '#FFF6D8', 1.4) +
    rect(-8, -92, 16, 14, 4, '#5b3519'),
  wheel: (c = '#A8703D') =>
    circle(0, -34, 28, 'none', `stroke="${c}" stroke-width="8"`) +
    [0, 45, 90, 135]
      .map(a => group(`translate(0 -34) rotate(${a})`, rect(-3, -40, 6, 80, 3, darker(c, 0.12))))
      .join('') +
    circle(0, -34, 8, '#FFC93B'),
  wand: (c = '#3B3F63', trim = '#FFD75E') =>
    rect(-3.4, -50, 6.8, 64, 3, c) + rect(-3.4, -50, 6.8, 12, 3, '#fff') + path(star(0, -58, 15), trim),
  card: (c = '#E4553D') =>
    group('rotate(-14)', rect(-16, -46, 32, 46, 5, '#fff'), path('M0 -34L9 -23L0 -12L-9 -23Z', c)) +
    group(
      'rotate(14)',
      rect(-10, -48, 32, 46, 5, '#fff', 'stroke="#cfc3a8" stroke-width="1.5"'),
      path('M6 -22q-12 -10 -5 -15q5 -1 5 4q0 -5 5 -4q7 5 -5 15Z', '#43261B'),
    ),
  lantern: (c = '#FFB84D') =>
    line('M0 0V-14', '#5b3519', 4) +
    rect(-16, -54, 32, 40, 9, c) +
    rect(-16, -54, 32, 8, 4, '#5b3519') +
    rect(-16, -22, 32, 8, 4, '#5b3519') +
    path('M0 -46Q11 -34 0 -25Q-11 -34 0 -46Z', '#FFF6C8'),
  shield: (c = '#4798EA', trim = '#FFD75E') =>
    path('M-28 -34Q0 -46 28 -34Q32 14 0 36Q-32 14 -28 -34Z', darker(trim, 0.1)) +
    path('M-22 -29Q0 -38 22 -29Q25 10 0 28Q-25 10 -22 -29Z', c) +
    path('M0 -36Q12 -34 22 -29Q25 10 0 28Z', darker(c, 0.16)) +
    path(star(0, -6, 12), trim),
} as const;

export type Weapon = keyof typeof weapons;
