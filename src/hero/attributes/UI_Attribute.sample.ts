import type { Sample } from '../../gallery/sample';

const record = { atk: 18452, maxHp: 1234567, def: 9360, agi: 2071, critRate: 150, comboRate: 85, damAddRate: 1205 };

export default { args: [record] } satisfies Sample;
