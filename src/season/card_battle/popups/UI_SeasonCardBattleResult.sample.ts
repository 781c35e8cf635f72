import { strToServerKv } from '../../../core/cellText';
import type { Sample } from '../../../gallery/sample';

export default {
  args: [{ fightReward: strToServerKv('31:640;4:30;9:200'), defeatReward: strToServerKv('2:100;6:1;104:5') }],
} satisfies Sample;
