import { BASE_ATTR } from '../../src/core/Enums';
import type { Picture, PictureTable } from '../picture';
import { type Ability, attributeSign } from '../svg/attributes';
import { mix } from '../svg/colour';
import { circle, ellipse, glow, line, lit, path, rect, star } from '../svg/draw';
import { edgedSign } from '../svg/marks';

const picture = (width: number, height: number, body: string): Picture => ({ width, height, body, sheet: 'more' });
const range = (count: number) => Array.from({ length: count }, (_, i) => i);

/** One storey of the shaft. Storeys join at top and bottom. */
function storey(): Picture {
  const bricks = range(10).flatMap(row =>
    range(8).map(column => {
      const x = Math.max(0, column * 140 - (row % 2) * 70);
      const end = Math.min(1000, (column + 1) * 140 - (row % 2) * 70);
      const tone = mix('#3B3866', '#4D4980', ((row * 7 + column * 13) % 5) / 4);
      return rect(x + 3, row * 60 + 3, end - x - 6, 54, 9, tone);
    }),
  );
  const pillar = (x: number) =>
    rect(x, 0, 96, 600, 0, '#221F42') +
    range(5)
      .map(i => rect(x + 5, i * 120 + 3, 86, 114, 10, '#625C9C') + rect(x + 65, i * 120 + 3, 26, 114, 10, '#524C88'))
      .join('');
  const arch = (inset: number) =>
    `M${400 + inset} ${420 - inset}V230a${100 - inset} ${100 - inset} 0 0 1 ${200 - 2 * inset} 0V${420 - inset}Z`;
  const window =
    path(arch(-6), '#221F42') +
    path(arch(0), '#7A73B5') +
    path(arch(20), '#17305C') +
    glow(500, 260, 76, '#5B8FE0', 0.55) +
    circle(532, 214, 22, '#FFF3C4') +
    circle(542, 207, 19, '#21437A') +
    [
      [456, 226],
      [470, 330],
      [548, 300],
      [520, 368],
    ]
      .map(([x, y]) => path(star(x!, y!, 8), '#FFE58A'))
      .join('') +
    line('M500 152V400M420 282H580', '#221F42', 7) +
    rect(380, 412, 240, 26, 9, '#8C85C7');
  const body = rect(0, 0, 1000, 600, 0, '#2A274D') + bricks.join('') + pillar(96) + pillar(808) + window;
  return { width: 1000, height: 600, body, sheet: 'scenery' };
}

/** The lift on which the fighters stand. */
function platform(): Picture {
  const body =
    path('M70 110H710L600 236H180Z', '#1B1836') +
    path('M84 110H696L594 228H186Z', '#4A4580') +
    line('M250 120L290 226M530 120L490 226', '#1B1836', 6) +
    glow(390, 176, 56, '#7CE3FF', 0.8) +
    path('M390 144L416 176L390 208L364 176Z', '#BDF3FF') +
    path('M44 0H736L780 84V120Q780 132 768 132H12Q0 132 0 120V84Z', '#1B1836') +
    path('M48 5H732L773 84H7Z', '#A8A1D9') +
    line('M190 6L170 83M330 6L323 83M450 6L457 83M590 6L610 83M30 42H750', '#8C85C7', 4) +
    range(6)
      .map(i => rect(7 + i * 128, 88, 124, 38, 7, '#6F68AC') + circle(69 + i * 128, 107, 7, '#FFC93B'))
      .join('');
  return picture(780, 240, body);
}

function chest(open: boolean): Picture {
  const lid = open
    ? path('M24 108L38 14H182L196 108Z', '#5A2E12') +
      path('M33 104L45 22H175L187 104Z', '#8E4B22') +
      range(5)
        .map(
          i =>
            circle(50 + i * 30, 100 - (i % 2) * 12, 21, '#C98A1E') +
            circle(50 + i * 30, 97 - (i % 2) * 12, 19, '#FFD24A'),
        )
        .join('')
    : path('M14 112V88Q14 40 62 40H158Q206 40 206 88V112Z', '#5A2E12') +
      path('M20 106V88Q20 46 62 46H158Q200 46 200 88V106Z', '#D9823F') +
      [44, 154].map(x => rect(x, 48, 22, 58, 4, '#FFD75E')).join('');
  const box =
    lid +
    rect(14, 106, 192, 84, 14, '#5A2E12') +
    rect(20, 112, 180, 72, 9, '#B5652F') +
    [44, 154].map(x => rect(x, 112, 22, 72, 4, '#F2B12E')).join('') +
    rect(88, 96, 44, 50, 12, '#5A2E12') +
    rect(92, 100, 36, 42, 9, '#FFD75E') +
    circle(110, 120, 7, '#5A2E12');
  return picture(220, 200, ellipse(110, 188, 104, 11, '#000000', 'opacity=".25"') + lit(box, 9));
}

