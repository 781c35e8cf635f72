import { emoji, glyph } from '../library';
import { tones } from '../palette';
import type { Picture, PictureTable, Sheet } from '../picture';
import { arenas } from '../svg/arenas';
import { castle, house } from '../svg/buildings';
import { darker, lighter, mix } from '../svg/colour';
import { circle, fade, glow, group, path, rect, solid, star } from '../svg/draw';
import { gear, materials } from '../svg/gear';
import { entrance, guildFlag, placeMedal, rankBadge } from '../svg/marks';
import * as thing from '../svg/things';
import { itemIcon } from './items';
import { bodyPicture, headPicture } from './people';
import { buffMark, glyphTile } from './skills';

const table: PictureTable = {};
const small = (body: string, width = 96, height = width, sheet: Sheet = 'more'): Picture => ({
  width,
  height,
  body,
  sheet,
});

/** A wide picture: a place cut to size, with somebody in front of it. */
export function banner(
  width: number,
  height: number,
  place: string,
  who: string[],
  at: { y?: number; x?: number; size?: number } = {},
): Picture {
  const scene = arenas[place]!();
  const scale = Math.max(width / 1000, 0.5);
  const size = at.size ?? height * 0.86;
  const people = who.map((name, index) => {
    const { fit } = bodyPicture(name, size, size, 'posters', index ? 'idle' : 'ui_idle2', 0);
    return {
      ...fit!,
      x: (at.x ?? width - size * 1.15) - index * size * 0.9,
      y: height - size - 6,
      width: size,
      height: size,
    };
  });
  const backdrop = { ...scene, x: width / 2 - 500 * scale, y: height * 0.62 - (at.y ?? 800) * scale, scale };
  return { width, height, body: '', backdrop, ...(people[0] && { fit: people[0] }), round: 22, sheet: 'posters' };
}

const envelope = (open: boolean, gift: boolean, paper: string) =>
  rect(5, 25, 86, 60, 11, darker(paper, 0.55)) +
  (open ? path('M7 32L48 0L89 32Z', darker(paper, 0.55)) + rect(17, 11, 62, 30, 6, darker(paper, 0.55)) : '') +
  rect(8, 28, 80, 52, 8, paper) +
  (open
    ? path('M10 34L48 4L86 34L48 60Z', darker(paper, 0.18)) +
      rect(20, 14, 56, 46, 4, '#FFFDF3') +
      path('M8 34L48 62L88 34V74Q88 80 82 80H14Q8 80 8 74Z', paper)
    : path('M10 32L48 60L86 32', 'none', `stroke="${darker(paper, 0.3)}" stroke-width="5" stroke-linejoin="round"`) +
      circle(48, 58, 11, '#E4553D') +
      path(star(48, 58, 7), '#FFE58A')) +
  (gift ? `<g transform="translate(52 50) scale(.46)">${thing.gift('#FF9DB4', '#E4384F')}</g>` : '');

