import { TableHelper } from '../../core/TableHelper';
import type { Sample } from '../../gallery/sample';
import { item_war_card } from './item_war_card';

export default {
  backdrop: 'BattleBG/scene_forest',
  after(node) {
    const card = node.get(item_war_card)!;
    card.init(TableHelper.getTableRow('CardCfg', 40001)!, undefined, 8);
    card.showSkill();
  },
} satisfies Sample;
