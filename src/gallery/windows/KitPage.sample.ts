import { supplyPlayer } from '../../data/player';
import { PriceTag } from '../../ui/widgets/PriceButton';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import type { Sample } from '../sample';

export default {
  before: () => supplyPlayer({ ownNum: () => 3460 }),
  after(node) {
    node.first(PriceTag)!.show({ Id: 2, num: 50 });
    return node.first(RewardIcons)!.show('1:5000;2:80;4:70;9:6;5:5;6:4;7:3;8:2;10:1');
  },
} satisfies Sample;