/** Entries of the home and challenge screens, and what each opened function shows: a drawing or somebody's head. */
const functions: Record<string, [colour: string, picture: (() => string) | string]> = {
  adventure: ['#5FB56E', () => emoji('compass', 17, 17, 62)],
  anvil: ['#E8A23E', () => glyph('anvil', 20, 20, 56, '#5A3326')],
  arena: ['#E5693A', () => emoji('crossed-swords', 18, 18, 60)],
  auto: ['#4FB8C9', () => glyph('clockwise-rotation', 20, 20, 56, '#ffffff')],
  boss: ['#C2484F', 'Monster/ogre'],
  brigade: ['#F0862E', 'Partner/cook'],
  canyon: ['#8F66CF', () => `<g transform="translate(23 15) scale(.32)">${guildFlag(0)}</g>`],
  card: ['#9B66DB', () => `<g transform="translate(20 20) scale(.58)">${thing.card('#6B4FC4')}</g>`],
  cross_arena: ['#4798EA', () => emoji('trophy', 18, 18, 60)],
  demon: ['#7A4BC2', 'Boss/black_dragon'],
  feast: ['#E8823F', () => emoji('pot-of-food', 19, 18, 58)],
  fish: ['#3FA8D9', () => emoji('fishing-pole', 18, 18, 60)],
  guild: ['#4F86D9', () => emoji('castle', 18, 18, 60)],
  hero: ['#5B9BE0', 'Hero/linglan'],
  hero_draw: ['#F2B12E', 'Hero/aye'],
  mail: ['#5B9BE0', () => group('translate(17 17) scale(.64)', envelope(true, true, '#FFE1A0'))],
  mine: ['#A8794F', () => emoji('pick', 18, 18, 60)],
  mount: ['#C98B4E', 'Mount/pony'],
  pet: ['#FF9D5C', 'Pet/fox'],
  pet_awake: ['#FF7FB0', 'Pet/chick'],
  pet_help: ['#6CB56E', () => emoji('handshake', 18, 18, 60)],
  pet_wash: ['#5FC3E8', () => emoji('bubbles', 18, 18, 60)],
  suit: ['#8FA0B8', () => group('translate(17 17) scale(.65)', gear[2]!(materials[6]!, 6))],
  talent: ['#5B6FD6', () => emoji('open-book', 18, 18, 60)],
  territory: ['#7FBF5B', () => emoji('house-with-garden', 18, 18, 60)],
  tower: ['#7A6FB8', () => glyph('white-tower', 18, 16, 60, '#ffffff')],
  // The main screen shows these two together.
  idle: ['#7FBF5B', () => group('translate(17 16) scale(.65)', thing.chest('#B5723A', '#FFD75E'))],
  transfer: ['#FFC93B', () => emoji('military-medal', 18, 18, 60)],
  world_boss: ['#35A07F', 'Boss/ancient_dragon'],
};
for (const [name, [colour, inside]] of Object.entries(functions)) {
  table[`FunUnlock/${name}`] = () => {
    if (typeof inside !== 'string') return small(entrance(colour, inside()), 96, 96, 'icons');
    const { fit } = headPicture(inside);
    return { ...small(entrance(colour, ''), 96, 96, 'icons'), fit: { ...fit!, x: 16, y: 14, width: 64, height: 64 } };
  };
}

for (let rank = 1; rank <= 13; rank++) {
  const colour = [
    '#5FB56E',
    '#5B9BE0',
    '#4FB8D9',
    '#A56BDB',
    '#F0862E',
    '#E5693A',
    '#E5483F',
    '#C2385B',
    '#F2B12E',
    '#3FC9A8',
    '#6B57C9',
    '#FF8FA0',
    '#FFC93B',
  ][rank - 1]!;
  table[`UIMainWin/UI_Transfer/rank_${rank}`] = () => small(rankBadge(rank - 1));
  table[`UIMainWin/UI_Transfer/rank_card_${rank}`] = () => {
    const body = fade(mix(colour, '#FFF6D8', 0.55), colour, 0, 300);
    return {
      ...small(
        body.defs +
          rect(0, 0, 230, 300, 24, darker(colour, 0.4)) +
          rect(5, 5, 220, 290, 19, '#FFF3C4') +
          rect(9, 9, 212, 282, 16, body.fill) +
          glow(115, 110, 100, '#ffffff', 0.6) +
          path(star(115, 110, 92, 74, 16), '#ffffff', 'opacity=".18"'),
        230,
        300,
        'posters',
      ),
      slice: [40, 40, 40, 40],
      sheet: 'more',
    };
  };
  table[`UIMainWin/UI_Transfer/rank_row_${rank}`] = () => ({
    ...small(
      rect(0, 0, 76, 64, 18, darker(colour, 0.25)) + rect(3, 3, 70, 58, 15, mix(colour, '#FFF6D8', 0.7)),
      76,
      64,
    ),
    slice: [30, 28, 30, 28],
  });
}
for (const [word, colour] of [
  ['green', tones.green],
  ['yellow', tones.gold],
  ['grey', tones.grey],
] as const) {
  table[`UIMainWin/UI_Transfer/bg_military_rank_${word}`] = () => ({
    ...small(rect(0, 0, 76, 64, 18, colour.lip) + rect(3, 3, 70, 58, 15, mix(colour.light, '#FFFDF0', 0.62)), 76, 64),
    slice: [30, 28, 30, 28],
  });
}
for (let done = 0; done <= 3; done++) {
  table[`UIMainWin/UI_Transfer/0${done}`] = () =>
    small(
      glow(80, 80, 78, '#BDEFFF', done / 4) +
        solid(
          group('translate(22 14) scale(1.2)', thing.crystals(['#9AA3B5', '#5FC3E8', '#5F8BF0', '#A56BF0'][done]!)),
          3,
        ) +
        [0, 1, 2].map(i => path(star(50 + i * 30, 146, 12), i < done ? '#FFC93B' : '#C9BFA8')).join(''),
      160,
    );
}

