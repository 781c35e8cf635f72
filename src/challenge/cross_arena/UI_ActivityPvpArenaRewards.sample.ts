import type { Sample } from '../../gallery/sample';
import { enterSampleEvent } from './sampleEvent';

export default { before: enterSampleEvent } satisfies Sample;
