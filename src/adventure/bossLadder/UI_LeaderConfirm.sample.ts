import type { Sample } from '../../gallery/sample';

export default { args: [{ id: 2, num: 16 }] } satisfies Sample;
