import type { Sample } from '../../../gallery/sample';
import { enterExampleScholar } from '../../samples';

export default { before: enterExampleScholar } satisfies Sample;
