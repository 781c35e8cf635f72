import type { Sample } from '../../gallery/sample';
import { enterEquippedRole, samplePiece } from '../samples';

export default {
  args: [],
  before() {
    const equipment = enterEquippedRole();
    equipment.equips[0] = samplePiece(100501, 1, 48);
    equipment.dropArea = [200201, 100303, 100410].map((configId, i) => samplePiece(configId, 20 + i));
    this.args = [equipment.dropArea[0]];
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample & { args: unknown[] };
