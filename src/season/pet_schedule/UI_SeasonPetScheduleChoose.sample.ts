import type { Sample } from '../../gallery/sample';
import { enterSampleSchedule } from './sampleSchedule';

export default { args: [1004, 6], before: enterSampleSchedule } satisfies Sample;
