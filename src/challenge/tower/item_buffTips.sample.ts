import type { Sample } from '../../gallery/sample';
import { item_buffTips } from './item_buffTips';

export default { after: node => node.first(item_buffTips)!.init('暴击3级\n暴击+12.0%') } satisfies Sample;
