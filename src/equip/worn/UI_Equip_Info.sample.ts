import type { Sample } from '../../gallery/sample';
import { EquipData } from '../EquipData';

const piece = (slot: number) => {
  const record = EquipData.Instance.createRow(200200 + slot)?.pb;
  return { ...record!, suitId: 2, equipLevel: 35 };
};

export default {
  args: [],
  before() {
    EquipData.Instance.equips = [1, 2, 3].map(piece) as never;
    this.args = [piece(4)];
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample & { args: unknown[] };
