import { EShopId } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { sampleShop } from '../sampleShopper';

export default { before: () => sampleShop(EShopId.grocer, { 10001: 2 }) } satisfies Sample;
