import type { Sample } from '../../gallery/sample';
import { enterSampleArena } from './sampleArena';

export default { before: enterSampleArena } satisfies Sample;
