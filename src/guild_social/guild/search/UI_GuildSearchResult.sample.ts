import type { Sample } from '../../../gallery/sample';

import { enterSampleGuild, sampleGuildId } from '../sampleGuild';

export default { before: enterSampleGuild, args: [sampleGuildId(4)] } satisfies Sample;
