import type { Sample } from '../../gallery/sample';
import { enterExampleSchedule } from './exampleSchedule';

export default { args: [1004], before: enterExampleSchedule } satisfies Sample;
