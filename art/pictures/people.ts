import { bosses, heroes, monsters, partners, pets, worldBoss } from '../../content/battle/cast';
import { allSkeletons } from '../figures';
import { headOnly, wholeFigure } from '../figures/portrait';
import type { Picture, PictureTable, Sheet } from '../picture';
import { contoured, ellipse, glow, group, line } from '../svg/draw';
import { frameBack, headBack } from '../svg/headframes';

const everybody = [...heroes, ...pets, ...monsters, ...bosses, worldBoss, ...partners];

function figure(path: string) {
  const { skeletons, pictures } = allSkeletons();
  const skeleton = skeletons[path];
  if (!skeleton) throw new Error(`There is no figure "${path}"`);
  return { skeleton, pictures };
}

export function headPicture(path: string, sheet: Sheet = 'icons', size = 110): Picture {
  const { skeleton, pictures } = figure(path);
  return {
    width: size,
    height: size,
    body: '',
    fit: {
      body: contoured(headOnly(skeleton, pictures, /^(Hero|Partner|NPC)/.test(path)), 4.2),
      x: 3,
      y: 3,
      width: size - 6,
      height: size - 6,
    },
    sheet,
  };
}

/** Somebody from head to foot. `edge`: how thick the contour is, in the figure's own units. */
export function bodyPicture(
  path: string,
  width: number,
  height: number,
  sheet: Sheet = 'posters',
  animation = 'idle',
  time = 0,
  edge = 3.4,
): Picture {
  const { skeleton, pictures } = figure(path);
  const whole = wholeFigure(skeleton, pictures, animation, time);
  return {
    width,
    height,
    body: '',
    fit: {
      // What is long and thin stands askew, or it would not fill its square.
      body: contoured(path === 'Mount/broom' ? group('rotate(-35)', whole) : whole, edge),
      x: 6,
      y: 6,
      width: width - 12,
      height: height - 12,
    },
    sheet,
  };
}

/** Heads of everybody in the cast, figures of the boss ladder and the portraits beside dialogues. */
export const peoplePictures: PictureTable = {
  'Heads/frame_head_bg': headBack,
};

const early = new Set([...heroes.slice(0, 4), ...pets.slice(0, 11), ...monsters.slice(0, 6), ...bosses.slice(0, 3)]);

for (const fighter of everybody) {
  const { id, figure: path } = fighter;
  const sheet = early.has(fighter) ? 'icons' : 'more';
  peoplePictures[`Heads/head_${id}`] = () => headPicture(path, sheet);
}

for (const { id, figure: path } of bosses) {
  peoplePictures[`NpcBody/head_${id}`] = () => bodyPicture(path, 220, 240);
}

for (const { id, figure: path } of heroes) {
  peoplePictures[`HeroDrawIcon/draw_${id}`] = () => ({
    ...bodyPicture(path, 220, 290, 'posters', 'ui_show', 0.9),
    body: glow(110, 140, 130, '#FFF6C4', 0.7) + ellipse(110, 268, 76, 14, '#2B1A4A', 'opacity=".3"'),
  });
}

// Nothing to see here: the cat has fallen asleep.
peoplePictures['Common/empty'] = () => ({
  ...bodyPicture('Pet/cat', 200, 190, 'ui', 'idle', 1.5),
  body: ['M138 54h20l-20 22h20', 'M164 30h15l-15 17h15', 'M182 12h10l-10 11h10']
    .map(z => line(z, '#BB7736', 5))
    .join(''),
});

/** People of the stories by the names that dialogues use. */
const speakers = {
  hero: 'Hero/aye',
  cook: 'Partner/cook',
  black_dragon: 'Boss/black_dragon',
  mushroom_king: 'Boss/mushroom_king',
  star_spirit: 'NPC/angel',
};
for (const [name, path] of Object.entries(speakers)) {
  peoplePictures[`Herodraw/hd_${name}`] = () => bodyPicture(path, 320, 340);
}
// Players can wear these heads.
for (const name of ['black_dragon', 'star_spirit'] as const) {
  peoplePictures[`Heads/head_${name}`] = () => headPicture(speakers[name]);
}

/** Frames around players' heads, in the order in which they are drawn: the first is everybody's. */
for (const [index, id] of [300, 302, 304, 305, 303, 307, 306].entries()) {
  peoplePictures[`Heads/HeadFrame_${id}`] = () => frameBack(index);
}
