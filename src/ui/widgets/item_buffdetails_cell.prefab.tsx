import { prefab } from '../../engine';
import { RichText, Text } from '../kit';
import { item_buffdetails_cell } from './item_buffdetails_cell';

export default prefab(() => (
  <column name="item_buffdetails_cell" use={item_buffdetails_cell}>
    <column
      name="itembuffdetal"
      src="ui/row"
      w={580}
      align="start"
      gap={6}
      padding={{ left: 22, right: 22, top: 14, bottom: 18 }}
    >
      <Text name="title(Export)" />
      <RichText role="note" name="des(Export)" w={536} align="left" lineHeight={34} />
    </column>
  </column>
));
