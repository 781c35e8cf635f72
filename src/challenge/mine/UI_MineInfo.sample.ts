import type { Sample } from '../../gallery/sample';
import { enterSampleMine } from './sampleMine';

export default { before: () => enterSampleMine(), args: [201] } satisfies Sample;
