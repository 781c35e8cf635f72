import { EItemId } from '../../core/Enums';
import { supplyPlayer } from '../../data/player';
import type { Sample } from '../../gallery/sample';
import type { DialogData } from '../GameMgr';

const ticket: DialogData = {
  title: '购买挑战券',
  desObj: { des1: '购买', des_icon: EItemId.ticket, des2: '继续挑战其他冒险者' },
  costId: EItemId.spar,
  slider: { maxNum: 99, currNum: 12, ratio: 20 },
  confimText: '购买',
  cancelCallback: () => {},
};

export default {
  args: [ticket],
  before: () => supplyPlayer({ ownNum: () => 3460 }),
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
