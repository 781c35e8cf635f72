import type { Sample } from '../../gallery/sample';
import { sampleBrief } from '../../guild_social/rank/samplePlayers';
import { UIbase } from '../../ui/window/UIbase';
import { showBattleLog } from './BattleLog';
import { enterSampleEvent, sampleServers } from './sampleEvent';

const own = { userName: '星野的小旅人', serveiceName: sampleServers[0]! };

const lines = Array.from({ length: 10 }, (_, i) => {
  const other = { userName: sampleBrief(i).nickName, serveiceName: sampleServers[i % 4]! };
  const [attack, defense] = i % 3 === 2 ? [other, own] : [own, other];
  return { time: 1_772_620_000 - 17_340 * i, attack, defense, isWin: i % 4 !== 1 };
});

export default { before: enterSampleEvent, after: node => showBattleLog(node.get(UIbase)!, lines) } satisfies Sample;
