import { type Element, Label, prefab, Sprite } from '../../engine';
import { Currency, List, OpenButton, Panel, Popup, Row, Tabs, Text, Tile } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';

export interface Rank {
  place: number;
  name: string;
  head: string;
  level: number;
  power: string;
  guild: string;
}

class KitListRow extends InfiniteCell {
  override UpdateContent({ place, name, head, level, power, guild }: Rank) {
    this.part('medal').active = place <= 3;
    if (place <= 3) this.part('medal', Sprite).path = `UIMainWin/UI_Arena/icon_medal_${place}`;
    this.part('txt_place', Label).text = place <= 3 ? '' : `${place}`;
    this.part('ic_head', Sprite).path = head;
    this.part('txt_name', Label).text = name;
    this.part('txt_note', Label).text = `${level}级 · ${guild}`;
    this.part('txt_power', Label).text = power;
  }
}

function RankRow(): Element {
  return (
    <Row src="ui/row" h={118} gap={16} padding={{ left: 14, right: 26 }} use={KitListRow}>
      <node w={76} h={76}>
        <sprite name="medal" w={76} h={76} fit="inside" />
        <Text role="heading" name="txt_place" />
      </node>
      <Tile w={88} tone="gold" iconName="ic_head" />
      <column grow align="start" gap={6}>
        <Text role="heading" name="txt_name" />
        <Text role="note" name="txt_note" />
      </column>
      <Text role="price" name="txt_power" />
    </Row>
  );
}

export default prefab(() => (
  <Popup name="KitList" title="排行榜" height="screen" gap={0}>
    <Tabs
      tabs={[
        { name: 'tab_1', text: '战力' },
        { name: 'tab_2', text: '等级' },
        { name: 'tab_3', text: '爬塔' },
      ]}
    />
    <Panel kind="inset" grow padding={10}>
      <List name="list">
        <RankRow />
      </List>
    </Panel>
    <Row padding={{ top: 18 }}>
      <Text role="heading" text="我的排名" />
      <Text role="price" text="28" />
      <node grow h={10} />
      <Currency icon="Common/ic_res_fame" text="12.34万" />
      <OpenButton w={150} text="奖励" />
    </Row>
  </Popup>
));
