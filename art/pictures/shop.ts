import { emoji, glyph } from '../library';
import { tones } from '../palette';
import type { Picture, PictureTable } from '../picture';
import { darker, lighter } from '../svg/colour';
import { circle, fade, glow, group, path, rect, solid, star } from '../svg/draw';
import * as frames from '../svg/frames';
import * as thing from '../svg/things';
import { bodyPicture } from './people';
import { banner } from './windows';

const table: PictureTable = {};
const PAY = 'UIMainWin/UI_Pay_Res';
const ATLAS = 'UIMainWin/UI_Pay_Res_Atlas';
const PACKS = 'UIMainWin/UI_ConditionPackGift';

/** A place under a colour that is thickest at the left, where the words stand. */
function poster(width: number, height: number, place: string, colour: string, who?: string): Picture {
  const stop = (offset: number, opacity: number) =>
    `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`;
  const size = Math.min(height * 0.9, 210);
  const scene = banner(width, height, place, who ? [who] : [], { size, x: width - size - 14 });
  const wash = `<defs><linearGradient id="wash">${stop(0.2, 0.9)}${stop(0.85, 0.1)}</linearGradient></defs>`;
  return { ...scene, body: wash + rect(0, 0, width, height, 0, 'url(#wash)') };
}

const icon = (body: string): Picture => ({
  width: 144,
  height: 144,
  body: solid(group('translate(4 4) scale(1.42)', body), 3.4),
  sheet: 'posters',
});

// The list of offers, and the funds.

const offers: Record<string, [place: string, colour: string, who: string, sign: () => string]> = {
  crystals: ['cave', '#2F6FBF', 'Partner/keeper', () => thing.crystals('#5FC3F5')],
  cards: ['stars', '#7340AE', 'Hero/xingyu', () => thing.card('#E8A22E', 'crown')],
  gifts: ['lanterns', '#C2384B', 'Hero/yanhua', () => thing.gift('#E4553D', '#FFD75E')],
  fund_1: ['meadow', '#1E8A5A', 'Hero/aye', () => emoji('military-medal', 4, 4, 88)],
  fund_2: ['desert', '#C2702A', 'Hero/xiaoman', () => emoji('compass', 4, 4, 88)],
  fund_3: ['volcano', '#A8402A', 'Partner/smith', () => emoji('crossed-swords', 4, 4, 88)],
  fund_4: ['castle', '#4A4FA8', 'Hero/yeyu', () => emoji('castle', 4, 4, 88)],
  fund_5: ['coast', '#1C84A8', 'Partner/captain', () => emoji('fishing-pole', 4, 4, 88)],
};
for (const [name, [place, colour, who, sign]] of Object.entries(offers)) {
  table[`${ATLAS}/banner_${name}`] = () => poster(612, 144, place, colour, who);
  table[`${ATLAS}/icon_${name}`] = () => icon(sign());
  if (!name.startsWith('fund')) continue;
  table[`${ATLAS}/bg_${name}`] = () => poster(632, 234, place, colour, who);
}
table[`${ATLAS}/bg_fund_title`] = () => ({
  width: 120,
  height: 120,
  body: glow(60, 60, 58, '#FFF3C4', 0.8),
  sheet: 'more',
});

// First charge and the offers that follow it.

table[`${PAY}/img_firstbuy_1_bg`] = () => poster(632, 304, 'snow', '#145B9D');
table[`${PAY}/img_firstbuy_2_bg`] = () => poster(632, 304, 'hills', '#B4501F');
table[`${PAY}/img_firstbuy_3_bg`] = () => poster(632, 304, 'forest', '#8E2E2A');
table[`${PAY}/img_firstbuy_1_gift`] = () => ({ width: 240, height: 240, body: blade(), sheet: 'posters' });
table[`${PAY}/img_firstbuy_2_gift`] = () => bodyPicture('Mount/cloud', 240, 240);
table[`${PAY}/img_firstbuy_3_gift`] = () => bodyPicture('Pet/deer', 240, 240);
table[`${PAY}/img_secondbuy_bg`] = () => poster(632, 354, 'castle', '#6B3FA8');
table[`${PAY}/img_firstbuy_30_bg`] = () => poster(632, 354, 'lanterns', '#A8302A');
table[`${PAY}/img_firstbuy_30_npc`] = () => bodyPicture('Pet/owl', 250, 250);
table[`${PAY}/img_fish_card_bg`] = () => poster(632, 234, 'coast', '#1C84A8', 'Partner/captain');
table[`${PAY}/img_moil_bg`] = () => poster(562, 254, 'hills', '#3E8A3A', 'NPC/kugong');

