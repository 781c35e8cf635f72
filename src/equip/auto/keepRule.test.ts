import { expect, it } from 'vitest';
import type { EquipAutoMode } from '../../core/autoMode';
import { keeps } from './keepRule';

const usual: EquipAutoMode = {
  quality: 3,
  power: true,
  andOr: false,
  attr1_on: false,
  attr2_on: false,
  attr1: [0, 0],
  attr2: [0, 0],
  challenge: false,
  addSpeed: false,
  suit: false,
  usePower: true,
  usePowerNum: 1,
};
const piece = {
  id: 1,
  configId: 1,
  equipLevel: 1,
  equipType: 1,
  quality: 3,
  suitId: 1,
  attrList: [],
  exAttrList: [
    { key: 102, value: 50 },
    { key: 111, value: 0 },
  ],
};

it.each<[string, Partial<EquipAutoMode>, ifStronger: boolean, ifWeaker: boolean]>([
  ['by power alone', {}, true, false],
  ['"and" without a filter is by power alone, too', { andOr: true }, true, false],
  ['below the quality', { quality: 4 }, false, false],
  ['a suit piece, whatever its quality', { quality: 4, suit: true }, true, true],
  ['without any condition', { power: false }, true, true],
  ['power or a filter that holds', { attr1_on: true, attr1: [102, 0] }, true, true],
  ['power and a filter that holds', { andOr: true, attr1_on: true, attr1: [102, 0] }, true, false],
  ['power and a filter that fails', { andOr: true, attr1_on: true, attr1: [103, 0] }, false, false],
  ['an attribute of 0 is absent', { power: false, attr1_on: true, attr1: [102, 111] }, false, false],
  [
    'either filter is enough',
    { power: false, andOr: true, attr1_on: true, attr1: [103, 0], attr2_on: true },
    true,
    true,
  ],
])('what the automatic mode keeps: %s', (_, changes, ifStronger, ifWeaker) => {
  const kept = [true, false].map(stronger => keeps({ ...usual, ...changes }, piece, () => stronger));
  expect(kept).toEqual([ifStronger, ifWeaker]);
});
