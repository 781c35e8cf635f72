import { TimeMgr } from '../../core/TimeMgr';
import { supplyPlayer } from '../../data/player';
import { CountdownText } from '../../ui/widgets/Countdown';
import { PriceTag } from '../../ui/widgets/PriceButton';
import { TabPages } from '../../ui/widgets/TabWindow';
import type { Sample } from '../sample';

export default {
  before: () => supplyPlayer({ ownNum: () => 500 }),
  after(node) {
    const [affordable, dear, paid, gone] = node.all(PriceTag);
    affordable!.show({ Id: 2, num: 300 });
    dear!.show({ Id: 1, num: 120_000 });
    paid!.show({ yuan: 68 });
    gone!.disable('已售罄');
    node.first(CountdownText)!.until(TimeMgr.Instance.serverTime + 280_000_000);
    return node.first(TabPages)!.select(2);
  },
} satisfies Sample;
