import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Grid, Panel, Popup, PrimaryButton, RichText, Row, Text } from '../../ui/kit';
import { UI_Fish_Bait } from './UI_Fish_Bait';

export default prefab(() => (
  <Popup name="UI_Fish_Bait" use={UI_Fish_Bait} title="鱼饵背包">
    <Panel>
      <Row gap={18}>
        <ItemIcon name="target" />
        <column grow gap={6} align="start">
          <Text role="heading" name="title" />
          <row gap={8}>
            <Text role="note" text="拥有数量:" />
            <Text role="price" numbers={null} name="num" size={24} />
          </row>
          <RichText name="desc" size={25} />
        </column>
      </Row>
    </Panel>
    <Panel kind="inset">
      <Grid name="list" columns={4} gap={4} justify="start" />
    </Panel>
    <PrimaryButton name="btn_use" text="使用" w={280} h={88} />
  </Popup>
));
