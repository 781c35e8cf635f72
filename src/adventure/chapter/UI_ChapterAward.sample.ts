import type { Sample } from '../../gallery/sample';
import { sampleProgress } from './sampleProgress';

export default { before: () => sampleProgress(20007, [10005]) } satisfies Sample;
