import type { Sample } from '../../gallery/sample';
import { EquipData } from '../EquipData';
import { examplePiece } from '../examples';

export default {
  args: [],
  before() {
    EquipData.Instance.equips = [1, 2].map(slot => examplePiece(200200 + slot, slot));
    this.args = [examplePiece(200204, 4)];
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample & { args: unknown[] };
