/*
 * Draws pieces of equipment as strings of SVG elements. A drawing in `gear` gets a material and a
 * tier as separate arguments, so the caller keeps the two in step. Colours come from the material
 * or are fixed, while the tier switches shapes and jewels on at thresholds from 1 to 5; the legs
 * ignore it. From tier 6 up, the weapon's width is all that still changes. The strings are joined
 * in painting order, later shapes covering earlier ones, so most pieces put a dark outline first,
 * then the surface, the trim and the jewel.
 */
import { darker, lighter } from './colour';
import { circle, ellipse, group, line, path, rect, star } from './draw';

/** What a piece of equipment is made of. */
export interface Material {
  /**
   * Fills the large surfaces of most pieces. Outlines, shaded halves and highlights are computed
   * from it, so a new value here moves them along and needs no second colour beside it.
   */
  main: string;
  /**
   * Colours bands and borders, but also the whole cloth of the back piece and the belt. The
   * setting around a jewel is a darker form of it, so it must contrast with `jewel` as well as
   * with `main`.
   */
  trim: string;
  /**
   * Besides the round stones, this fills the buckle of the legs, the stone of the ring and the
   * star that the back piece gains above tier 5.
   */
  jewel: string;
}

/** From the plainest to the rarest, one for each colour tier of quality. */
export const materials: Material[] = [
  { main: '#D9B98F', trim: '#8A5A33', jewel: '#F7E9CF' },
  { main: '#CDD6DC', trim: '#2F7F46', jewel: '#9CF0A8' },
  { main: '#DCE7F3', trim: '#2B5BA8', jewel: '#8FE0FF' },
  { main: '#EEE6FA', trim: '#6A34A6', jewel: '#FF9DF0' },
  { main: '#FFF1CF', trim: '#B04E14', jewel: '#FF6F5E' },
  { main: '#FFE2C4', trim: '#9C2323', jewel: '#FFD24A' },
  { main: '#FFF9DC', trim: '#A8590E', jewel: '#FF5E6F' },
  { main: '#F2FFFE', trim: '#14767E', jewel: '#FFD24A' },
  { main: '#FFF0FF', trim: '#7E2488', jewel: '#7FF0FF' },
  { main: '#FFF1F4', trim: '#B02A5C', jewel: '#FFE36B' },
  { main: '#FFFFF0', trim: '#7E6F0A', jewel: '#5FB5FF' },
  { main: '#FBFFEE', trim: '#3F7A14', jewel: '#FF7FD0' },
];

/**
 * Returns bare elements without an enclosing svg element. The square of 96 is a guide and not a
 * limit: the outer band of the ring ends at y 99.5, which is 62 + 30 plus half its stroke of 15,
 * so a tight clip would cut it.
 */
type Draw = (m: Material, tier: number) => string;

/**
 * Covers the right half of the weapon and the shield, which makes the light seem to come from the
 * left.
 */
const shade = (m: Material) => darker(m.main, 0.2);
/**
 * Used for highlight strokes on the left of a shape, opposite the side that `shade` darkens.
 */
const shine = (m: Material) => lighter(m.main, 0.45);
/**
 * Three circles from the back to the front: setting, stone, glint. The setting is 2.6 wide
 * whatever the radius, while the glint scales with it. With r = 6 the setting has radius 8.6, and
 * the glint has radius 1.92 and sits 1.8 up and left, so it stays inside the stone.
 */
const jewel = (x: number, y: number, r: number, m: Material) =>
  circle(x, y, r + 2.6, darker(m.trim, 0.2)) +
  circle(x, y, r, m.jewel) +
  circle(x - r * 0.3, y - r * 0.3, r * 0.32, '#fff');

