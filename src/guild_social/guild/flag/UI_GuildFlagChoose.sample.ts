import type { Sample } from '../../../gallery/sample';

import { enterSampleGuild } from '../sampleGuild';

export default { before: enterSampleGuild, args: [3] } satisfies Sample;
