import { bosses, monsters, worldBoss } from '../../content/battle/cast';
import type { SeasonLook } from '../../content/season/seasons';
import { emoji, glyph } from '../library';
import type { Picture, PictureTable } from '../picture';
import { arenas } from '../svg/arenas';
import { darker } from '../svg/colour';
import { circle, glow, group, path, solid, star } from '../svg/draw';
import { edgedSign, entrance } from '../svg/marks';
import { chest, openChest } from '../svg/things';
import { bodyPicture } from './people';
import { banner } from './windows';

const table: PictureTable = {};
const folder = 'UIMainWin/UI_Season';
const CRUSADE_BOSSES = 6;

const picture = (width: number, height: number, body: string): Picture => ({ width, height, body, sheet: 'more' });

const looks: Record<SeasonLook, { colour: string; emblem: string; place: string; figure: string }> = {
  expedition: { colour: '#5FB56E', emblem: 'paw-prints', place: 'forest', figure: 'Pet/fox' },
  card: { colour: '#7A6BD6', emblem: 'joker', place: 'arena', figure: 'Boss/jester' },
  goblin: { colour: '#E8A23E', emblem: 'money-bag', place: 'mine', figure: 'NPC/goblin' },
  silver: { colour: '#4F6FC4', emblem: 'crescent-moon', place: 'stars', figure: 'Boss/polar_bear' },
  shadow: { colour: '#6B4FA8', emblem: 'bat', place: 'cave', figure: 'Boss/black_dragon' },
  naga: { colour: '#2FA3B8', emblem: 'trident-emblem', place: 'coast', figure: 'Boss/squid' },
  noah: { colour: '#D9893A', emblem: 'classical-building', place: 'temple', figure: 'Boss/sand_queen' },
  training: { colour: '#E0614F', emblem: 'bullseye', place: 'hills', figure: 'NPC/dummy' },
};

/** Somebody who stands in the middle of a place, `size` high. */
function portrait(width: number, height: number, place: string, figure: string, size: number): Picture {
  const { fit } = bodyPicture(figure, size, size);
  const room = Math.min(size, width - 16);
  const box = { x: (width - room) / 2, y: height - size - 20, width: room, height: size };
  return { ...banner(width, height, place, []), fit: { ...fit!, ...box } };
}

for (const [look, { colour, emblem, place, figure }] of Object.entries(looks)) {
  // Ringed in gold, as all events are.
  table[`UIMain/ic_main_event_${look}`] = () => picture(96, 96, entrance(colour, emoji(emblem, 20, 19, 56), '#FFD75E'));
  table[`${folder}/img_season_preview_${look}`] = () => portrait(626, 380, place, figure, 320);
}
for (const look of ['silver', 'shadow', 'naga', 'noah', 'training'] as const) {
  const { place, figure } = looks[look];
  table[`${folder}/bg_season_${look}`] = () => ({ ...arenas[place]!(), sheet: 'scenery' });
  table[`${folder}/img_season_banner_${look}`] = () => banner(626, 150, place, [figure]);
}
table[`${folder}/img_season_banner_pack`] = () => banner(626, 150, 'lanterns', ['Partner/cook']);

for (const [name, drawing] of Object.entries({ boss_chest: chest, boss_chest_open: openChest })) {
  table[`${folder}/${name}`] = () => picture(300, 300, solid(group('translate(6 6) scale(3)', drawing('#B5472F')), 5));
}
table[`${folder}/chest`] = () =>
  picture(
    180,
    180,
    glow(90, 92, 90, '#FFF2B0', 0.9, 0.3) + solid(group('translate(13 10) scale(1.6)', chest('#B5472F')), 3.2),
  );
table[`${folder}/ic_reward`] = () => picture(96, 96, edgedSign('wrapped-gift'));
table[`${folder}/ic_card_call`] = () => picture(96, 96, edgedSign('crystal-ball'));
table[`${folder}/ic_talent_pool`] = () => picture(96, 96, edgedSign('books'));
table[`${folder}/ic_talent_call`] = () => picture(96, 96, edgedSign('magic-wand'));
table[`${folder}/ic_talent_book`] = () =>
  picture(120, 120, glow(60, 60, 60, '#BFE6FF') + group('translate(5 5) scale(1.15)', edgedSign('open-book')));

// The card battle

const places = ['forest', 'hills', 'swamp', 'coast', 'desert', 'snow', 'volcano', 'lanterns', 'works', 'stars'];
const foes = [
  ...bosses.map((boss, chapter) => ({ ...boss, place: places[chapter]! })),
  ...places.map((place, chapter) => ({ ...monsters[2 * chapter]!, place })),
  { ...worldBoss, place: 'temple' },
];
for (const { id, figure, place } of foes) {
  table[`Cards_big/boss_${id}`] = () => ({ ...portrait(200, 260, place, figure, 204), round: 14 });
}

// Where the pets of the crusade stand before each boss.
for (const [chapter, { id }] of bosses.slice(0, CRUSADE_BOSSES).entries()) {
  table[`${folder}/lair_${id}`] = () => ({ ...banner(602, 148, places[chapter]!, []), round: 14 });
}

const elements = {
  shadow: ['#6B4FA8', 'moon'],
  holy: ['#E8B03A', 'sun'],
  fire: ['#E5533A', 'flame'],
  arcane: ['#3F8FD9', 'magic-swirl'],
} as const;
for (const [name, [colour, mark]] of Object.entries(elements)) {
  table[`${folder}/ic_weak_${name}`] = () =>
    picture(
      72,
      72,
      circle(36, 36, 35, darker(colour, 0.5)) +
        circle(36, 36, 32, '#FFE9A8') +
        circle(36, 36, 28, colour) +
        glyph(mark, 16, 16, 40, '#FFFFFF'),
    );
}
table[`${folder}/ic_damage_up`] = () =>
  picture(64, 64, path(star(32, 32, 32, 23, 10), '#8E2318') + path(star(32, 32, 28, 20, 10), '#F0562E'));

/** Entrances, scenery and cards of the seasons. */
export const seasonPictures = table;
