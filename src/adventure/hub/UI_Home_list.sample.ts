import type { Sample } from '../../gallery/sample';
import { enterSampleRole } from '../main/sampleRole';

export default { before: () => enterSampleRole(true) } satisfies Sample;
