import { talents } from '../../content/battle/talents';
import { emoji } from '../library';
import type { PictureTable } from '../picture';
import { ellipse, glow, group, path, rect } from '../svg/draw';
import * as thing from '../svg/things';
import { itemIcon } from './items';

const flame =
  'M0 0C-34 0 -46 -30 -32 -58C-28 -46 -22 -44 -18 -44C-22 -70 -8 -92 8 -108C8 -80 42 -66 42 -34C42 -12 24 0 0 0Z';

const table: PictureTable = {
  'Items/item_glyph_bag': () => itemIcon(thing.bag('#7A5BD0', 'rune-stone')),
  'UIMainWin/UI_Brigade/bread': () => itemIcon(emoji('bread', 4, 4, 88)),
  'UIMainWin/UI_Brigade/heart': () => itemIcon(emoji('red-heart', 2, 2, 92)),
  'UIMainWin/UI_Brigade/gift': () => itemIcon(thing.gift('#E4553D', '#FFD75E')),
  'UIMainWin/UI_Brigade/flame': () => ({
    width: 110,
    height: 120,
    sheet: 'more',
    body: group(
      'translate(53 116)',
      path(flame, '#F4622B'),
      group('scale(.72)', path(flame, '#FFA62E')),
      group('scale(.42)', path(flame, '#FFE98A')),
    ),
  }),
  'UIMainWin/UI_Talent/desk': () => ({
    width: 240,
    height: 130,
    sheet: 'more',
    body: [
      ellipse(120, 116, 108, 13, '#000', 'opacity=".22"'),
      rect(36, 92, 168, 26, 10, '#3E3478'),
      rect(70, 34, 100, 62, 6, '#5A4B9E'),
      rect(136, 34, 34, 62, 6, '#4B3F8A'),
      glow(120, 66, 22, '#FFE58A', 0.9, 0.3),
      rect(14, 12, 212, 28, 12, '#7463C2'),
      rect(14, 12, 212, 9, 5, '#A293E6'),
    ].join(''),
  }),
};

/** Covers by the type of book: reds, blues, greens and purples. */
const covers = [
  ['#D9483F', '#E8703A', '#B5395F'],
  ['#3F78C4', '#35A0C8', '#4B57B8'],
  ['#4FAE5B', '#35A89C', '#7FA63A'],
  ['#8F66CF', '#C2902A', '#B05AB8'],
];
for (const [index, { id, type, icon }] of talents.entries())
  table[`Talent/book_${id}`] = () => itemIcon(thing.book(covers[type - 1]![index % 3]!, icon));

/** The partners' camp and the talent books. */
export const partnerTalentPictures = table;
