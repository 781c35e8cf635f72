import { emoji, hasEmoji, hasGlyph } from '../library';
import type { Picture } from '../picture';
import { darker, lighter } from '../svg/colour';
import { fade, path, rect, star } from '../svg/draw';
import { entrance } from '../svg/marks';
import { randomRow } from '../svg/random';
import * as thing from '../svg/things';
import { skillPicture } from './skills';
import { banner } from './windows';

/** Words of picture names that illustrations call something else. */
const meanings: Record<string, string> = {
  coin: 'coin',
  gift: 'wrapped-gift',
  pack: 'wrapped-gift',
  bag: 'money-bag',
  money: 'money-bag',
  chest: 'package',
  box: 'package',
  sign: 'spiral-calendar',
  signin: 'spiral-calendar',
  day: 'spiral-calendar',
  days: 'spiral-calendar',
  task: 'clipboard',
  rank: 'trophy',
  race: 'chequered-flag',
  mail: 'envelope',
  chat: 'speech-balloon',
  friend: 'busts-in-silhouette',
  invite: 'love-letter',
  share: 'loudspeaker',
  notice: 'loudspeaker',
  news: 'loudspeaker',
  shop: 'shopping-bags',
  store: 'shopping-bags',
  charge: 'gem-stone',
  recharge: 'gem-stone',
  pay: 'credit-card',
  fund: 'chart-increasing',
  first: '1st-place-medal',
  pass: 'ticket',
  ticket: 'ticket',
  card: 'flower-playing-cards',
  luck: 'four-leaf-clover',
  lucky: 'four-leaf-clover',
  dice: 'game-die',
  celebration: 'party-popper',
  party: 'party-popper',
  gala: 'party-popper',
  guild: 'castle',
  tower: 'castle',
  war: 'crossed-swords',
  battle: 'crossed-swords',
  fight: 'crossed-swords',
  arena: 'crossed-swords',
  boss: 'ogre',
  dragon: 'dragon-face',
  pet: 'paw-prints',
  hero: 'glowing-star',
  summon: 'glowing-star',
  season: 'maple-leaf',
  fish: 'fish',
  farm: 'sheaf-of-rice',
  home: 'house-with-garden',
  mine: 'pick',
  tree: 'deciduous-tree',
  help: 'red-question-mark',
  set: 'gear',
  setting: 'gear',
  time: 'alarm-clock',
  online: 'hourglass-not-done',
  wheel: 'wheel',
  power: 'high-voltage',
  speed: 'rocket',
  food: 'meat-on-bone',
  bread: 'bread',
  book: 'closed-book',
  wood: 'wood',
  stone: 'rock',
  potion: 'alembic',
  flower: 'blossom',
  seed: 'seedling',
  crown: 'crown',
  medal: 'sports-medal',
  badge: 'military-medal',
  key: 'old-key',
  letter: 'envelope',
  desktop: 'mobile-phone',
  subscribe: 'bell',
  video: 'clapper-board',
};

const wordsOf = (name: string) =>
  name
    .toLowerCase()
    .split(/[_.\-\d]+/)
    .filter(word => word.length > 2 && !/^(img|icon|item|res|main|btn)$/.test(word));

/** The illustration that a name speaks of, if any. */
function illustrationOf(name: string): string | undefined {
  const words = wordsOf(name);
  const whole = words.join('-');
  if (hasEmoji(whole)) return whole;
  return words.map(word => meanings[word] ?? (hasEmoji(word) ? word : undefined)).find(Boolean);
}

const places = ['meadow', 'forest', 'coast', 'desert', 'snow', 'lanterns', 'stars', 'castle', 'temple'];
const people = [
  'Hero/aye',
  'Hero/linglan',
  'Hero/xiaoman',
  'Hero/chidou',
  'Hero/canglan',
  'Hero/yanhua',
  'Hero/yaotian',
  'Hero/xingyu',
  'Partner/cook',
  'Pet/fox',
];

/** A heading board without letters: they are written over it. */
function board(name: string): Picture {
  const colour = ['#E4553D', '#3F78C4', '#8F5BD6', '#2F9E78', '#E8882E'][Math.floor(randomRow(name)() * 5)]!;
  const body = fade(lighter(colour, 0.22), colour, 0, 90);
  return {
    width: 420,
    height: 104,
    body: [
      body.defs,
      path('M0 26H70V104L44 84H0L20 55ZM420 26H350V104L376 84H420L400 55Z', darker(colour, 0.35)),
      rect(38, 6, 344, 84, 24, darker(colour, 0.5)) +
        rect(44, 11, 332, 74, 19, '#FFE9A8') +
        rect(49, 16, 322, 64, 15, body.fill),
      [66, 354].map(x => path(star(x, 48, 12), '#FFE9A8')).join(''),
    ].join(''),
    sheet: 'posters',
  };
}

/**
 * Pictures of offers, seasons and activities come and go with the tables. Those without a row are put together from
 * what their name says: a banner, a heading board, or an icon. Nothing when the name says nothing.
 */
export function guessed(pathOfPicture: string): Picture | undefined {
  const name = pathOfPicture.slice(pathOfPicture.lastIndexOf('/') + 1);
  if (!/^(Items|Common|UIMain|UIMainWin|FunUnlock)\//.test(pathOfPicture)) return undefined;
  if (/^title_|\/title\//.test(name) || pathOfPicture.includes('/title/')) return board(name);
  if (/banner|^bg_|poster|^img_.*(bg|npc)$/i.test(name)) {
    const next = randomRow(name);
    const pick = <T>(list: T[]): T => list[Math.floor(next() * list.length)]!;
    return banner(680, 200, pick(places), [pick(people)]);
  }
  const illustration = illustrationOf(name);
  const colour = ['#E5836F', '#E8B04A', '#7DB86B', '#5FA9D9', '#9A82D6', '#D67FAE'][Math.floor(randomRow(name)() * 6)]!;
  const size = { width: 96, height: 96, sheet: 'more' as const };
  if (illustration) {
    const drawn = emoji(illustration, 18, 18, 60);
    return {
      ...size,
      body: pathOfPicture.startsWith('UIMain') ? entrance(colour, drawn) : emoji(illustration, 6, 6, 84),
    };
  }
  const mark = [wordsOf(name).join('-'), ...wordsOf(name)].find(hasGlyph);
  return mark ? { ...size, body: thing.stone(colour, mark) } : skillPicture(`Skill/${name}`);
}
