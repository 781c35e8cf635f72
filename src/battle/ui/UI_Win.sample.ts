import type { Sample } from '../../gallery/sample';
import { BattleMode, EBattleMode } from '../BattleMode';
import { UI_Win } from './UI_Win';

const rewards = [
  { key: 4, value: 36 },
  { key: 1, value: 1260 },
  { key: 3, value: 480 },
];

/** In the tower, where the window has most to show. */
export default {
  args: ['init', rewards],
  backdrop: 'BattleBG/scene_forest',
  before() {
    BattleMode.curMode = EBattleMode.TOWER;
  },
  after: node => node.get(UI_Win)!.unscheduleAll(),
} satisfies Sample;
