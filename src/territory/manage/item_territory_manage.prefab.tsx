import { prefab } from '../../engine';
import { Column, RichText, Text } from '../../ui/kit';
import { item_territory_manage } from './item_territory_manage';

export default prefab(() => (
  <row
    name="item_territory_manage"
    src="ui/card"
    w={618}
    h={148}
    gap={20}
    padding={{ left: 20, right: 12, bottom: 4 }}
    use={item_territory_manage}
  >
    <sprite name="bg" src="ui/tile_green" w={108} h={110}>
      <sprite name="icon" w={90} h={90} y={4} fit="inside" />
      <node name="effect" scale={0.6} />
    </sprite>
    <Column align="start" gap={4}>
      <Text role="heading" size={30} name="title" />
      <RichText name="desc" size={24} lineHeight={32} w={450} align="left" />
    </Column>
  </row>
));
