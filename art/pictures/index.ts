import { readFileSync } from 'node:fs';
import { tablePictures } from '../../content/pictures';
import { filesBelow } from '../../tools/files';
import { allSkeletons, startSkeletons } from '../figures';
import type { Picture, PictureTable } from '../picture';
import { activityPictures } from './activity';
import { adventurePictures } from './adventure';
import { arenaPictures } from './arena';
import { backdropPictures } from './backdrops';
import { battlePictures } from './battle';
import { cardPictures } from './cards';
import { collectionPictures } from './collections';
import { crusadePictures } from './crusade';
import { effectPictures } from './effects';
import { framePictures } from './frames';
import { giftPackPictures } from './giftPacks';
import { guildPictures } from './guild';
import { heroPictures } from './hero';
import { itemPictures } from './items';
import { kitPictures } from './kit';
import { luckPictures } from './luck';
import { minePictures } from './mine';
import { partnerTalentPictures } from './partnerTalent';
import { peoplePictures } from './people';
import { petPictures } from './pet';
import { fishPicture, pondPictures } from './pond';
import { sceneryPictures } from './scenery';
import { seasonPictures } from './season';
import { shopPictures } from './shop';
import { skillPicture } from './skills';
import { territoryPictures } from './territory';
import { towerPictures } from './tower';
import { warPictures } from './war';
import { welcomePictures } from './welcome';
import { welfarePictures } from './welfare';
import { windowPictures } from './windows';

/** Pictures with a row of their own. */
export const rows: PictureTable = {
  ...kitPictures,
  ...effectPictures,
  ...backdropPictures,
  ...battlePictures,
  ...arenaPictures,
  ...towerPictures,
  ...territoryPictures,
  ...minePictures,
  ...framePictures,
  ...itemPictures,
  ...collectionPictures,
  ...cardPictures,
  ...partnerTalentPictures,
  ...windowPictures,
  ...heroPictures,
  ...guildPictures,
  ...warPictures,
  ...welfarePictures,
  ...adventurePictures,
  ...activityPictures,
  ...luckPictures,
  ...giftPackPictures,
  ...petPictures,
  ...pondPictures,
  ...peoplePictures,
  ...sceneryPictures,
  ...seasonPictures,
  ...crusadePictures,
  ...shopPictures,
  ...welcomePictures,
};

/** What a path is drawn as: its own row, or the rule for its kind. Nothing for a path that nobody foresaw. */
export function drawingOf(path: string): (() => Picture) | undefined {
  if (Object.hasOwn(rows, path)) return rows[path];
  const byRule = skillPicture(path) ?? fishPicture(path);
  return byRule && (() => byRule);
}

/** Bundles that hold pictures, by the first part of a path. */
const bundles =
  /^(?:ui|start|fx|Common|Mount|UIMain|UIMainWin|Heads|headframe|NpcBody|Equip|Cards_big|Cards_ic|frame|BattleBG|BattleWin|Items|Herodraw|Fish|FishSpine|Skill|Suit|RechargeIcon|HeroDrawIcon|Buff|Emoji|FunUnlock|Glyphs|Talent|TalentSmall|scenery)\/[\w./-]*[A-Za-z0-9]$/;

/** A picture's path in a file of the code: whole, or the beginning of a text such as `ui/bar_${colour}`. */
export interface SourceName {
  file: string;
  name: string;
  whole: boolean;
}

export function sourceNames(folder = 'src'): SourceName[] {
  const found: SourceName[] = [];
  for (const file of filesBelow(folder)) {
    if (!/\.tsx?$/.test(file) || /\.(test|bench)\./.test(file)) continue;
    for (const [, name, end] of readFileSync(file, 'utf8')
      .replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '')
      .matchAll(/["'`]([A-Za-z_]+\/[\w./-]+)(["'`]|\$\{)/g)) {
      const whole = end !== '${';
      if (bundles.test(whole ? name! : `${name}0`) && (whole || !name!.endsWith('/')))
        found.push({ file, name: name!, whole });
    }
  }
  return found;
}

/** Paths of pictures that layouts and code name as plain texts. */
export function sourcePictures(): string[] {
  return [...new Set(sourceNames().flatMap(({ name, whole }) => (whole ? [name] : [])))].sort();
}

/** Every picture of the game by its path. `npm run content` names the paths that nobody has drawn. */
export function allPictures(): PictureTable {
  const table: PictureTable = { ...rows, ...startSkeletons().pictures, ...allSkeletons().pictures };
  for (const path of [...tablePictures().keys(), ...sourcePictures()]) {
    const drawing = table[path] ?? drawingOf(path);
    if (drawing) table[path] = drawing;
  }
  return table;
}
