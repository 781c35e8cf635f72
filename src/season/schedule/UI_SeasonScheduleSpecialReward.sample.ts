import type { Sample } from '../../gallery/sample';

export default { args: [100606, true] } satisfies Sample;
