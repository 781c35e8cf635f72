import { expect, test } from 'vitest';
import { type ConfigDataName, type EarlyDataName, findData } from '../core/DataMgr';
import { helperSources } from '../core/Helper';
import { player } from '../data/player';
import { hasRedPointCheck } from '../ui/redpoint/checks';
import { E_REDPOINT } from '../ui/redpoint/E_REDPOINT';
import { sources } from '../ui/sources';

type DataName = EarlyDataName | ConfigDataName;

const hooks = { player, sources, helperSources };
const defaults = Object.entries(hooks).map(([name, group]) => [name, group, { ...group }] as const);
await import('./dataObjects');
await import('./gameScene');

test('every data object is found by the name of its file', () => {
  const files: Record<string, string> = import.meta.glob(
    ['../**/*.ts', '!../**/*.{test,sample}.ts', '!../{core,net}/**'],
    {
      query: '?raw',
      import: 'default',
      eager: true,
    },
  );
  const calls = Object.values(files).flatMap(code => [...code.matchAll(/\b(?:makeData|registerData)\('(\w+)'/g)]);
  const names = calls.map(([, name]) => name as DataName);
  expect(names).toContain('BagData');
  expect(names.filter(name => !findData(name))).toEqual([]);
});

test('every hook and red point is filled by its feature', () => {
  const unfilled = defaults.flatMap(([name, group, before]) =>
    Object.entries(before)
      .filter(([key, initial]) => group[key as keyof typeof group] === initial)
      .map(([key]) => `${name}.${key}`),
  );
  // The entrances of the time-limited gifts decide for themselves; their key is only announced.
  const unchecked = Object.values(E_REDPOINT).filter(key => key !== 'TIME_LIMITED_GIFT' && !hasRedPointCheck(key));
  expect([...unfilled, ...unchecked]).toEqual([]);
});
