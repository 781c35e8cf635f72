import { type Tier, tiers } from '../palette';
import type { Picture, PictureTable } from '../picture';
import { darker, lighter, mix } from '../svg/colour';
import { fade, path, rect, star } from '../svg/draw';
import * as frames from '../svg/frames';
import { plainFrame } from '../svg/marks';
import * as tileArt from '../svg/tiles';

const names = Object.keys(tiers) as Tier[];
/** Item and card frames call the fifth colour by another name than backgrounds do. */
const cardWords = { green: 'green', blue: 'blue', purple: 'purple', yellow: 'orange', red: 'red' } as const;
const plainWords = ['green', 'blue', 'purple', 'orange', 'red'] as const;

const stretched = (slice: [number, number, number, number], draw: (w: number, h: number) => string): Picture => {
  const [width, height] = [slice[0] + slice[2] + 12, slice[1] + slice[3] + 12];
  return { width, height, body: draw(width, height), slice, sheet: 'ui' };
};

/** A board for a name: darker ends, light text on it. */
const nameBoard = (tier: Tier) =>
  stretched([22, 16, 22, 18], (w, h) => {
    const { full, edge } = tiers[tier];
    const body = fade(lighter(full, 0.18), full, 0, h);
    return (
      body.defs +
      rect(0, 2, w, h - 2, 16, darker(edge, 0.3)) +
      rect(0, 0, w, h - 3, 16, edge) +
      rect(3, 3, w - 6, h - 9, 13, body.fill) +
      rect(10, 6, w - 20, 4, 2, '#fff', 'opacity=".4"')
    );
  });

/** A tall card's edge, open in the middle, with jewels above. */
const cardEdge = (tier: Tier) =>
  stretched([24, 24, 24, 24], (w, h) => {
    const { full, edge, light } = tiers[tier];
    const ring = (inset: number, width: number, colour: string) =>
      `<rect x="${inset}" y="${inset}" width="${w - inset * 2}" height="${h - inset * 2}" rx="${16 - inset / 2}" fill="none" stroke="${colour}" stroke-width="${width}"/>`;
    return (
      ring(5, 10, darker(edge, 0.25)) +
      ring(5, 6, full) +
      ring(5, 2, light) +
      path(star(12, 12, 11), light) +
      path(star(w - 12, 12, 11), light)
    );
  });

const table: PictureTable = {
  'frame/bg_frame_lock': () => frames.tag('#FFD75E', '#F29A1F'),
  'frame/bg_frame_enter': () => frames.tag('#7CC7FF', '#4798EA'),
  'frame/frame_card_boss_bg': () => cardEdge('red'),
  'frame/frame_card_boss_mini_bg': () => tileArt.tileEdge('red', 2),
  'UIMainWin/UI_Anvil/bg_rank_blank': () =>
    stretched(
      [14, 14, 14, 14],
      (w, h) => rect(0, 0, w, h, 12, '#D9CFC0') + rect(2.5, 2.5, w - 5, h - 5, 9.5, '#ffffff'),
    ),
  'UIMainWin/UI_Anvil/bg_main_box_r5': () => stretched([10, 10, 10, 10], (w, h) => rect(0, 0, w, h, 8, '#ffffff')),
  'UIMainWin/UI_Anvil/bg_window_title_s': () => nameBoard('orange'),
  'UIMainWin/UI_Anvil/bg_window_title_s_1': () => nameBoard('gray'),
};

for (const name of names) {
  const rank = names.indexOf(name);
  table[`UIMain/frame_bg_${name}`] = () => tileArt.tileBack(name);
  table[`frame/frame_item_${name}`] = () => tileArt.tileEdge(name, rank > 9 ? 3 : rank > 7 ? 2 : rank > 5 ? 1 : 0);
  table[`UIMainWin/UI_Equip/frame_equip_replace_${name}`] = () =>
    stretched([26, 26, 26, 26], (w, h) => {
      const { full, edge } = tiers[name];
      return (
        rect(0, 0, w, h, 20, edge) +
        rect(4, 4, w - 8, h - 8, 16, mix(full, '#FFF6D8', 0.72)) +
        rect(4, 4, w - 8, 20, 14, mix(full, '#FFF6D8', 0.5))
      );
    });
}
table['UIMainWin/UI_Equip/frame_bg_gray'] = table['UIMainWin/UI_Equip/frame_equip_replace_gray']!;
for (const [word, tier] of Object.entries(cardWords)) table[`frame/frame_card_${word}`] = () => tileArt.tileEdge(tier);
for (const word of plainWords) {
  table[`frame/frame_bg_${word}`] = () => tileArt.tileBack(word);
  table[`frame/frame_name_bg_${word}`] = () => nameBoard(word);
}
for (const word of ['blue', 'purple', 'orange', 'red'] as const) {
  table[`frame/frame_pub_${word}_bg`] = () => stretched([26, 26, 26, 26], (w, h) => plainFrame(word, w, h, 20));
}
for (const word of ['orange', 'red', 'gold'] as const) {
  table[`UIMain/frame_bg_${word}_2`] = () => tileArt.tileBack(word);
  table[`UIMainWin/UI_Mount/frame_bg_${word}_3`] = () =>
    stretched([26, 26, 26, 26], (w, h) => plainFrame(word, w, h, 20));
}
for (const word of ['pinkpurple', 'pink', 'yellow', 'lightgreen'] as const) {
  const { light, full, edge } = tiers[word];
  const board = (from: string, to: string) => () =>
    stretched([14, 14, 14, 14], (w, h) => {
      const body = fade(from, to, 0, h);
      return body.defs + rect(0, 0, w, h, 12, edge) + rect(2.5, 2.5, w - 5, h - 5, 9.5, body.fill);
    });
  table[`UIMainWin/UI_Anvil/bg_rank_${word}`] = board(light, full);
  table[`UIMainWin/UI_Anvil/bg_rank_${word}_promote`] = board('#ffffff', light);
  table[`UIMainWin/UI_Anvil/bg_rank_${word}_max`] = board(light, full);
}

/** Stars that count stages: eight colours, and each again as a jewel set in gold. */
const starColours = {
  green: tiers.green,
  blue: tiers.blue,
  purple: tiers.purple,
  yellow: tiers.orange,
  red: tiers.red,
  gold: tiers.gold,
  tehran: tiers.tehran,
  pinkpurple: tiers.pinkpurple,
};
for (const [word, { full, edge }] of Object.entries(starColours)) {
  table[`frame/ic_card_${word}`] = () => frames.starMark(true, full, edge);
  table[`frame/ic_card_${word}_02`] = () => {
    const setting = frames.starMark(true);
    const jewel = path(star(18, 19, 9.5), full, `stroke="${edge}" stroke-width="2.5" stroke-linejoin="round"`);
    return { ...setting, body: setting.body + jewel };
  };
}
for (const word of ['green', 'blue', 'purple', 'yellow'])
  table[`UIMainWin/UI_Talent/ic_card_${word}`] = table[`frame/ic_card_${word}`]!;
for (const [index, word] of ['green', 'blue', 'purple', 'orange', 'red'].entries()) {
  const { full, edge } = tiers[word as Tier];
  table[`UIMainWin/UI_Hero/frame_stars_${index + 1}`] = () => frames.starMark(true, full, edge);
}

/** Frames and boards that code picks by quality. */
export const framePictures = table;
