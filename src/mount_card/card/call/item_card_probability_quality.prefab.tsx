import { prefab } from '../../../engine';
import { Text } from '../../../ui/kit';
import { item_card_probability_quality } from './item_card_probability_quality';

export default prefab(() => (
  <column
    name="item_card_probability_quality"
    src="ui/card"
    w={614}
    gap={8}
    align="start"
    padding={{ left: 18, right: 18, top: 12, bottom: 18 }}
    use={item_card_probability_quality}
  >
    <Text name="title" />
    <grid name="list" w={578} columns={6} gap={10} justify="start" />
  </column>
));
