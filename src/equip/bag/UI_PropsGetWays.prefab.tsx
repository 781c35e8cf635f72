import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Column, closing, GoButton, Panel, Popup, RichText, Row, Scroll, Section, Text } from '../../ui/kit';
import { UI_PropsGetWays } from './UI_PropsGetWays';

const does = (data: string) => ({ ...closing, data });

export default prefab(() => (
  <Popup name="UI_PropsGetWays" use={UI_PropsGetWays} title="获取途径" closeOutside w={640}>
    <Row gap={18}>
      <ItemIcon name="icon" />
      <Column grow align="start" gap={6}>
        <Row gap={12} stretch={false}>
          <Text role="heading" name="lb_title" />
          <Text role="gain" name="lb_num" />
        </Row>
        <RichText role="note" name="lb_desc" stretch fit="wrap" align="left" lineHeight={34} />
      </Column>
    </Row>
    <Column name="bag_node" stretch gap={10}>
      <button stretch h={52} transition="none" click={does('B_toggleBag')}>
        <Section text="背包中可使用" margins={{ left: 0, right: 50, y: 0 }} />
        <sprite name="arrow" src="ui/arrow_down" w={38} h={38} margins={{ right: 4, y: 0 }} />
      </button>
      <Column name="bag_content" stretch gap={14}>
        <Panel kind="inset" padding={{ left: 8, right: 8, top: 12, bottom: 10 }}>
          <Scroll name="scView_bag_list" maxHeight={340}>
            <column w={570}>
              <grid name="list_bag" columns={4} gap={4} />
            </column>
          </Scroll>
        </Panel>
        <GoButton text="使用" click={does('B_use')} />
      </Column>
    </Column>
    <Column name="type_base" stretch>
      <Section text="前往获取" />
    </Column>
    <Column name="content" stretch>
      <Scroll name="scView_other" maxHeight={480}>
        <column name="list_other" gap={10} />
      </Scroll>
    </Column>
  </Popup>
));
