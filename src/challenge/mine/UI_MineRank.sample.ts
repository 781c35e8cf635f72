import type { Sample } from '../../gallery/sample';
import { enterSampleMine } from './sampleMine';

export default { before: () => enterSampleMine() } satisfies Sample;
