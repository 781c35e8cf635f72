import type { Sample } from '../../gallery/sample';
import { sampleShopper } from '../sampleShopper';

export default { before: () => sampleShopper() } satisfies Sample;
