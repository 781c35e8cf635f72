import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { colors, Text } from '../../ui/kit';
import { item_season_talent_preview } from './item_season_talent_preview';

export default prefab(() => (
  <node name="item_season_talent_preview" w={112} h={142} use={item_season_talent_preview}>
    <ItemIcon scale={0.9} y={18} />
    <Text role="count" size={21} name="lv" ax={1} x={42} y={-12} />
    <shape color={colors.night} radius={15} w={92} h={30} y={-50}>
      <Text role="pill" size={24} name="attack" />
    </shape>
  </node>
));
