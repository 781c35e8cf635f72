import { prefab } from '../../engine';
import { RichText } from '../../ui/kit';
import { item_suit_tips } from './item_suit_tips';

export default prefab(() => (
  <column name="item_suit_tips" use={item_suit_tips}>
    <RichText name="info" color="#6C6C6C" size={25} w={528} align="left" lineHeight={36} />
  </column>
));
