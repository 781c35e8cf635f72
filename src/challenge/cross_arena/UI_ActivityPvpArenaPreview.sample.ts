import type { Sample } from '../../gallery/sample';
import { serverproto } from '../../net/schema';
import { enterSampleEvent } from './sampleEvent';

// During the battle phase this window gives way to that of the battles.
export default { before: () => enterSampleEvent(serverproto.CrossArenaState.CAS_End) } satisfies Sample;
