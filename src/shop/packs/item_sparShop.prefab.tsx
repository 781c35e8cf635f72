import { prefab, whole } from '../../engine';
import { Column, SmallButton, Tag, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { item_sparShop } from './item_sparShop';

export default prefab(() => (
  <node name="item_sparShop" w={618} h={132} use={item_sparShop}>
    <row src="ui/row" margins={whole} w={10} h={10} gap={20} padding={{ left: 18, right: 22, bottom: 4 }}>
      <sprite name="icon" w={124} h={116} fit="inside" />
      <Column grow align="start" gap={6}>
        <Text role="heading" size={34} name="title" />
        <Tag name="first" text="首充双倍" h={36} />
      </Column>
      <SmallButton name="btn_buy" tone="blue" w={164} h={62} textName="price" click={calls('buy')} />
    </row>
  </node>
));
