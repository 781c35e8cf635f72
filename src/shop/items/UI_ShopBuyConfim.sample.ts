import type { Sample } from '../../gallery/sample';
import { sampleShop } from '../sampleShopper';

export default { args: [10001], before: () => sampleShop(1) } satisfies Sample;
