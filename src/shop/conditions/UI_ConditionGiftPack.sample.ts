import { TimeMgr } from '../../core/TimeMgr';
import type { Sample } from '../../gallery/sample';
import { PayData } from '../pay/PayData';
import { HOUR, sampleShopper } from '../sampleShopper';

export default {
  before() {
    sampleShopper();
    const endTime = TimeMgr.Instance.serverTime + 2.7 * HOUR;
    PayData.Instance.bagList = [1, 2, 3, 16, 17, 18].map(bagId => ({ bagId, isBuy: 0, endTime, popUpTime: 0 }));
  },
} satisfies Sample;
