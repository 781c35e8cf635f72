import { emoji, glyph } from '../library';
import type { Picture, PictureTable } from '../picture';
import { darker, lighter } from '../svg/colour';
import { circle, ellipse, glow, path, rect, solid, star } from '../svg/draw';
import { edgedSign } from '../svg/marks';
import { shard } from '../svg/things';
import { itemIcon } from './items';

const picture = (width: number, height: number, body: string): Picture => ({ width, height, body, sheet: 'more' });

/** A block to stand on; its front takes a name. */
function pedestal(colour: string): Picture {
  const body =
    rect(6, 14, 192, 84, 12, darker(colour, 0.5)) +
    rect(10, 18, 184, 76, 9, darker(colour, 0.14)) +
    rect(168, 18, 26, 76, 9, darker(colour, 0.26)) +
    rect(0, 0, 204, 28, 12, darker(colour, 0.5)) +
    rect(4, 4, 196, 20, 9, colour) +
    rect(10, 6, 184, 8, 4, lighter(colour, 0.5));
  return { ...picture(204, 98, body), slice: [40, 34, 40, 20] };
}

/** Pictures of the rankings and both arenas. */
export const arenaPictures: PictureTable = {
  'Items/item_awaken_feather_shard': () => itemIcon(shard('#A66BE8', 'feather')),
  'Items/item_awaken_flame_shard': () => itemIcon(shard('#F0662E', 'flame')),
  'UIMainWin/UI_Arena/pedestal_1': () => pedestal('#FFC23B'),
  'UIMainWin/UI_Arena/pedestal_2': () => pedestal('#9DB7D8'),
  'UIMainWin/UI_Arena/pedestal_3': () => pedestal('#DE9158'),
  'UIMainWin/UI_Arena/empty_seat': () =>
    picture(
      180,
      210,
      ellipse(90, 200, 80, 9, '#000000', 'opacity=".18"') +
        path('M32 150V56Q32 14 90 14T148 56V150Z', '#B57A1E') +
        path('M38 150V57Q38 20 90 20T142 57V150Z', '#FFC93B') +
        path('M50 140V60Q50 33 90 33T130 60V140Z', '#D9453A') +
        path(star(90, 76, 22), '#FFE58A') +
        circle(90, 13, 12, '#FFC93B') +
        [26, 134].map(x => rect(x, 160, 20, 42, 7, '#B57A1E')).join('') +
        rect(24, 150, 132, 26, 9, '#E8A82E') +
        rect(34, 130, 112, 30, 14, '#F0624F') +
        [10, 142].map(x => rect(x, 108, 28, 62, 12, '#FFC93B') + circle(x + 14, 116, 8, '#FFE58A')).join(''),
    ),
  'UIMainWin/UI_Arena/ic_log': () => picture(96, 96, edgedSign('scroll')),
  'UIMainWin/UI_Arena/ic_rank': () => picture(96, 96, edgedSign('trophy')),
  'UIMainWin/UI_Arena/ic_reward': () => picture(96, 96, edgedSign('wrapped-gift')),
  'UIMainWin/UI_Arena/ic_mount': () => picture(96, 96, edgedSign('horse-face')),
  'UIMainWin/UI_Arena/ic_shop': () => picture(96, 96, edgedSign('shopping-bags')),
  'UIMainWin/UI_Arena/ic_server': () => picture(96, 96, edgedSign('castle')),
  'UIMainWin/UI_Arena/ic_power': () => picture(64, 64, emoji('fire', 2, 2, 60)),
  'UIMainWin/UI_Arena/cup': () =>
    picture(300, 300, glow(150, 150, 150, '#FFF2B0', 0.9) + solid(emoji('trophy', 45, 50, 210), 4)),
  'UIMainWin/UI_Arena/versus': () =>
    picture(
      140,
      140,
      path(star(70, 70, 68, 48, 10), '#B5382C') +
        path(star(70, 70, 60, 43, 10), '#F0862E') +
        glyph('crossed-swords', 34, 34, 72, '#FFF6D8'),
    ),
};
