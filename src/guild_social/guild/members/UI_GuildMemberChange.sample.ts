import type { Sample } from '../../../gallery/sample';
import { G_GuildData } from '../GuildData';
import { enterSampleGuild } from '../sampleGuild';

export default {
  before: enterSampleGuild,
  get args() {
    return [G_GuildData.own!.member[1]];
  },
} satisfies Sample;
