import type { Sample } from '../../gallery/sample';
import { exampleProgress } from './exampleProgress';

export default { before: () => exampleProgress(60009, [10005, 10010]) } satisfies Sample;
