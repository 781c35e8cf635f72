import { expect, it } from 'vitest';
import { buildTables } from '../../content';
import { type Neighbours, neighbour } from '../core/neighbour';
import { player } from '../data/player';
import { serverproto } from '../net/schema';
import { news, type PageName, pageFolders } from '../ui/page/pageTable';
import { hasRedPointCheck } from '../ui/redpoint/checks';
import { E_REDPOINT } from '../ui/redpoint/E_REDPOINT';

const newPlayer = { ...player };
await import('./dataObjects');
await import('./gameScene');

it('every data object is found by the name of its file', () => {
  const files: Record<string, string> = import.meta.glob(
    ['../**/*.ts', '!../**/*.{test,sample}.ts', '!../{core,net}/**'],
    {
      query: '?raw',
      import: 'default',
      eager: true,
    },
  );
  const calls = Object.values(files).flatMap(code => [...code.matchAll(/\b(?:makeData|registerData)\('(\w+)'/g)]);
  const names = calls.map(([, name]) => name as keyof Neighbours);
  expect(names).toContain('BagData');
  expect(names.filter(name => !neighbour(name))).toEqual([]);
});

it('every question about the player and every red point is answered by its feature', () => {
  const unanswered = Object.entries(newPlayer)
    .filter(([key, initial]) => player[key as keyof typeof player] === initial)
    .map(([key]) => key);
  // The entrances of the time-limited gifts decide for themselves; their key is only announced.
  const unchecked = Object.values(E_REDPOINT).filter(key => key !== 'TIME_LIMITED_GIFT' && !hasRedPointCheck(key));
  expect([...unanswered, ...unchecked]).toEqual([]);
});

it('the server counts what tasks ask for', () => {
  const files: Record<string, string> = import.meta.glob(['../../server/features/**/*.ts', '!../../**/*.test.ts'], {
    query: '?raw',
    import: 'default',
    eager: true,
  });
  const counted = new Set(Object.values(files).flatMap(code => code.match(/\bTaskEvent\.\w+/g) ?? []));
  const asked = buildTables().TaskCfg.map(
    ({ TaskCondition }) => `TaskEvent.${serverproto.TaskEvent[Number.parseInt(TaskCondition, 10)]}`,
  );
  expect(asked.filter(event => !counted.has(event))).toEqual([]);
});

it('a window that celebrates a gain opens wherever the player has gone since', () => {
  const layouts: Record<string, string> = import.meta.glob('../**/*.prefab.tsx', {
    query: '?raw',
    import: 'default',
    eager: true,
  });
  const names = pageFolders.flatMap(([, group, names]): readonly PageName[] => (group === 'BATTLE' ? [] : names));
  const celebrates = (name: PageName) =>
    Object.entries(layouts).some(
      ([file, text]) => file.endsWith(`/${name}.prefab.tsx`) && text.includes('<Celebration'),
    );
  const celebrating = names.filter(celebrates);
  expect(celebrating).toContain('UI_GetItem');
  expect(celebrating.filter(name => !news.includes(name))).toEqual([]);
});
