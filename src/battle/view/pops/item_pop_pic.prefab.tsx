import { prefab } from '../../../engine';
import { Text } from '../../../ui/kit';
import { item_pop_pic } from './item_pop';

const words = [
  ['combo', 'BattleWin/pop_combo', '#FFC95C'],
  ['counterattack', 'BattleWin/pop_counterattack', '#FF9C85'],
  ['dodge', 'BattleWin/pop_dodge', '#A8E6FF'],
  ['vertigo', 'BattleWin/pop_vertigo', '#E3CCFF'],
] as const;

export default prefab(() => (
  <node name="item_pop_pic" use={item_pop_pic}>
    {words.map(([name, icon, color]) => (
      <row name={name} gap={4} y={52}>
        <sprite src={icon} w={46} h={46} />
        <Text role="sceneLarge" color={color} text={`txt_battle_${name}`} />
      </row>
    ))}
  </node>
));
