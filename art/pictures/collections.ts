import { emoji } from '../library';
import type { Picture, PictureTable, Sheet } from '../picture';
import { darker, lighter } from '../svg/colour';
import { glow, group, solid } from '../svg/draw';
import { gear, type Material } from '../svg/gear';
import * as thing from '../svg/things';
import { gearIcon, itemIcon } from './items';
import { bodyPicture } from './people';
import { glyphTile } from './skills';

const table: PictureTable = {};
const small = (body: string, sheet: Sheet = 'more', size = 96): Picture => ({ width: size, height: size, body, sheet });

const mounts =
  'bear boar broom cloud dragon fox gear_cart kite lion mammoth melon_boat phoenix pony rabbit rhino sleigh turtle unicorn'.split(
    ' ',
  );
for (const name of mounts) {
  table[`Mount/ic_mount_${name}`] = () => bodyPicture(`Mount/${name}`, 96, 96, 'more', 'idle', 0, 6);
}

/** Faces and gestures of the chat, in the order of their table. */
const faces =
  'smirking-face face-with-tears-of-joy smiling-face-with-smiling-eyes thumbs-up flexed-biceps waving-hand pouting-face loudly-crying-face astonished-face thinking-face smiling-face-with-sunglasses sleeping-face red-heart face-blowing-a-kiss grinning-face-with-sweat expressionless-face pleading-face grinning-face-with-big-eyes unamused-face face-with-spiral-eyes party-popper clinking-beer-mugs folded-hands raising-hands face-with-hand-over-mouth face-with-monocle rocket white-flag clapping-hands watermelon hugging-face four-leaf-clover'.split(
    ' ',
  );
for (const [index, name] of faces.entries()) {
  // The set's own white flag is a bare rectangle, which looks like a picture that is missing.
  table[`Emoji/anim_${index}_1`] = () => small(name === 'white-flag' ? thing.whiteFlag() : emoji(name, 4, 4, 88));
}

const glyphs: [mark: string, colour: string][] = [
  ['sword-brandish', '#E5533F'],
  ['pointy-sword', '#E5533F'],
  ['sword-spade', '#E5533F'],
  ['magic-swirl', '#9B66DB'],
  ['orb-wand', '#9B66DB'],
  ['sparkles', '#9B66DB'],
  ['checked-shield', '#4798EA'],
  ['stone-wall', '#4798EA'],
  ['castle', '#4798EA'],
  ['linked-rings', '#3EAE8B'],
  ['wolf-howl', '#3EAE8B'],
  ['sound-waves', '#3EAE8B'],
];
for (const [index, [mark, colour]] of glyphs.entries())
  table[`Glyphs/glyph_${index + 1}`] = () => itemIcon(thing.stone(colour, mark));

const suits: (Material & { mark: string })[] = [
  { main: '#E8C08A', trim: '#B5502F', jewel: '#FFE36B', mark: 'walking-boot' },
  { main: '#C9D6FF', trim: '#3B3F99', jewel: '#FFE36B', mark: 'star-swirl' },
  { main: '#BDE8B0', trim: '#1F6B5A', jewel: '#FFB03B', mark: 'dragon-head' },
];
suits.forEach((suit, index) => {
  const place = `${index + 1}`.padStart(2, '0');
  table[`Suit/suit_${index + 1}`] = () => glyphTile(suit.mark, ['#E8703A', '#5B6FD6', '#3EAE6B'][index]);
  for (let slot = 1; slot <= 8; slot++) {
    table[`Equip/ic_suit${place}_${`${slot}`.padStart(2, '0')}`] = () => gearIcon(gear[slot - 1]!(suit, 8));
  }
});

const packs: [price: number, colour: string, pile: number][] = [
  [6, '#3FB7F2', 1],
  [30, '#3FB7F2', 2],
  [68, '#3FB7F2', 3],
  [98, '#8F7BE8', 3],
  [198, '#8F7BE8', 4],
  [328, '#F06FA8', 4],
  [648, '#F06FA8', 5],
  [1998, '#FFB52E', 6],
];
const pileAt: [x: number, y: number, size: number][] = [
  [50, 46, 0.9],
  [8, 62, 0.72],
  [104, 62, 0.72],
  [32, 80, 0.78],
  [82, 82, 0.78],
  [56, 12, 0.7],
];
for (const [price, colour, pile] of packs) {
  table[`RechargeIcon/icon_recharge_${price}`] = () => ({
    width: 180,
    height: 170,
    body:
      glow(90, 90, 86, lighter(colour, 0.4), 0.8) +
      solid(
        (pile > 3 ? group('translate(32 62) scale(1.2)', thing.chest(darker('#C2703A', pile > 5 ? 0 : 0.1))) : '') +
          pileAt
            .slice(0, pile)
            .map(([x, y, s]) => group(`translate(${x} ${pile > 3 ? y - 12 : y}) scale(${s})`, thing.gem(colour)))
            .join(''),
        2.6,
      ),
    sheet: 'more',
  });
}

/** What players collect: mounts, books, glyphs, suits, faces for the chat, packs of crystals. */
export const collectionPictures = table;
