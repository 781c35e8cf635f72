import { clickOf, prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Text } from '../../ui/kit';
import { item_propsGetWays_bag } from './item_propsGetWays_bag';

export default prefab(() => (
  <button
    name="item_propsGetWays_bag"
    w={136}
    h={164}
    use={item_propsGetWays_bag}
    click={clickOf(item_propsGetWays_bag, 'chose')}
  >
    <sprite name="choose" src="ui/card_on" w={134} h={162} />
    <ItemIcon name="item" y={16} />
    <Text role="note" name="itemName" size={22} w={114} h={30} fit="shrink" margins={{ bottom: 8 }} />
  </button>
));