table['Equip/ic_frost_blade'] = () => ({
  width: 96,
  height: 96,
  body: `<g transform="scale(.4)">${blade()}</g>`,
  sheet: 'gear',
});

/** The sword of the first tier, pointing to the upper right. */
function blade(): string {
  const ink = 'stroke="#1E3558" stroke-width="5" stroke-linejoin="round"';
  const parts = [
    path('M0 -148L25 -112V50H-25V-112Z', '#DDF4FF', ink),
    path('M0 -143L22 -111V48H0Z', '#8FCBF2'),
    rect(-4, -92, 8, 130, 4, '#4798EA'),
    rect(-11, 66, 22, 56, 6, '#7A4526', ink),
    path('M-58 34L-30 46H30L58 34L48 70H-48Z', '#FFC93B', ink),
    circle(0, 57, 14, '#5FE0F5', ink),
    circle(0, 128, 16, '#FFC93B', ink),
  ];
  const sparks = [
    [66, 70, 16],
    [186, 140, 12],
    [120, 36, 9],
  ].map(([x, y, r]) => path(star(x!, y!, r!, r! * 0.3, 4), '#ffffff'));
  return `<g transform="translate(120 120) rotate(45)">${parts.join('')}</g>${sparks.join('')}`;
}

table[`${PAY}/seal`] = () => ({
  width: 136,
  height: 136,
  body:
    path(star(68, 70, 63, 54, 16), '#8E2418') +
    path(star(68, 66, 63, 54, 16), '#E4453D') +
    circle(68, 66, 49, 'none', 'stroke="#FFD0A0" stroke-width="2.5"'),
  sheet: 'more',
});

// The month, double-month and lifetime cards: a coloured head with a figure over a sheet of parchment.

function card(colour: string, who: string, mark: string): Picture {
  const head = fade(lighter(colour, 0.3), colour, 0, 190);
  const { fit } = bodyPicture(who, 150, 150);
  return {
    width: 372,
    height: 850,
    body: [
      head.defs,
      rect(0, 0, 372, 850, 28, darker(colour, 0.45)),
      rect(5, 5, 362, 836, 24, head.fill),
      glow(284, 90, 82, '#ffffff', 0.6),
      `<g opacity=".16">${glyph(mark, 110, 60, 96, '#ffffff')}</g>`,
      rect(14, 160, 344, 672, 18, '#FFF8E4'),
    ].join(''),
    fit: { ...fit!, x: 212, y: 14, width: 146, height: 146 },
    sheet: 'posters',
  };
}

table[`${PAY}/card_month`] = () => card('#3F8FE6', 'Hero/canglan', 'moon');
table[`${PAY}/card_double`] = () => card('#9B62D9', 'Hero/xingyu', 'moon-orbit');
table[`${PAY}/card_life`] = () => card('#E8962E', 'Hero/yaotian', 'crown');

// Condition gift packs, by the number in their column `Icon`.

const packs: [place: string, tone: keyof typeof tones, who: string][] = [
  ['meadow', 'green', 'Partner/cook'],
  ['stars', 'purple', 'Hero/xingyu'],
  ['forest', 'red', 'Pet/fox'],
  ['hills', 'gold', 'Mount/unicorn'],
  ['volcano', 'red', 'Partner/smith'],
  ['castle', 'blue', 'Hero/yaotian'],
  ['coast', 'blue', 'Partner/captain'],
  ['arena', 'red', 'Hero/chidou'],
  ['lanterns', 'gold', 'Partner/bard'],
  ['temple', 'purple', 'Partner/scholar'],
  ['hills', 'green', 'Partner/healer'],
  ['castle', 'red', 'Partner/tailor'],
];
for (const [index, [place, tone, who]] of packs.entries()) {
  table[`${PACKS}/bg_conditional_${index + 1}`] = () => poster(632, 334, place, darker(tones[tone].lip, 0.1));
  table[`${PACKS}/img_conditional_${index + 1}`] = () => bodyPicture(who, 260, 260);
  table[`${PACKS}/title_conditional_${index + 1}`] = () => ({ ...frames.ribbon(tones[tone]), sheet: 'more' });
}

// The two privilege cards.

table['UIMainWin/UI_LvRights/title_1'] = () => poster(632, 190, 'castle', '#A8601F', 'Hero/yaotian');
table['UIMainWin/UI_LvRights/title_2'] = () => poster(632, 190, 'coast', '#1F5FA8', 'Hero/canglan');

/** Posters, banners and cards of the offers for money. */
export const shopPictures = table;