for (const place of [1, 2, 3]) {
  table[`UIMainWin/UI_Arena/icon_medal_${place}`] = () => small(placeMedal(place), 96, 102, 'icons');
  const colour = ['#FFC93B', '#B9C9DC', '#E09A5E'][place - 1]!;
  table[`UIMainWin/UI_ActivityPvpArena/bidouchang_0${[2, 1, 3][place - 1]}`] = () => ({
    ...small(
      rect(0, 0, 200, 240, 24, darker(colour, 0.4)) +
        rect(5, 5, 190, 230, 19, lighter(colour, 0.35)) +
        rect(10, 60, 180, 170, 14, '#FFF6D8') +
        path(star(100, 34, 24), '#ffffff'),
      200,
      240,
    ),
    slice: [40, 70, 40, 40],
  });
}
for (let flag = 1; flag <= 10; flag++)
  table[`UIMainWin/UI_Guild/GH_Flag_${`${flag}`.padStart(2, '0')}`] = () => small(guildFlag(flag - 1), 160, 200);
for (let box = 1; box <= 5; box++) {
  const wood = ['#B5723A', '#8FA0B8', '#5B9BE0', '#A56BDB', '#E5533F'][box - 1]!;
  table[`UIMainWin/UI_Guild/GH_Box_0${box}`] = () => itemIcon(thing.chest(wood, box > 1 ? '#FFD75E' : '#D9A862'));
  table[`UIMain/item_box_${box}`] = () => ({ ...table[`UIMainWin/UI_Guild/GH_Box_0${box}`]!(), sheet: 'icons' });
}

for (const [digit, open, gift, paper] of [
  [2, false, true, '#FFE1A0'],
  [3, true, true, '#FFE1A0'],
  [4, false, false, '#FFE1A0'],
  [5, true, false, '#D9CDB5'],
] as const) {
  table[`UIMainWin/UI_Mail/mail_ic_0${digit}`] = () => small(envelope(open, gift, paper), 96, 96, 'icons');
}

const traits: [name: string, mark: string, colour: string][] = [
  ['vampRate', 'bleeding-heart', '#A05BD0'],
  ['critRate', 'bullseye', '#E8A82E'],
  ['avoidRate', 'dodging', '#4FB56E'],
  ['comboRate', 'crossed-slashes', '#E8703A'],
  ['counterRate', 'shield-reflect', '#35A89C'],
  ['stunRate', 'star-swirl', '#5B8FE0'],
];
for (const [name, mark, colour] of traits) {
  table[`UIMainWin/UICommonPop/img_adventure_${name}`] = () =>
    small(
      rect(0, 0, 44, 44, 13, darker(colour, 0.4)) + rect(3, 3, 38, 38, 10, colour) + glyph(mark, 7, 7, 30, '#ffffff'),
      44,
      44,
      'icons',
    );
}
for (const [index, colour] of ['#B56BD9', '#E8A82E', '#4FB56E', '#E8703A', '#5B8FE0'].entries()) {
  table[`UIMainWin/UICommonPop/img_kanglianji_${index + 2}`] = () =>
    small(
      rect(0, 0, 44, 44, 13, darker(colour, 0.4)) +
        rect(3, 3, 38, 38, 10, mix(colour, '#ffffff', 0.3)) +
        glyph('checked-shield', 7, 7, 30, darker(colour, 0.35)),
      44,
      44,
      'icons',
    );
}
for (const [name, mark, colour] of [
  ['sword', 'broadsword', '#E5533F'],
  ['heart', 'heart-plus', '#4FB56E'],
  ['shield', 'shield', '#4798EA'],
  ['star', 'beveled-star', '#F2B12E'],
  ['spark', 'sparkles', '#9B66DB'],
] as const) {
  table[`UIMainWin/UI_Hero/passive_${name}`] = () => glyphTile(mark, colour);
}
table['UIMainWin/UI_Talent/ic_suipian_1'] = () => small(thing.shard('#8F66CF', 'open-book'));

