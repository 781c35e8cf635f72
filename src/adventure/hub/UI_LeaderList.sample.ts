import type { Sample } from '../../gallery/sample';
import { sampleLadder } from '../bossLadder/sampleLadder';

export default { before: () => sampleLadder() } satisfies Sample;
