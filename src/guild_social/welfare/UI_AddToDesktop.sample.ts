import { enterSampleRole } from '../../adventure/main/sampleRole';
import type { Sample } from '../../gallery/sample';

export default { before: () => enterSampleRole(true) } satisfies Sample;
