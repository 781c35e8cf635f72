import type { Sample } from '../../gallery/sample';

export default { args: [1007] } satisfies Sample;
