import type { Sample } from '../../../gallery/sample';
import { UserData } from '../../../login/UserData';
import { enterSampleGuild, sampleGuildId } from '../sampleGuild';

export default {
  before: enterSampleGuild,
  get args() {
    return [sampleGuildId(3), UserData.Instance.id];
  },
} satisfies Sample;
