import { EventMgr } from '../../core/EventMgr';
import { TimeMgr } from '../../core/TimeMgr';
import type { Sample } from '../../gallery/sample';
import { CMD, serverproto } from '../../net/schema';
import { sampleProgress } from '../chapter/sampleProgress';

export default {
  before() {
    sampleProgress(20007, []);
    TimeMgr.Instance.serverTime = Date.parse('2026-03-04T12:00:00+08:00');
    const now = TimeMgr.Instance.serverTimeSec;
    const record = { boxCount: 3, maxBoxCount: 8, nextGetTime: now + 1520, findBeginTime: now - 31_000, findCount: 2 };
    EventMgr.Instance.NetEvent.Dispatch(CMD.SC_HANGING_BOX_NTF, new serverproto.SCHangingBoxNtf(record));
  },
} satisfies Sample;
