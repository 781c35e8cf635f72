import type { Sample } from '../../gallery/sample';
import { enterSampleGoblin } from './sampleGoblin';

export default { before: enterSampleGoblin } satisfies Sample;
