import type { Sample } from '../../gallery/sample';
import { sampleShop } from '../sampleShopper';

export default { before: () => sampleShop(1, { 10001: 2 }) } satisfies Sample;
