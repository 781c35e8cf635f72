import { emoji } from '../library';
import type { Picture, PictureTable } from '../picture';
import { circle, ellipse, glow, group, line, path, rect, solid, star } from '../svg/draw';

const ink = '#5A2E12';
const edged = (colour: string, width = 3) => `stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"`;

/** They come with the figures: the first shot must not fly unseen. */
function thing(width: number, height: number, ...parts: string[]): () => Picture {
  return () => ({ width, height, body: parts.join(''), sheet: 'figures' });
}

function sign(name: string, size: number): () => Picture {
  return () => ({ width: size, height: size, body: solid(emoji(name, 2, 2, size - 4), 1.8), sheet: 'figures' });
}

/** A sword of 80 by 250 that points up. */
const sword = (steel: string, hilt: string) =>
  [
    path('M40 4L62 38V176H18V38Z', steel, edged('#3D4F63', 5)),
    path('M40 12L57 40V174H40Z', '#000000', 'opacity=".12"'),
    rect(31, 186, 18, 44, 5, '#8A5530', edged(ink, 4)),
    rect(4, 170, 72, 20, 10, hilt, edged(ink, 4)),
    circle(40, 234, 12, hilt, edged(ink, 4)),
  ].join('');

/** A cracked shield before two crossed swords. */
const defeat = [
  ...[-50, 50].map(angle =>
    group(`translate(140 100) rotate(${angle}) scale(1.15) translate(-40 -125)`, sword('#B9C6D3', '#8FA0B3')),
  ),
  path('M140 18Q178 40 214 38V108Q212 166 140 200Q68 166 66 108V38Q102 40 140 18Z', '#8499AF', edged('#2E3D4F', 7)),
  path('M140 36Q170 52 198 53V108Q196 154 140 182Q84 154 82 108V53Q110 52 140 36Z', '#5F748C'),
  line('M148 24L128 70L156 92L126 126L142 150', '#2E3D4F', 8),
];

/** Projectiles fly to the right. */
export const battlePictures: PictureTable = {
  'BattleWin/bullet_arrow': thing(
    112,
    30,
    line('M12 15H90', '#A8703D', 6),
    path('M2 3H20L32 15L20 27H2L12 15Z', '#7AD6A8', edged('#2C7D5A', 2)),
    path('M82 3L110 15L82 27L88 15Z', '#E8F1F8', edged('#3D4F63', 2)),
  ),
  'BattleWin/bullet_spark': thing(
    96,
    56,
    path('M68 4Q40 2 14 12L34 20L2 28L34 36L14 44Q40 54 68 52A24 24 0 0 0 68 4Z', '#FF6A2B'),
    path('M68 12Q50 12 34 28Q50 44 68 44A16 16 0 0 0 68 12Z', '#FFC23D'),
    circle(70, 28, 9, '#FFF6D8'),
  ),
  'BattleWin/bullet_leaf': thing(
    60,
    60,
    path('M6 54Q0 8 54 6Q58 54 6 54Z', '#6FCF57', edged('#2F8A3C')),
    line('M8 52L42 18M22 38V24M22 38H36', '#D6F7B8', 3),
  ),
  'BattleWin/bullet_rocket': thing(
    100,
    40,
    path(star(16, 20, 16, 7, 6), '#FFD75E'),
    rect(24, 8, 50, 24, 5, '#E4553D', edged(ink)),
    line('M42 10L36 30M58 10L52 30', '#FFF0C3', 5),
    path('M72 3L98 20L72 37Z', '#FAAC3D', edged(ink)),
  ),
  'BattleWin/bullet_ice': thing(
    140,
    58,
    path('M3 29L36 4L137 29L36 54Z', '#9EDCFF', edged('#3F8FCB')),
    path('M8 29L37 8L128 29Z', '#EAFBFF'),
  ),
  'BattleWin/bullet_star': thing(
    64,
    64,
    path(star(32, 33, 29), '#FFD75E', edged('#E58A00')),
    path(star(32, 33, 14), '#FFF6D8'),
  ),
  'BattleWin/bullet_spore': thing(
    56,
    56,
    path(star(28, 28, 26, 19, 9), '#A45FE0', edged('#5E2F94')),
    circle(21, 22, 6, '#E3CCFF'),
    circle(36, 30, 4, '#E3CCFF'),
    circle(25, 38, 3, '#E3CCFF'),
  ),
  'BattleWin/bullet_thorn': thing(
    90,
    44,
    ...['M2 3L62 8L2 14Z', 'M22 15L88 22L22 29Z', 'M2 30L62 36L2 41Z'].map(d =>
      path(d, '#E6F2A8', edged('#5C8A2F', 2)),
    ),
  ),
  'BattleWin/bullet_snowball': thing(
    64,
    64,
    circle(32, 32, 29, '#CFE9FA', edged('#7FB6DC')),
    circle(28, 28, 22, '#FFFFFF'),
    ellipse(40, 40, 6, 4, '#CFE9FA'),
  ),
  'BattleWin/bullet_laser': () =>
    thing(
      130,
      40,
      glow(110, 20, 20, '#6CF2E0'),
      rect(2, 10, 120, 20, 10, '#35D6C8'),
      rect(24, 16, 94, 8, 4, '#FFFFFF'),
    )(),
  'BattleWin/bullet_web': sign('spider-web', 72),
  'BattleWin/bullet_card': sign('joker', 64),

  'BattleWin/rock': sign('rock', 56),
  'BattleWin/wave': sign('water-wave', 160),
  'BattleWin/blade': thing(80, 250, sword('#EEF4FA', '#FAAC3D')),
  'BattleWin/pop_combo': sign('oncoming-fist', 80),
  'BattleWin/pop_counterattack': sign('crossed-swords', 48),
  'BattleWin/pop_dodge': sign('dashing-away', 48),
  'BattleWin/pop_vertigo': sign('dizzy', 48),

  'BattleWin/defeat': thing(280, 208, ...defeat),
  'BattleWin/ribbon_defeat': thing(
    460,
    104,
    path('M4 24H70V98H4L28 61ZM456 24H390V98H456L432 61Z', '#4A5D73', edged('#2E3D4F', 5)),
    rect(48, 4, 364, 86, 14, '#6B819A', edged('#2E3D4F', 5)),
    rect(56, 11, 348, 8, 4, '#93A8BE'),
  ),
};
