import { tiers } from '../palette';
import type { Picture, PictureTable } from '../picture';
import { lighter } from '../svg/colour';
import { circle, ellipse, group, line, path, rect, solid } from '../svg/draw';
import { chest, openChest } from '../svg/things';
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
for (const name of ['green', 'blue', 'purple', 'orange'] as const) {
  const { light, full, edge } = tiers[name];
  table[`${folder}/s_bg_frame_r22_${name}`] = () =>
    picture(
      200,
      116,
      rect(0, 0, 200, 116, 22, edge),
      rect(4, 4, 192, 108, 18, lighter(light, 0.4)),
      path('M4 74H196V94Q196 112 178 112H22Q4 112 4 94Z', full),
    );
}

const WOOD = '#7A4FC4';
const TRIM = '#FFC93B';
const large = (...drawing: string[]) => picture(260, 260, solid(group('translate(10 14) scale(2.5)', ...drawing), 5));

table[`${folder}/treasury_closed`] = () => large(chest(WOOD, TRIM));
table[`${folder}/treasury_open`] = () => large(openChest(WOOD, TRIM));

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
