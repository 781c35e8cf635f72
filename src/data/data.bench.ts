import { buildTables } from '../../content';
import { Config } from './store/Config';
import { type TableName, tableNames } from './store/catalogue';
import { getTableRow } from './store/lookups';
import { entities } from './store/state';
import { buildTrie } from './words/ForbiddenWordUtil';

interface Figure {
  name: string;
  value: number;
  unit: string;
}

const ROWS = 20_000;
const WORDS = 31_000;

/** The fastest of several runs, in milliseconds: whatever else the machine does only adds. `prepare` does not count. */
function fastest(times: number, run: () => void, prepare = () => {}): number {
  const measured = Array.from({ length: times }, () => {
    prepare();
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  return Math.min(...measured);
}

/** The game's own tables, every list repeated under new ids until there are enough rows in all. */
function manyRows(): string {
  const tables = buildTables() as Record<TableName, object>;
  const count = Object.values(tables).reduce((sum, body) => sum + Object.keys(body).length, 0);
  const copies = Math.ceil(ROWS / count);
  for (const name of tableNames) {
    const rows = tables[name];
    if (!Array.isArray(rows) || name === 'Drama') continue;
    tables[name] = Array.from({ length: copies }, (_, copy) =>
      rows.map(row => ({ ...row, Id: row.Id + copy * 1e9 })),
    ).flat();
  }
  return JSON.stringify(tables);
}

function tablesFigures(): Figure[] {
  const text = manyRows();
  const parse = fastest(25, () => JSON.parse(text));
  let tables: Record<TableName, object>;
  const build = fastest(
    25,
    () => {
      Config.Instance.load(name => tables[name]);
      // Some wait until somebody asks for them.
      for (const { table } of entities.values()) if (!table) throw new Error('No rows');
    },
    () => {
      tables = JSON.parse(text);
      entities.clear();
    },
  );
  const ids = (tables!.SkillCfg as { Id: number }[]).map(row => row.Id);
  const lookups = 1_000_000;
  let found = 0;
  const look = fastest(5, () => {
    for (let i = 0; i < lookups; i++) if (getTableRow('SkillCfg', ids[i % ids.length])) found++;
  });
  if (!found) throw new Error('No row was found');
  return [
    { name: 'tables_build_ratio', value: build / parse, unit: 'x JSON.parse' },
    { name: 'table_lookup_ns', value: (look * 1e6) / lookups, unit: 'ns' },
  ];
}

function wordsFigures(): Figure[] {
  let seed = 7;
  const next = (below: number): number => {
    seed = (seed * 48271) % 2147483647;
    return seed % below;
  };
  const ideograph = () => String.fromCharCode(0x4e00 + next(3000));
  const write = (length: number) => Array.from({ length }, ideograph).join('');
  // The last unit of each word never occurs in the text, so that the whole text has to be read.
  const trie = buildTrie(Array.from({ length: WORDS }, () => `${write(1 + next(4))}\u9fa5`));
  const text = Array.from({ length: 20_000 }, () => write(20)).join('，');
  const time = fastest(7, () => {
    if (trie.search(text)) throw new Error('The text holds no blocked word');
  });
  return [{ name: 'blocked_words_mb_per_s', value: Buffer.byteLength(text) / 1000 / time, unit: 'MB/s' }];
}

export default async function data(): Promise<Figure[]> {
  return [...tablesFigures(), ...wordsFigures()];
}
