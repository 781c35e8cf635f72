import type { Sample } from '../../gallery/sample';
import { exampleProgress } from './exampleProgress';

export default { before: () => exampleProgress(20007, [10005]) } satisfies Sample;
