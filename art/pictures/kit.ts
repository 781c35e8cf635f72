import { emoji } from '../library';
import { tiers, tones } from '../palette';
import type { PictureTable } from '../picture';
import * as frames from '../svg/frames';
import { edgedSign } from '../svg/marks';
import * as sign from '../svg/signs';
import * as tileArt from '../svg/tiles';
import { title } from '../svg/title';
import { headPicture } from './people';

const bars = {
  green: ['#8DF0A8', '#1DB96B'],
  red: ['#FFA08A', '#E4553D'],
  blue: ['#9AD4FF', '#3F8FE6'],
  gold: ['#FFE27A', '#F5A623'],
  purple: ['#D7B0FF', '#9B62D9'],
} as const;

const { gray, green, blue, purple, orange, red } = tiers;
/** Colours of whole tiles. For equipment, background and edge are pictures of their own (`frames.ts`). */
const tiles = { gray, green, blue, purple, orange, red };

/** The pictures that bear the name of each colour, tier or bar. */
function forEach<Name extends string>(names: Record<Name, unknown>, make: (name: Name) => PictureTable): PictureTable {
  return Object.assign({}, ...(Object.keys(names) as Name[]).map(make));
}

const pictures: PictureTable = {
  'ui/panel': () => frames.panel(),
  'ui/sheet': () => frames.sheet(),
  'ui/sheet_tail': () => frames.sheetTail(),
  'ui/inset': () => frames.inset(),
  'ui/well': () => frames.well(),
  'ui/card': () => frames.card(),
  'ui/card_on': () => frames.card('#1DB96B', '#F1FFE4'),
  'ui/card_off': () => frames.card('#BFAE8C', '#EADFC4'),
  'ui/view': () => frames.view(),
  'ui/chosen': () => tileArt.chosen(),
  'ui/ribbon': () => frames.ribbon(),
  'ui/board': () => frames.board(),
  'ui/ribbon_blue': () => frames.ribbon(tones.blue),
  'ui/ribbon_gold': () => frames.ribbon({ light: '#FFD75E', full: '#FAAC3D', lip: '#D97F1B', shine: '#FFF3C0' }),
  'ui/tab_on': () => frames.tab(true),
  'ui/tab_off': () => frames.tab(false),
  'ui/button_close': () => frames.closeButton(),
  'ui/pill_night': () => frames.nightPill(),
  'ui/pill_brown': () => frames.pill('#5b3519', '#8B6242'),
  'ui/pill_light': () => frames.pill('#F7E3B5', '#D9A862'),
  'ui/pill_purple': () => frames.pill('#A667E0', '#C79BF2'),
  'ui/pill_green': () => frames.pill('#1DB96B', '#B4F7CC'),
  'ui/strip': () => frames.strip(),
  'ui/banner': () => frames.banner(),
  'ui/bar_back': () => frames.barBack(),
  'ui/input': () => frames.input(),
  'ui/check_off': () => frames.checkBox(false),
  'ui/check_on': () => frames.checkBox(true),
  'ui/radio_off': () => frames.radio(false),
  'ui/radio_on': () => frames.radio(true),
  'ui/switch_off': () => frames.toggle(false),
  'ui/switch_on': () => frames.toggle(true),
  'ui/slider_knob': () => frames.sliderKnob(),
  'ui/dot': () => frames.dot(),
  // Of the fight power.
  'ui/power': () => ({ width: 96, height: 96, scale: 0.75, body: edgedSign('crossed-swords') }),
  'ui/badge_worker': () => frames.badge('#7CC7FF', emoji('construction-worker-light', 8, 7, 32)),
  'ui/badge_fish': () => frames.badge('#FFE27A', emoji('fish', 8, 8, 32)),
  'ui/tag_red': () => frames.tag('#FF6A58', '#E2331F'),
  'ui/tag_green': () => frames.tag('#5FDB8E', '#1DB96B'),
  'ui/tag_blue': () => frames.tag('#7CC7FF', '#4798EA'),
  'ui/tag_gold': () => frames.tag('#F9B233', '#E07F0A'),
  'ui/tag_purple': () => frames.tag('#C79BF2', '#9B62D9'),
  'ui/tag_grey': () => frames.tag('#CFC3A8', '#9F9077'),
  'ui/stamp_won': () => frames.stamp('#007A48'),
  'ui/stamp_lost': () => frames.stamp('#C81E0E'),
  'ui/bubble_down': () => frames.bubble('down'),
  'ui/bubble_left': () => frames.bubble('left'),
  'ui/bubble_right': () => frames.bubble('right', '#DDF7C8', '#4C8A3A'),
  'ui/tile_empty': () => tileArt.emptyTile(),
  'ui/slot': () => tileArt.slot(),
  'ui/star_on': () => frames.starMark(true),
  'ui/star_off': () => frames.starMark(false),
  'ui/halo': () => frames.halo('#FFF2B0'),
  'ui/rays': () => frames.rays(),
  // For lights behind items and buttons, up to 150 units wide.
  'ui/rays_small': () => frames.rays(280),
  ...forEach(tones, name => ({
    [`ui/button_${name}`]: () => frames.button(name),
    [`ui/small_${name}`]: () => frames.smallButton(name),
    [`ui/round_${name}`]: () => frames.roundButton(name),
  })),
  ...forEach(bars, name => ({ [`ui/bar_${name}`]: () => frames.barFill(bars[name][0], bars[name][1]) })),
  ...forEach(tiles, name => ({ [`ui/tile_${name}`]: () => tileArt.tile(name) })),
  ...forEach(sign.signs, name => ({ [`ui/${name}`]: sign.signs[name]! })),
  'ui/mask_round': sign.roundMask,
  'ui/row': () => sign.row(false),
  'ui/row_on': () => sign.row(true),
  'ui/medal_reached': () => sign.medal('#FFE27A', '#F5A623', '#8A4B12'),
  'ui/medal_next': () => sign.medal('#8DF0A8', '#1DB96B', '#0B6B3C'),
  'ui/medal_later': () => sign.medal('#D8CBAE', '#A99A7E', '#75674D'),
  'ui/dock': sign.dock,
  'ui/stage_light': frames.stageLight,
  // The companion who looks over the edge of small windows.
  'ui/peek': () => headPicture('Pet/fox', 'ui', 150),
  'ui/paws': sign.paws,
};

/** What the loading and login screens show. */
const early = new Set([
  'ui/panel',
  'ui/sheet',
  'ui/inset',
  'ui/card',
  'ui/ribbon',
  'ui/arrow_down',
  'ui/bar_back',
  'ui/bar_gold',
  'ui/bar_green',
  'ui/input',
  'ui/check_off',
  'ui/check_on',
  'ui/dot',
  'ui/pill_night',
  'ui/strip',
  'ui/button_close',
  'ui/button_gold',
  'ui/button_green',
  'ui/button_grey',
  'ui/small_blue',
  'ui/star_on',
]);

/** Frames, buttons and marks that the theme kit builds windows from. */
export const kitPictures: PictureTable = {
  ...forEach(pictures, path => ({
    [path]: early.has(path) ? () => ({ ...pictures[path]!(), sheet: 'start' }) : pictures[path]!,
  })),
  'start/title': title,
};
