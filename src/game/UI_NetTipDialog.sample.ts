import type { Sample } from '../gallery/sample';

export default { args: [2], backdrop: 'start/scene' } satisfies Sample;
