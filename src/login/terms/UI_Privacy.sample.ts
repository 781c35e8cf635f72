import type { Sample } from '../../gallery/sample';

export default { backdrop: 'start/scene' } satisfies Sample;
