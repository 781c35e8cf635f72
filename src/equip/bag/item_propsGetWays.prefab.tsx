import { clickOf, prefab } from '../../engine';
import { SmallButton, Text } from '../../ui/kit';
import { item_propsGetWays } from './item_propsGetWays';

export default prefab(() => (
  <row
    name="item_propsGetWays"
    src="ui/row"
    stretch
    w={588}
    h={88}
    padding={{ left: 24, right: 16 }}
    use={item_propsGetWays}
  >
    <Text name="lb_title" grow h={40} w={10} align="left" />
    <SmallButton name="btn_go" textName="txt_go" rest={0.5} click={clickOf(item_propsGetWays, 'onClickGoto')} />
  </row>
));
