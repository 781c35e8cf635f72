import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Text } from '../../ui/kit';
import { Dropdown } from '../../ui/widgets/Dropdown';
import { BoxWords } from '../../ui/widgets/Setting';
import { calls } from '../../ui/window/buttons';
import { item_territory_autoRow } from './item_territory_autoRow';

export default prefab(() => (
  <sprite name="item_territory_autoRow" src="ui/card" w={618} h={92} use={item_territory_autoRow}>
    <button name="btn_check" w={76} h={84} x={-260} y={2} transition="none" click={calls('B_checked')}>
      <sprite src="ui/check_off" w={52} h={52} />
      <sprite name="checkedNode" src="ui/check_on" w={52} h={52} />
      <sprite name="lock" src="ui/lock" w={36} h={36} />
    </button>
    <ItemIcon x={-184} y={2} />
    <Text name="title" ax={0} x={-140} y={2} use={BoxWords} />
    <Text role="note" text="采集" x={38} y={2} />
    <Dropdown w={222} x={184} y={2} />
  </sprite>
));