/** The twelve kinds of equipment in the order of their slots, each in a square of 96. */
export const gear: Draw[] = [
  // Main weapon.
  (m, tier) => {
    // Half the width of the blade. It runs through 8, 9.4, 10.8 and 12.2 and then starts again, so
    // it does not grow with the tier throughout. Tier 6 gives 10.8, and its blade also flares by 3
    // near the tip. The blade is drawn upright, with its tip at y -8 outside the square; turning
    // it by 42 degrees around the middle brings the tip to about 85, 6.
    const w = 8 + (tier % 4) * 1.4;
    return group(
      'rotate(42 48 48)',
      path(
        `M${48 - w} 64L${48 - w - (tier > 5 ? 3 : 0)} 18L48 -8L${48 + w + (tier > 5 ? 3 : 0)} 18L${48 + w} 64Z`,
        m.main,
      ),
      path(`M48 64V-8L${48 + w + (tier > 5 ? 3 : 0)} 18L${48 + w} 64Z`, shade(m)),
      line('M44 56V14', shine(m), 3.4),
      rect(43, 70, 10, 24, 4, '#7A4E2C'),
      path('M24 62Q48 54 72 62L70 73Q48 66 26 73Z', m.trim),
      circle(48, 97, 7, m.trim),
      tier > 2 ? jewel(48, 66, 5, m) : '',
    );
  },
  // Shield.
  (m, tier) =>
    path('M12 18Q48 2 84 18Q88 66 48 92Q8 66 12 18Z', darker(m.trim, 0.15)) +
    path('M19 23Q48 10 77 23Q80 62 48 84Q16 62 19 23Z', m.main) +
    path('M48 14Q64 15 77 23Q80 62 48 84Z', shade(m)) +
    (tier > 3 ? path(star(48, 46, 20), m.trim) : rect(43, 18, 10, 60, 2, m.trim) + rect(22, 38, 52, 10, 2, m.trim)) +
    jewel(48, 46, 7, m),
  // Body.
  (m, tier) =>
    path('M22 14L36 8Q48 20 60 8L74 14L90 34L76 46L74 88Q48 96 22 88L20 46L6 34Z', darker(m.main, 0.42)) +
    path('M24 15L36 10Q48 24 60 10L72 15L86 33L73 43L72 84Q48 92 24 84L23 43L10 33Z', m.main) +
    path('M23 62Q48 72 73 62V72Q48 82 23 72Z', m.trim) +
    line('M30 36Q38 44 46 38M66 36Q58 44 50 38', darker(m.main, 0.3), 3.4) +
    (tier > 1 ? jewel(48, 48, 6, m) : ''),
  // Head.
  (m, tier) =>
    (tier > 4 ? path('M14 40Q-4 28 4 6Q20 12 28 26ZM82 40Q100 28 92 6Q76 12 68 26Z', m.trim) : '') +
    // The dark inside, without which the cheek guards look like trouser legs.
    path('M26 48H70V78Q48 92 26 78Z', '#4A3428') +
    path('M12 60Q8 12 48 10Q88 12 84 60L78 84H62L58 60H38L34 84H18Z', darker(m.main, 0.42)) +
    path('M16 58Q13 15 48 13Q83 15 80 58L75 80H65L61 56H35L31 80H21Z', m.main) +
    rect(23, 47, 50, 12, 6, '#4A3428') +
    path('M42 12H54L52 68H44Z', m.trim) +
    line('M24 40Q26 26 36 21', shine(m), 5) +
    (tier > 2 ? jewel(48, 34, 6, m) : ''),
  // Shoulders.
  (m, tier) =>
    ['', 'translate(96 0) scale(-1 1)']
      .map(side =>
        group(
          side,
          path('M4 58Q4 20 40 20Q48 40 40 62Q22 78 4 58Z', darker(m.main, 0.42)),
          path('M8 55Q8 24 38 24Q44 40 37 58Q22 71 8 55Z', m.main),
          path('M12 62Q24 72 38 60L36 74Q22 84 12 74Z', m.trim),
          tier > 4 ? path('M14 30L6 10L26 22Z', m.trim) : '',
          line('M15 46Q17 34 27 30', shine(m), 4),
        ),
      )
      .join('') + jewel(48, 40, 6, m),
  // Back.
  (m, tier) =>
    path('M28 14H68Q78 46 90 84Q76 94 62 86Q48 96 34 86Q20 94 6 84Q18 46 28 14Z', darker(m.trim, 0.3)) +
    path('M30 16H66Q74 46 86 80Q74 88 62 80Q48 90 34 80Q22 88 10 80Q22 46 30 16Z', m.trim) +
    path('M40 16L34 80Q22 88 10 80Q22 46 30 16ZM56 16L62 80Q68 84 74 84Q66 46 60 16Z', darker(m.trim, 0.14)) +
    path('M24 8H72L66 24H30Z', m.main) +
    jewel(48, 16, 5.6, m) +
    (tier > 5 ? path(star(48, 54, 14), m.jewel) : ''),
  // Hands.
  (m, tier) =>
    path(
      'M26 88V52Q14 46 16 34Q22 28 32 38V20Q34 10 42 14Q46 4 54 10Q62 4 66 14Q76 10 78 22V54Q78 64 72 70V88Z',
      darker(m.main, 0.42),
    ) +
    path(
      'M30 84V50Q18 44 20 36Q26 34 36 46V22Q38 14 43 18V38H46V14Q52 8 56 14V38H59V16Q64 12 67 18V40H70V24Q75 20 75 26V54Q75 62 69 68V84Z',
      m.main,
    ) +
    rect(26, 72, 48, 14, 4, m.trim) +
    (tier > 1 ? jewel(50, 58, 6, m) : ''),
  // Waist.
  (m, tier) =>
    path('M4 36Q48 58 92 36V62Q48 84 4 62Z', darker(m.trim, 0.4)) +
    path('M6 38Q48 60 90 38V58Q48 80 6 58Z', m.trim) +
    path('M8 44Q48 66 88 44', 'none', `stroke="${lighter(m.trim, 0.35)}" stroke-width="3" stroke-dasharray="5 6"`) +
    rect(30, 38, 36, 40, 8, darker(m.main, 0.4)) +
    rect(32, 38, 32, 36, 7, m.main) +
    rect(39, 45, 18, 22, 4, darker(m.trim, 0.2)) +
    (tier > 2 ? jewel(48, 56, 6, m) : rect(46, 45, 4, 16, 2, m.main)),
  // Legs.
  m =>
    path('M22 8H74L82 88H54L48 44L42 88H14Z', darker(m.main, 0.42)) +
    path('M25 11H71L78 84H57L49 34H47L39 84H18Z', m.main) +
    path('M24 11H72L73 23H23Z', m.trim) +
    rect(42, 9, 12, 16, 3, m.jewel) +
    path('M19 64H41L39 78H18ZM55 64H77L78 78H57Z', m.trim),
  // Feet.
  (m, tier) =>
    group(
      '',
      path('M50 10H78L76 58Q92 62 92 78V84H46Z', darker(m.main, 0.3)),
      path('M14 14H46L44 60Q64 66 66 82V88H8V80Z', darker(m.main, 0.42)),
      path('M17 17H43L41 62Q60 68 62 80H12Z', m.main),
      path('M14 14H46L45 28H15Z', m.trim),
      rect(8, 80, 60, 9, 4, darker(m.trim, 0.35)),
      tier > 4 ? path('M12 34Q-6 30 -2 14Q8 18 14 22Z', m.trim) : '',
      line('M18 44H40', m.trim, 5),
    ),
  // Neck.
  (m, tier) =>
    `<path d="M14 10Q12 58 48 62Q84 58 82 10" fill="none" stroke="${darker(m.trim, 0.3)}" stroke-width="9" stroke-linecap="round"/><path d="M14 10Q12 58 48 62Q84 58 82 10" fill="none" stroke="${m.main}" stroke-width="5" stroke-dasharray="7 5"/>` +
    path(
      tier > 3 ? star(48, 70, 25) : 'M48 46L68 66L48 94L28 66Z',
      darker(m.trim, 0.2),
      `stroke="${darker(m.trim, 0.2)}" stroke-width="5" stroke-linejoin="round"`,
    ) +
    path(tier > 3 ? star(48, 70, 20) : 'M48 52L63 66L48 87L33 66Z', m.main) +
    jewel(48, 69, 8, m),
  // Ring.
  (m, tier) =>
    circle(48, 62, 30, 'none', `stroke="${darker(m.main, 0.45)}" stroke-width="15"`) +
    circle(48, 61, 30, 'none', `stroke="${m.main}" stroke-width="10"`) +
    `<path d="M24 44A30 30 0 0 0 22 74" fill="none" stroke="${shine(m)}" stroke-width="4" stroke-linecap="round"/>` +
    path(
      'M30 32L48 12L66 32L48 46Z',
      darker(m.trim, 0.2),
      `stroke="${darker(m.trim, 0.2)}" stroke-width="5" stroke-linejoin="round"`,
    ) +
    path('M32 31L48 14L64 31L48 43Z', m.jewel) +
    path('M48 14L64 31L48 43Z', darker(m.jewel, 0.16)) +
    path('M36 30L47 18L44 30Z', '#fff', 'opacity=".7"') +
    (tier > 5 ? ellipse(24, 40, 5, 5, m.jewel) + ellipse(72, 40, 5, 5, m.jewel) : ''),
];
