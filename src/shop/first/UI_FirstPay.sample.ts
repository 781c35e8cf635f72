import type { Sample } from '../../gallery/sample';
import { sampleShopper } from '../sampleShopper';

export default { args: [{ 1: 1234 }], before: () => sampleShopper() } satisfies Sample;
