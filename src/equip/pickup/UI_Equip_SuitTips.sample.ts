import type { Sample } from '../../gallery/sample';
import { EquipData } from '../EquipData';
import { samplePiece } from '../samples';

export default {
  args: [],
  before() {
    EquipData.Instance.equips = [1, 2].map(slot => samplePiece(200200 + slot, slot));
    this.args = [samplePiece(200204, 4)];
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample & { args: unknown[] };