for (const [index, [who, place]] of (
  [
    ['Boss/black_dragon', 'meadow'],
    ['Boss/jester', 'lanterns'],
    ['Boss/machine', 'works'],
  ] as const
).entries()) {
  table[`UIMain/demon_head_${index + 1}`] = () => headPicture(who);
  table[`UIMain/demon_scene_${index + 1}`] = () => ({ ...arenas[place]!(), sheet: 'scenery' });
}
for (let level = 1; level <= 5; level++) {
  table[`UIMainWin/UI_Territory_RES/home_${level}`] = () => {
    const ground = path('M0 150Q80 118 160 150V160H0Z', '#7FC65B');
    const home =
      level < 3
        ? house(80, 150, 1 + level * 0.28)
        : level < 5
          ? house(50, 148, 1.1, '#6F8FC9') + house(104, 152, 1.3 + level * 0.1)
          : castle(80, 152, 0.52);
    return small(glow(80, 90, 78, '#FFF3C4', 0.7) + ground + home, 160);
  };
}
for (const [index, colour] of ['#C98B4E', '#C9D3DF', '#FFC93B'].entries()) {
  const bowl = () =>
    small(
      glow(90, 90, 88, lighter(colour, 0.4), 0.7) +
        solid(
          path('M16 74H164Q158 142 118 148H62Q22 142 16 74Z', colour) +
            path('M120 74H164Q158 142 118 148H104Q130 120 120 74Z', darker(colour, 0.16)) +
            rect(6, 62, 168, 18, 9, lighter(colour, 0.25)) +
            [
              [46, 52],
              [78, 42],
              [112, 46],
              [134, 56],
              [94, 56],
              [62, 60],
            ]
              .map(([x, y]) => circle(x!, y!, 17, '#C98A1E') + circle(x!, y! - 2, 16, '#FFD24A'))
              .join(''),
          4,
        ),
      180,
      170,
    );
  table[`UIMainWin/UI_Territory_RES/mine_${index + 1}`] = bowl;
  table[`UIMainWin/UI_Territory_RES/mine_reward_${index + 1}`] = () =>
    itemIcon(thing.gem(['#3FB7F2', '#8F7BE8', '#FFB52E'][index]!));
}

/** The two privilege cards. */
for (const [index, [colour, mark]] of (
  [
    ['#F2B12E', 'upgrade'],
    ['#4FA8E0', 'sprint'],
  ] as const
).entries()) {
  const name = ['ic_quanyika', 'ic_jiasuka'][index]!;
  table[`UIMain/${name}`] = () => itemIcon(thing.card(colour, mark));
  table[`UIMainWin/UI_LvRights/card_${index + 1}`] = () =>
    small(solid(group('translate(5 5) scale(1.56)', thing.card(colour, mark)), 4), 160);
  table[`UIMainWin/UI_LvRights/${['bg_sgsl_2', 'bg_ygcjb_2'][1 - index]}`] = () => ({
    ...small(rect(0, 0, 76, 76, 20, darker(colour, 0.3)) + rect(4, 4, 68, 68, 16, mix(colour, '#FFF6D8', 0.72)), 76),
    slice: [30, 30, 30, 30],
  });
}

// Shown for a bonus without a mark of its own.
table['Buff/ic_buff_001'] = () => buffMark('upgrade');

/** Pictures of single windows. */
export const windowPictures = table;
