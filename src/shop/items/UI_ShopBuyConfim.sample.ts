import { EShopId } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { sampleShop } from '../sampleShopper';

export default { args: [10001], before: () => sampleShop(EShopId.grocer) } satisfies Sample;
