import type { Sample } from '../../gallery/sample';
import { sampleProgress } from './sampleProgress';

export default { before: () => sampleProgress(60009, [10005, 10010]) } satisfies Sample;
