import { emoji } from '../library';
import type { Picture, PictureTable } from '../picture';
import { group, line, path, rect, star } from '../svg/draw';
import { entrance, guildFlag } from '../svg/marks';
import * as thing from '../svg/things';
import { banner } from './windows';

const table: PictureTable = {};

/** A drawing of 96 units. A golden ring sets offers and events apart from the other round buttons of the main screen. */
const offer = (colour: string, drawing: string): string =>
  entrance(colour, group('translate(14.5 13) scale(.7)', drawing), '#FFD75E');

const picture = (name: string) => () => emoji(name, 4, 4, 88);
const twoCards = () =>
  group('translate(-6 18) rotate(-14) scale(.86)', thing.card('#4FA8E0', 'moon')) +
  group('translate(28 -2) rotate(12) scale(.86)', thing.card('#F2B12E', 'crown'));

/** By the id of the entrance. */
const entrances: Record<number, [colour: string, drawing: () => string]> = {
  1001: ['#F2B12E', () => thing.gift('#E4384F', '#FFE27A')],
  1002: ['#8F66CF', () => thing.gem('#3FB7F2')],
  1003: ['#5FB56E', picture('shopping-bags')],
  1004: ['#E5533F', () => thing.bag('#F2B12E', 'cut-diamond')],
  1005: ['#3F78C4', () => thing.medal('#FFC93B', 'crossed-swords')],
  1006: ['#F0862E', picture('alarm-clock')],
  1007: ['#4FB8C9', picture('world-map')],
  1008: ['#5FB56E', () => thing.chest('#B5723A')],
  1009: ['#FF8FB0', picture('red-envelope')],
  1010: ['#C2385B', picture('party-popper')],
  1011: ['#4798EA', picture('trophy')],
  1012: ['#35A07F', picture('game-die')],
  1013: ['#E5533F', () => thing.coin('#FFC93B', 'cut-diamond')],
  1014: ['#F0862E', picture('spiral-calendar')],
  1015: ['#6B4FC4', twoCards],
  1016: ['#A8794F', picture('pick')],
  1017: ['#8F66CF', () => group('translate(9 0) scale(.48)', guildFlag(0))],
  1018: ['#F2B12E', () => thing.card('#6B4FC4', 'sparkles')],
  3001: ['#4FB8C9', () => thing.card('#C2385B', 'sparkles')],
  3002: ['#5B6FD6', picture('crown')],
  2001: ['#9B66DB', picture('broom')],
  2002: ['#E5693A', picture('crossed-swords')],
  2003: ['#5B9BE0', picture('sparkles')],
  2004: ['#3FA8D9', picture('crab')],
  2005: ['#7FBF5B', picture('owl')],
  2006: ['#FFC93B', picture('balloon')],
  2007: ['#4FB56E', picture('dragon-face')],
  2008: ['#5FC3E8', picture('mammoth')],
};

const icon = (body: string, sheet: Picture['sheet']): Picture => ({ width: 96, height: 96, body, sheet });

for (const [id, [colour, drawing]] of Object.entries(entrances)) {
  table[`UIMain/ic_activity_${id}`] = () => icon(offer(colour, drawing()), 'icons');
}

/** The button at the end of the column. */
function tab(sign: string): Picture {
  const plate = rect(
    2,
    2,
    36,
    60,
    17,
    '#12343B',
    'fill-opacity=".62" stroke="#fff" stroke-opacity=".4" stroke-width="2"',
  );
  return { width: 40, height: 64, sheet: 'icons', body: plate + sign };
}
table['UIMain/ic_activity_fold'] = () => tab(line('M25 20L13 32L25 44', '#FFF0C3', 6));
table['UIMain/ic_activity_more'] = () => {
  const dots = [30, 66].flatMap(x => [30, 66].map(y => rect(x - 15, y - 15, 30, 30, 9, '#FFF0C3')));
  return icon(offer('#3F78C4', dots.join('')), 'icons');
};

/** The emblem before an activity's name in its banner. */
const titles: Record<string, [colour: string, drawing: () => string]> = {
  charge_total: entrances[1004]!,
  charge_days: ['#8F66CF', picture('tear-off-calendar')],
  fearless_road: entrances[1005]!,
  dare_task: ['#E5693A', () => thing.scroll('#F2B12E', 'crossed-swords')],
  benefit_signin: entrances[1014]!,
  fearless_giftpack: ['#35A07F', () => thing.gift('#8F66CF', '#FFE27A')],
  celebration: entrances[1010]!,
  opening: entrances[1011]!,
  luck_dice: entrances[1012]!,
  card_call: entrances[1018]!,
  hero_call: entrances[3002]!,
};
for (const [name, [colour, drawing]] of Object.entries(titles)) {
  table[`UIMainWin/UI_Activity/title/title_${name}`] = () => icon(offer(colour, drawing()), 'more');
}

const banners: Record<string, [place: string, who: string]> = {
  charge_total01: ['castle', 'Partner/keeper'],
  charge_total02: ['temple', 'Hero/xingyu'],
  charge_total03: ['coast', 'Partner/captain'],
  charge_total04: ['forest', 'Pet/unicorn'],
  fearless_road_01: ['volcano', 'Hero/yaotian'],
  fearless_road_02: ['desert', 'Partner/cook'],
  fearless_road_03: ['meadow', 'Hero/linglan'],
  fearless_road_04: ['arena', 'Hero/chidou'],
  fearless_road_pet: ['forest', 'Pet/tiger'],
  fearless_road_card: ['stars', 'Hero/yeyu'],
  fearless_road_talent: ['snow', 'Partner/scholar'],
  celebration: ['lanterns', 'Partner/bard'],
  opening: ['hills', 'Hero/aye'],
  card_call: ['stars', 'Hero/xingyu'],
  card_call_new: ['temple', 'Hero/yinshuang'],
  hero_call: ['castle', 'Hero/canglan'],
  seven_days: ['meadow', 'Hero/xiaoman'],
};
for (const [name, [place, who]] of Object.entries(banners)) {
  table[`UIMainWin/UI_Activity/banner/img_banner_${name}`] = () => banner(638, 176, place, [who]);
}

/** Behind the worth of a gift bag. */
table['UIMainWin/UI_Activity/seal'] = () => {
  const leaf = (radius: number, fill: string) =>
    path(star(48, 48, radius, radius * 0.86, 14), fill, `stroke="${fill}" stroke-width="4" stroke-linejoin="round"`);
  return icon(leaf(45, '#8E2418') + leaf(42, '#FFE27A') + leaf(39, '#E4553D'), 'more');
};

/** Between a price and what it buys. */
table['UIMainWin/UI_Activity/becomes'] = () => ({
  width: 52,
  height: 44,
  sheet: 'more',
  body: path('M4 15H26V5L48 22L26 39V29H4Z', '#FAAC3D', 'stroke="#BB7736" stroke-width="4" stroke-linejoin="round"'),
});

/** The icons of the activity column, and the banners of the activity windows. */
export const activityPictures = table;
