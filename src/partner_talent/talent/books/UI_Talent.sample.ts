import type { Sample } from '../../../gallery/sample';
import { enterSampleScholar } from '../../samples';

export default { before: enterSampleScholar } satisfies Sample;
