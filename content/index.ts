import { createHash } from 'node:crypto';
import { TABLES_VERSION } from '../src/data/access/globalDescriptors';
import { catalogue, objectTables, type TableName } from '../src/data/store/catalogue';
import type { TableBodies } from '../src/data/store/cells';
import { adventure } from './adventure';
import { base } from './base';
import { battle } from './battle';
import { challenge } from './challenge';
import { collections } from './collections';
import type { Content } from './content';
import { findModules } from './find';
import { growth } from './growth';
import { guild } from './guild';
import { home } from './home';
import { items } from './items';
import { boxSources } from './items/boxSources';
import { shop } from './shop';

/** A module of `content` under its path, or under its folder's. */
export type Source = [name: string, content: Content];

const textFiles = await findModules<Record<string, Record<string, string>>>(/^texts\/\w+\.ts$/);
const featureFiles = await findModules<{ default: Content }>(/\.content\.ts$/);

/**
 * The game's numbers and texts, by what they are about. To change the balance, start with `battle/strength.ts` (how
 * strong players and enemies are at each step) and `growth/curve.ts` (where players get their strength from). Gift codes
 * are the server's (`server/features/giftCodes.ts`).
 *
 * Features need no line here. Every export of a file in `texts` is a record of language keys, and the default export
 * of every `NAME.content.ts` is a `Content`.
 */
const written: Source[] = [
  ...Object.entries({ base, items, battle, growth }),
  ...collections.map((content): Source => ['collections', content]),
  ...Object.entries({ adventure, home, challenge, guild }),
  ...shop.map((content): Source => ['shop', content]),
  ...featureFiles.map(([path, file]): Source => [path, file.default]),
  ...textFiles.flatMap(([path, file]) => Object.values(file).map((texts): Source => [path, { texts }])),
];
export const modules: Source[] = [...written, ['items/boxSources', boxSources(written.map(([, content]) => content))]];

/** The rows of the language table. A key has one owner. */
function languageRows(sources: Source[]): { Id: number; Key: string; Des: string }[] {
  const owners = new Map<string, string>();
  const clashes: string[] = [];
  const texts = sources.flatMap(([name, { texts = {} }]) => {
    for (const key of Object.keys(texts)) {
      if (owners.has(key)) clashes.push(`The language key "${key}" stands in both ${owners.get(key)} and ${name}`);
      owners.set(key, name);
    }
    return Object.entries(texts);
  });
  if (clashes.length) throw new Error(clashes.join('\n'));
  return texts.map(([Key, Des], index) => ({ Id: index + 1, Key, Des }));
}

type AnyRow = Record<string, unknown>;

/** Puts the cells in the order of the columns and fills those that were left out. */
function complete(table: TableName, row: AnyRow): AnyRow {
  if (table === 'Drama') return row;
  const { Id, ...rest } = row;
  const cells: AnyRow = {};
  for (const [column, kind] of Object.entries(catalogue[table])) {
    cells[column] = row[column] ?? (kind === 'number' ? 0 : '');
    delete rest[column];
  }
  // Unknown columns stay, so that the check can name them.
  return { ...cells, ...rest };
}

function addItemSources(items: AnyRow[], contents: Content[]): void {
  for (const [itemId, jumpId] of contents.flatMap(({ itemSources = [] }) => itemSources)) {
    const item = items.find(({ Id }) => Id === itemId);
    // The check names whatever refers to an item without a row.
    if (item) item['ItemJump'] = [item['ItemJump'], jumpId].filter(Boolean).join(';');
  }
}

/** Names the tables by what is in them. Texts do not count: clients with the old ones play by the same rules. */
function addVersion(bodies: Record<string, unknown>, named: Source[]): void {
  let version = versions.get(named);
  if (!version) {
    version = createHash('sha1').update(JSON.stringify(bodies)).digest('hex').slice(0, 12);
    versions.set(named, version);
  }
  (bodies['GlobalCfg'] as AnyRow[]).push({ Id: TABLES_VERSION, Value: version });
}

const versions = new Map<Source[], string>();

/** The files of all tables, as the game and the server load them. */
export function buildTables(named: Source[] = modules): TableBodies {
  const sources = named.map(([, content]) => content);
  const bodies: Record<string, unknown> = {};
  for (const name of Object.keys(catalogue) as TableName[]) {
    if ((objectTables as readonly string[]).includes(name)) {
      bodies[name] = Object.assign({}, ...sources.map(source => source[name]));
    } else {
      bodies[name] = sources.flatMap(source => (source[name] ?? []) as AnyRow[]).map(row => complete(name, row));
    }
  }
  addItemSources(bodies['ItemCfg'] as AnyRow[], sources);
  addVersion(bodies, named);
  bodies['LanguageCfg'] = languageRows(named);
  return bodies as TableBodies;
}
