import { prefab, whole } from '../../../engine';
import { Bar, Text } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { BookIcon } from '../item_talent_star';
import { item_talent_listItem } from './item_talent_listItem';

export default prefab(() => (
  <button name="item_talent_listItem" w={144} h={200} use={item_talent_listItem} click={calls('B_click')}>
    <sprite src="ui/card" margins={whole} />
    <BookIcon y={36} />
    <Text role="count" size={22} name="lv" ax={0} x={-48} y={72} />
    <Text size={25} name="title" y={-42} />
    <node name="pieces" y={-74}>
      <Bar name="progress" textName="progressNum" w={112} h={24} x={8} />
      <sprite name="piece" w={32} h={32} x={-52} />
    </node>
    <Text role="note" size={21} name="missing" text="未获得" y={-74} />
  </button>
));
