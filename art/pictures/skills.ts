import { glyph, hasGlyph } from '../library';
import type { Picture } from '../picture';
import { darker, lighter, mix } from '../svg/colour';
import { fade, path, rect, solid } from '../svg/draw';
import { randomRow } from '../svg/random';

/** What a skill is about shows in the colour of its tile. */
const moods: [words: RegExp, colour: string][] = [
  [/poison|snake|spore|mushroom|venom|scorpion|acid|slime/, '#8CC63F'],
  [/fire|flame|burn|lava|volcan|ember|meteor|explo|dragon|bomb|rocket|passion|punch|fist/, '#F0683F'],
  [/ice|frost|frozen|snow|cold|crystal|iceberg/, '#6FC3F0'],
  [/water|wave|drop|fish|tentacle|squid|sea|trident|whale|shark|rain|jelly|splash|angler|crab|octo/, '#3F93DB'],
  [/heal|heart|leaf|sprout|plant|vine|thorn|tree|herb|cactus|clover|life|medit|bandage/, '#4FB56E'],
  [/light|sun|star|gold|crown|spark|energy|bee|chick|polar|ray|halo|holy|angel/, '#F2B12E'],
  [
    /dark|ghost|death|skull|moon|eclipse|magic|shadow|night|bat|hood|spider|laser|alien|soul|stun|card|scream/,
    '#9B66DB',
  ],
  [/shield|wall|stone|armor|steel|robot|metal|rock|scale|boot|run|wind|feather|sprint|evasion|dodg/, '#6F8FB5'],
  [/sword|blade|claw|fang|slash|dagger|spear|arrow|axe|blood|bite|jaw|boar|knife|hit|wolf|bear/, '#E5533F'],
];
const rest = ['#E5533F', '#F2B12E', '#4FB56E', '#3F93DB', '#9B66DB', '#E27FB5'];

function colourOf(name: string): string {
  return moods.find(([words]) => words.test(name))?.[1] ?? rest[Math.floor(randomRow(name)() * rest.length)]!;
}

/** A glyph on a tinted tile, as skills, runes and talents are shown. */
export function glyphTile(name: string, colour = colourOf(name), size = 96): Picture {
  const edge = darker(colour, 0.3);
  const body = fade(lighter(colour, 0.62), colour, 8, size - 8);
  const s = size / 96;
  return {
    width: size,
    height: size,
    body: [
      body.defs,
      `<g transform="scale(${s})">`,
      rect(0, 0, 96, 96, 20, edge),
      rect(4, 4, 88, 88, 16, mix(colour, '#ffffff', 0.72)),
      rect(7, 7, 82, 82, 13, body.fill),
      path('M7 20Q7 7 20 7H76Q89 7 89 20V34Q50 50 7 40Z', '#fff', 'opacity=".22"'),
      solid(glyph(name, 15, 15, 66, mix(colour, '#ffffff', 0.85)), 2.6),
      '</g>',
    ].join(''),
    sheet: 'skills',
  };
}

/** A small round mark over a fighter's head. */
export function buffMark(name: string): Picture {
  const colour = colourOf(name);
  return {
    width: 44,
    height: 44,
    body: `${rect(0, 0, 44, 44, 14, darker(colour, 0.45))}${rect(2.5, 2.5, 39, 39, 12, '#fff')}${rect(4.5, 4.5, 35, 35, 10, colour)}${glyph(name, 7, 7, 30, '#ffffff')}`,
    sheet: 'icons',
  };
}

/** Pictures whose name is that of a glyph need no row of their own. */
export function skillPicture(path: string): Picture | undefined {
  const [bundle, name] = path.split('/') as [string, string];
  if (!hasGlyph(name)) return undefined;
  if (bundle === 'Buff') return buffMark(name);
  if (['Skill', 'Talent', 'TalentSmall', 'Glyphs'].includes(bundle))
    return glyphTile(name, undefined, bundle === 'TalentSmall' ? 64 : 96);
  return undefined;
}
