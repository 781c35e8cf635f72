import type { Sample } from '../../gallery/sample';

export default { args: [12, 11], backdrop: 'start/scene' } satisfies Sample;
