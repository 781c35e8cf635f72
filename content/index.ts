import { catalogue, objectTables, type TableName } from '../src/data/store/catalogue';
import type { TableBodies } from '../src/data/store/cells';
import { adventure } from './adventure';
import { base } from './base';
import { battle } from './battle';
import { challenge } from './challenge';
import { collections } from './collections';
import type { Content } from './content';
import { growth } from './growth';
import { guild } from './guild';
import { home } from './home';
import { items } from './items';
import { shop } from './shop';
import { texts } from './texts';

/**
 * The game's numbers and texts, by what they are about. To change the balance, start with `battle/strength.ts` (how
 * strong players and enemies are at each step) and `growth/curve.ts` (where players get their strength from).
 */
const modules: Content[] = [
  base,
  { texts },
  items,
  battle,
  growth,
  ...collections,
  adventure,
  home,
  challenge,
  guild,
  shop,
];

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

/** The files of all tables, as the game and the server load them. */
export function buildTables(sources: Content[] = modules): TableBodies {
  const bodies: Record<string, unknown> = {};
  for (const name of Object.keys(catalogue) as TableName[]) {
    if ((objectTables as readonly string[]).includes(name)) {
      bodies[name] = Object.assign({}, ...sources.map(source => source[name]));
    } else {
      bodies[name] = sources.flatMap(source => (source[name] ?? []) as AnyRow[]).map(row => complete(name, row));
    }
  }
  const texts = sources.flatMap(source => Object.entries(source.texts ?? {}));
  bodies['LanguageCfg'] = texts.map(([Key, Des], index) => ({ Id: index + 1, Key, Des }));
  return bodies as TableBodies;
}
