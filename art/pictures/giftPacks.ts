import { faces, type Mood } from '../figures/face';
import { personHead } from '../figures/head';
import { emoji } from '../library';
import type { Picture, PictureTable } from '../picture';
import { darker, lighter } from '../svg/colour';
import { circle, fade, glow, group, path, rect, solid, star } from '../svg/draw';
import * as thing from '../svg/things';
import { bodyPicture } from './people';
import { banner } from './windows';

const table: PictureTable = {};
const GIFT = 'UIMainWin/UI_ActivityGift';

/** One of the twins: a face in a hood with a star. */
function twin(x: number, mood: Mood, hairColour: string, hatColour: string): string {
  const head = personHead({ hair: 'short', hairColour, hat: 'hood', hatColour, trim: '#FFD75E' });
  return group(
    `translate(${x} 92) scale(.43)`,
    solid(head + path(star(4, -122, 24), '#FFD23B'), 5),
    group('translate(6 -46)', faces.person[mood]),
  );
}

/** Heads that the packs sell, in a square of 110. */
const heads: Record<string, () => string> = {
  gemini: () => twin(30, 'happy', '#F1A11E', '#35A89C') + twin(80, 'calm', '#8A5233', '#A667E0'),
  cancer: () => solid(emoji('crab', 11, 16, 88) + path(star(55, 17, 12), '#FFD23B'), 2.4),
  owlet: () => solid(emoji('owl', 11, 12, 88) + emoji('ribbon', 58, 6, 34), 2.4),
};
for (const [name, draw] of Object.entries(heads)) {
  table[`Heads/head_${name}`] = () => ({ width: 110, height: 110, body: draw(), sheet: 'more' });
}

const figure = (body: string): Picture => ({ width: 300, height: 300, body, sheet: 'posters' });

const medallion = (head: string, colour: string) => () =>
  figure(
    circle(150, 150, 128, '#8A5A12') +
      circle(150, 150, 123, '#FFE27A') +
      circle(150, 150, 111, darker(colour, 0.3)) +
      glow(150, 150, 111, lighter(colour, 0.7)) +
      group('translate(56 52) scale(1.7)', heads[head]!()),
  );

const carnival = () =>
  figure(
    solid(
      emoji('balloon', 6, 6, 130, true) +
        emoji('party-popper', 170, 30, 120) +
        group('translate(50 86) scale(2.15)', thing.gift('#E4384F', '#FFE27A')),
      4,
    ),
  );

const luckyBag = () =>
  figure(
    solid(
      group('translate(36 20) scale(2.5)', thing.bag('#D9382C', 'clover')) +
        emoji('dragon-face', 6, 176, 112) +
        emoji('rice-ball', 196, 194, 96),
      4,
    ),
  );

/** The name of the plaque, of the figure and of the backgrounds; then what they show. */
type Pack = [plaque: string, figure: string, background: string, place: string, colour: string, draw: () => Picture];

const named = (name: string, place: string, colour: string, draw: () => Picture): Pack => [
  name,
  name,
  name,
  place,
  colour,
  draw,
];

const packs: Pack[] = [
  ['feixingzuoqi', 'saozhou', 'zuoqilibao', 'stars', '#6B4FC4', () => bodyPicture('Mount/broom', 300, 300)],
  named('hero', 'temple', '#C2484F', () => bodyPicture('Hero/jinghong', 300, 300, 'posters', 'ui_show', 1.1)),
  named('gemini', 'stars', '#4A5FC4', medallion('gemini', '#4A5FC4')),
  named('cancer', 'coast', '#1C84A8', medallion('cancer', '#1C84A8')),
  named('owlet', 'forest', '#3E8A3A', medallion('owlet', '#3E8A3A')),
  named('carnival', 'lanterns', '#C2385B', carnival),
  named('dragon_boat', 'hills', '#1E8A5A', luckyBag),
  named('mammoth', 'snow', '#2F6FBF', () => bodyPicture('Mount/mammoth', 300, 300)),
];

/** A streamer, on which the window writes the pack's name. */
function plaque(colour: string): Picture {
  const cloth = fade(lighter(colour, 0.2), darker(colour, 0.15), 6, 70);
  const edge = 'stroke="#FFE27A" stroke-width="4" stroke-linejoin="round"';
  return {
    width: 400,
    height: 84,
    sheet: 'posters',
    body: [
      cloth.defs,
      path('M60 20H4L22 50L4 80H60ZM340 20H396L378 50L396 80H340Z', darker(colour, 0.35), edge),
      rect(40, 4, 320, 66, 14, cloth.fill, edge),
    ].join(''),
  };
}

for (const [name, shown, background, place, colour, draw] of packs) {
  table[`${GIFT}/txt_${name}`] = () => plaque(colour);
  table[`${GIFT}/img_${shown}`] = draw;
  table[`${GIFT}/bg_${background}_1`] = () => ({
    ...banner(632, 434, place, []),
    body: rect(0, 0, 632, 434, 0, colour, 'opacity=".35"'),
  });
  // Behind the rewards; it stretches.
  table[`${GIFT}/bg_${background}_2`] = () => ({
    width: 80,
    height: 80,
    sheet: 'more',
    slice: [28, 28, 28, 28],
    body:
      rect(0, 0, 80, 80, 22, darker(colour, 0.55)) +
      rect(3, 3, 74, 74, 19, lighter(colour, 0.35)) +
      rect(5, 5, 70, 70, 17, darker(colour, 0.25)),
  });
}

/** The adverts of the time-limited gift packs. */
export const giftPackPictures = table;
