import type { Sample } from '../../gallery/sample';
import { enterExampleSchedule } from './exampleSchedule';

export default { args: [1004, 6], before: enterExampleSchedule } satisfies Sample;
