import type { Sample } from '../../gallery/sample';
import { showSampleServers } from './sampleServers';

export default { before: showSampleServers, backdrop: 'start/scene' } satisfies Sample;
