import { allSkeletons } from './figures';
import { type Picture, type PictureTable, sheets } from './picture';
import { sourceNames } from './pictures';
import { withOwnIds } from './svg/draw';

/** A picture with at least this many pixels has an image of its own. */
const LARGE = 300_000;

/** A part that this many figures share is not worth loading with any one of them. */
const COMMON_PART = 9;

/** What this many features show may turn up in any window. The code that they share counts for three. */
const EVERYWHERE = 7;
const SHARED_CODE = 'ui';

/** A picture of the theme kit with at most this many pixels costs less beside all others than in an image apart. */
const TINY = 6000;

/** The code of the tiles for items, which are in most windows. */
const ITEM_TILES = 'ui/items';

/** The code of the main screen, and of buttons on it that other code brings. */
const MAIN_SCREEN = ['adventure/main', 'adventure/bossSummon'];

/** Whether most of a group is needed at once. Of the others, windows show a few pictures at a time. */
export const isWhole = (group: string): boolean => /^(start|first|kit|figures? .*)$/.test(group);

/** A picture with its pixels per unit. */
export type ScaledPicture = Picture & { scale: number };

/** All pictures of a table, so that equal ones are equal texts. */
export function readPictures(table: PictureTable): Map<string, ScaledPicture> {
  const read = (drawn: Picture): ScaledPicture => ({
    ...drawn,
    scale: drawn.scale ?? sheets[drawn.sheet ?? 'icons'].scale,
    // What is fitted in joins the body later, and counts its ids from the same beginning.
    body: drawn.fit ? withOwnIds(drawn.body).replace(/_u(\d+)_/g, '_b$1_') : withOwnIds(drawn.body),
    ...(drawn.backdrop && { backdrop: { ...drawn.backdrop, body: withOwnIds(drawn.backdrop.body) } }),
    ...(drawn.fit && { fit: { ...drawn.fit, body: withOwnIds(drawn.fit.body) } }),
  });
  return new Map(Object.entries(table).map(([path, make]) => [path, read(make())]));
}

type Uses = ReadonlyMap<string, ReadonlySet<string>>;

function add(to: Map<string, Set<string>>, path: string, user: string): void {
  const users = to.get(path);
  if (users) users.add(user);
  else to.set(path, new Set([user]));
}

/** The parts of the code that name each picture, whole or by its beginning ("ui/bar_"), as "feature/part". */
function usesInCode(paths: string[]): Uses {
  const uses = new Map<string, Set<string>>();
  for (const { file, name, whole } of sourceNames()) {
    const [, feature = '', part = ''] = file.split(/[\\/]/);
    if (feature === 'gallery' || file.includes('.sample.')) continue;
    const found = whole ? [name] : paths.filter(path => path.startsWith(name));
    for (const path of found) add(uses, path, `${feature}/${part}`);
  }
  return uses;
}

/** The figures that have each part. */
function usesInFigures(): Uses {
  const uses = new Map<string, Set<string>>();
  for (const [figure, { slots }] of Object.entries(allSkeletons().skeletons))
    for (const { sprite } of slots) if (sprite) add(uses, sprite, figure);
  return uses;
}

/** "UIMainWin/UI_Pet/arrow" lies in "UIMainWin/UI_Pet", all else by its bundle. */
function folderOf(path: string): string {
  return path
    .split('/')
    .slice(0, path.startsWith('UIMainWin/') ? 2 : 1)
    .join('/');
}

/**
 * Sorts pictures into images by where they are seen, so that a screen keeps little in memory that it does not show.
 * Answers the group of each path; equal drawings come into the same one.
 */
export function groupPictures(pictures: ReadonlyMap<string, ScaledPicture>): Map<string, string> {
  const inCode = usesInCode([...pictures.keys()]);
  const inFigures = usesInFigures();

  const groupOf = (paths: string[]): string => {
    const [path] = paths as [string];
    const { sheet, width, height, scale } = pictures.get(path)!;
    const pixels = width * height * scale ** 2;
    const figures = [...(inFigures.get(path) ?? [])];
    if (figures.length >= COMMON_PART) return `figures ${figures.length}`;
    if (figures.length) return `figure ${figures[0]}`;
    if (sheet === 'scenery' || pixels > LARGE) return path;
    const parts = paths.flatMap(same => [...(inCode.get(same) ?? [])]);
    const features = new Set(parts.map(part => part.split('/')[0]!));
    if (sheet === 'start') return features.size > 1 || !path.startsWith('start/') ? 'first' : 'start';
    const isCommon = features.size + (features.has(SHARED_CODE) ? 2 : 0) >= EVERYWHERE || parts.includes(ITEM_TILES);
    if (isCommon || (path.startsWith('ui/') && pixels < TINY)) return 'kit';
    const folders = paths.map(folderOf);
    const isMain = MAIN_SCREEN.some(part => parts.includes(part)) || (folders.includes('UIMain') && parts.length > 0);
    if (isMain) return 'main';
    return folders[0]!;
  };

  const alike = new Map<string, string[]>();
  for (const [path, { sheet: _, ...drawing }] of pictures) {
    const key = JSON.stringify(drawing);
    const same = alike.get(key);
    if (same) same.push(path);
    else alike.set(key, [path]);
  }
  const groups = new Map<string, string>();
  for (const paths of alike.values()) {
    const group = groupOf(paths);
    for (const path of paths) groups.set(path, group);
  }
  return groups;
}
