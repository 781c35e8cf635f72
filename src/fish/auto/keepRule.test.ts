import { expect, it } from 'vitest';
import type { FishAutoMode } from '../../core/autoMode';
import { type Catch, keeps } from './keepRule';

const off: FishAutoMode = {
  quality: 1,
  power: false,
  andOr: false,
  attr1_on: false,
  attr2_on: false,
  attr3_on: false,
  attr1: [0, 0],
  attr2: [0, 0],
  attr3: 0,
  mutation: false,
  otherBait: false,
  addSpeed: false,
};
const carp: Catch = {
  Type: 2,
  Quality: 2,
  variation: false,
  attrList: [{ key: 25, value: 9 }],
  exAttrList: [{ key: 102, value: 4 }],
};

it.each<[string, Partial<FishAutoMode>, Partial<Catch>, boolean, boolean]>([
  ['any fish without conditions', {}, {}, false, true],
  ['sundries', {}, { Type: 5 }, true, false],
  ['a quality below the rod’s lowest', {}, { Quality: 1 }, true, false],
  ['a mutated fish below the quality', { quality: 3, mutation: true }, { variation: true }, true, false],
  [
    'a mutated fish whatever else fails',
    { mutation: true, power: true, andOr: true },
    { variation: true },
    false,
    true,
  ],
  ['a stronger fish when only mutation is asked', { mutation: true }, {}, true, false],
  ['"and" without an attribute test is by power alone', { power: true, andOr: true }, {}, true, true],
  ['power or a pair that fails', { power: true, attr1_on: true, attr1: [102, 111] }, {}, true, true],
  ['power and a pair that fails', { power: true, andOr: true, attr1_on: true, attr1: [102, 111] }, {}, true, false],
  ['the second pair with any resistance', { attr2_on: true, attr2: [102, 0], andOr: true }, {}, false, true],
  ['the aquatic pick on a fish', { attr3_on: true, attr3: 25 }, {}, false, false],
  ['the aquatic pick on a creature', { attr3_on: true, attr3: 25 }, { Type: 4 }, false, true],
])('decides about %s', (_name, settings, fish, stronger, kept) => {
  expect(keeps({ ...off, ...settings }, { ...carp, ...fish }, 2, () => stronger)).toBe(kept);
});
