import type { Sample } from '../../gallery/sample';
import { sampleLadder } from './sampleLadder';

export default { args: [3], before: () => sampleLadder() } satisfies Sample;
