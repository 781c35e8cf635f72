import type { Sample } from '../../../gallery/sample';
import { enterSampleCollector } from '../../samples';

export default { before: enterSampleCollector } satisfies Sample;
