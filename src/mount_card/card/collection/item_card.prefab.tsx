import { prefab } from '../../../engine';
import { Bar, Tag } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { CardHead } from '../cardFace';
import { item_card } from './item_card';

export default prefab(() => (
  <button name="item_card" w={112} h={142} use={item_card} click={calls('showDetail')}>
    <CardHead size={112} y={15} />
    <Bar name="progress" w={112} h={26} y={-57} textName="progressTxt" />
    <Tag name="battle" tone="green" text="战" small x={20} y={72} />
  </button>
));
