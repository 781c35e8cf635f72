import type { Sample } from '../../gallery/sample';
import { sampleLadder } from './sampleLadder';

export default { before: () => sampleLadder() } satisfies Sample;
