import { prefab } from '../../../engine';
import { LevelRow } from '../../../ui/widgets/LevelRow';
import { item_carry_level } from './item_carry_level';

export default prefab(() => (
  <LevelRow
    name="item_carry_level"
    use={item_carry_level}
    level="lvLbl"
    condition="condition"
    progress="proLbl"
    caption="属性加成"
    bonus="attrLbl"
  />
));