/** Pictures of the tower's shaft and screen. */
export const towerPictures: PictureTable = {
  'UIMainWin/UI_Tower/storey': storey,
  'UIMainWin/UI_Tower/platform': platform,
  'UIMainWin/UI_Tower/box_closed': () => chest(false),
  'UIMainWin/UI_Tower/box_open': () => chest(true),
  'UIMainWin/UI_Tower/torch': () =>
    picture(
      72,
      100,
      rect(28, 20, 16, 76, 7, '#8E4B22') +
        path('M2 4H70L54 38H18Z', '#1B1836') +
        path('M10 9H62L51 33H21Z', '#C98A1E') +
        rect(22, 62, 28, 12, 5, '#1B1836'),
    ),
  'UIMainWin/UI_Tower/flame': () =>
    picture(
      64,
      92,
      path('M34 2Q36 24 52 42T54 78Q46 90 32 90T8 76Q0 58 14 38Q18 48 24 44Q20 20 34 2Z', '#FF7A2E') +
        path('M33 40Q48 62 46 74T32 88T19 74T33 40Z', '#FFE27A'),
    ),
  'UIMainWin/UI_Tower/smoke': () =>
    picture(72, 56, circle(22, 34, 20, '#C9C3EE') + circle(42, 24, 22, '#C9C3EE') + circle(54, 38, 16, '#C9C3EE')),
  'UIMainWin/UI_Tower/ic_hero': () => picture(96, 96, edgedSign('person-fencing')),
  'UIMainWin/UI_Tower/ic_rules': () => picture(96, 96, edgedSign('open-book')),
  'UIMainWin/UI_Tower/ic_up': () =>
    picture(
      44,
      48,
      path('M22 2L42 24H31V45H13V24H2Z', '#3FD67F', 'stroke="#0B6B3A" stroke-width="4" stroke-linejoin="round"'),
    ),
};

/** The attributes that name the tower's buffs, with the ability that each raises, or withstands. */
const buffSigns: [attribute: keyof typeof BASE_ATTR, ability: Ability, withstands?: 'withstands'][] = [
  ['atk', 'multAtk'],
  ['baseMaxHp', 'multMaxHp'],
  ['baseDef', 'multDef'],
  ['baseAgi', 'multAgi'],
  ['stunRate', 'stunRate'],
  ['critRate', 'critRate'],
  ['comboRate', 'comboRate'],
  ['avoidRate', 'avoidRate'],
  ['counterRate', 'counterRate'],
  ['vampRate', 'vampRate'],
  ['damAddRate', 'damAddRate'],
  ['critDamAddRate', 'critDamAddRate'],
  ['healAddRate', 'healAddRate'],
  ['partnerAddRate', 'partnerAddRate'],
  ['reStunRate', 'stunRate', 'withstands'],
  ['reCritRate', 'critRate', 'withstands'],
  ['reComboRate', 'comboRate', 'withstands'],
  ['reAvoidRate', 'avoidRate', 'withstands'],
  ['reCounterRate', 'counterRate', 'withstands'],
  ['reVampRate', 'vampRate', 'withstands'],
  ['damReRate', 'damAddRate', 'withstands'],
  ['critDamReRate', 'critDamAddRate', 'withstands'],
  ['healReRate', 'healAddRate', 'withstands'],
  ['partnerReRate', 'partnerAddRate', 'withstands'],
];

for (const [attribute, ability, withstands] of buffSigns) {
  towerPictures[`UIMainWin/UI_Tower/buff_${BASE_ATTR[attribute]}`] = () =>
    picture(84, 84, attributeSign(ability, 76, withstands !== undefined));
}
