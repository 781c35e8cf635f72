import type { Picture, PictureTable } from '../picture';
import { darker, lighter } from '../svg/colour';
import { circle, ellipse, glow, group, line, path, rect, star } from '../svg/draw';
import { chest } from '../svg/things';
import { bodyPicture } from './people';

const table: PictureTable = {};
const folder = 'UIMainWin/UI_Season';

const picture = (width: number, height: number, ...body: string[]): Picture => ({
  width,
  height,
  body: body.join(''),
  sheet: 'more',
});

/** The frames of supplies, by their price band. */
const bands = { green: '#48B133', blue: '#3881EF', purple: '#A838EF', orange: '#EF7D38' };
for (const [name, colour] of Object.entries(bands)) {
  table[`${folder}/s_bg_frame_r22_${name}`] = () =>
    picture(
      200,
      116,
      rect(0, 0, 200, 116, 22, darker(colour, 0.2)),
      rect(4, 4, 192, 108, 18, lighter(colour, 0.8)),
      path('M4 74H196V94Q196 112 178 112H22Q4 112 4 94Z', colour),
    );
}

const WOOD = '#7A4FC4';
const TRIM = '#FFC93B';
const large = (...drawing: string[]) => picture(260, 260, group('translate(10 14) scale(2.5)', ...drawing));

table[`${folder}/treasury_closed`] = () => large(chest(WOOD, TRIM));
table[`${folder}/treasury_open`] = () =>
  large(
    path('M12 46L16 12Q17 6 24 6H72Q79 6 80 12L84 46Z', darker(TRIM, 0.1)),
    path('M18 46L21 15Q22 11 26 11H70Q74 11 75 15L78 46Z', darker(WOOD, 0.5)),
    glow(48, 40, 44, '#FFF2B0', 1, 0.3),
    ...[22, 35, 61, 74, 48].map(
      x =>
        circle(x, 45 - (26 - Math.abs(x - 48)) / 4, 9, '#E8A21E') +
        circle(x, 44 - (26 - Math.abs(x - 48)) / 4, 7, '#FFE27A'),
    ),
    rect(10, 44, 76, 44, 7, darker(WOOD, 0.45)),
    rect(10, 44, 76, 39, 6, WOOD),
    ...[22, 66].map(x => rect(x, 46, 8, 37, 2, darker(TRIM, 0.1))),
    rect(8, 44, 80, 8, 3, TRIM),
    rect(40, 44, 16, 16, 4, lighter(TRIM, 0.3)),
    ...[30, 68].map(x => path(star(x, 10 + x / 4, 6, 2, 4), '#FFFFFF')),
  );

for (const [name, colour] of Object.entries({ normal: '#BFE6FF', limit: '#FFD75E' })) {
  table[`${folder}/bubble_${name}`] = () =>
    picture(
      120,
      120,
      circle(60, 60, 56, colour, `fill-opacity="0.5" stroke="${lighter(colour, 0.5)}" stroke-width="4"`),
      line('M19 50Q25 25 48 17', '#FFFFFF', 6),
    );
}

table[`${folder}/seat`] = () =>
  picture(
    128,
    44,
    ellipse(64, 25, 62, 18, '#B98A4E'),
    ellipse(64, 19, 62, 18, '#F3D9A0'),
    ellipse(64, 19, 50, 12, '#E8C684'),
  );

table[`${folder}/goblin_trader`] = () => bodyPicture('NPC/goblin', 340, 340);

/** The goblin trader, and seats, price frames and the treasury of the pet crusade. */
export const crusadePictures = table;
