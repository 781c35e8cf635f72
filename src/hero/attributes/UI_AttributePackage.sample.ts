import type { Sample } from '../../gallery/sample';

const values = { 2: 300, 1: 4200, 3: 0, 4: 36, 102: 125, 104: 30 };

export default { args: [Object.entries(values).map(([key, val]) => ({ key: Number(key), val }))] } satisfies Sample;
