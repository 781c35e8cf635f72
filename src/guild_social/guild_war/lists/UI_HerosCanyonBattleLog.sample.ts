import type { Sample } from '../../../gallery/sample';
import { showDayLog } from '../../../ui/lists/DayLog';
import { UIbase } from '../../../ui/window/UIbase';
import { sampleBrief } from '../../rank/samplePlayers';

const fighter = (i: number) => ({ userName: sampleBrief(i).nickName, guildName: i % 2 ? '风暴之翼' : '远山旅团' });

const lines = Array.from({ length: 10 }, (_, i) => ({
  time: 1_772_620_000 - 14_340 * i,
  attack: fighter(i),
  defense: fighter(i + 3),
  isWin: i % 3 !== 1,
}));

export default { after: node => showDayLog(node.get(UIbase)!, lines) } satisfies Sample;
