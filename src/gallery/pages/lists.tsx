import { build, Label, type Node } from '../../engine';
import '../../game/layouts';
import { Carousel, GoButton, List, PlaceButton, Row, Table, Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { SuperPageView } from '../../ui/lists/SuperPageView';
import { TableView, TableViewCell } from '../../ui/lists/TableView';
import { item_powerChange } from '../../ui/power/item_powerChange';
import powerChange from '../../ui/power/item_powerChange.prefab';
import { E_REDPOINT_TYPE } from '../../ui/redpoint/item_redpoint';
import { RedPointMgr } from '../../ui/redpoint/RedPointMgr';
import { entry, type GalleryPage } from '../page';

class NumberCell extends InfiniteCell {
  override UpdateContent(row: number) {
    this.part('number', Label).text = `${row}`;
  }
}

class NumberRow extends TableViewCell {
  override updateData(row: number) {
    this.part('number', Label).text = `第 ${row + 1} 行`;
  }
}

const numbers = Array.from({ length: 10_000 }, (_, i) => i + 1);

const looks = [
  [E_REDPOINT_TYPE.POINT, 'pet', '随从'],
  [E_REDPOINT_TYPE.NEW, 'card', '符文卡'],
  [E_REDPOINT_TYPE.PEON, 'territory', '家园'],
  [E_REDPOINT_TYPE.FISH, 'fish', '钓鱼'],
  [E_REDPOINT_TYPE.NEW_LABEL, 'mount', '坐骑'],
] as const;

function showPower(place: Node): void {
  place.clear();
  const popup = place.addChild(powerChange.create());
  // In the game it is above the middle of the screen.
  popup.y = -330;
  void popup.get(item_powerChange)!.init(1995, Math.random() < 0.5 ? 10 : -96);
}

export default {
  title: 'Lists',
  bundles: ['FunUnlock', 'Heads'],
  entries: [
    entry('ten thousand cells to the right, a dozen of them there', () => {
      const node = build(
        <List name="list" horizontal w={660} h={110}>
          <column src="ui/card" w={110} justify="center" use={NumberCell}>
            <Text role="heading" name="number" />
          </column>
        </List>,
      );
      node.get(InfiniteList)!.setRows(numbers);
      return node;
    }),
    entry('a table of rows of one size', () => {
      const node = build(
        <Table w={660} h={260}>
          <Row src="ui/row" w={640} h={74} padding={{ left: 24 }} use={NumberRow}>
            <Text name="number" />
          </Row>
        </Table>,
      );
      node.get(TableView)!.setData(numbers.slice(0, 40));
      return node;
    }),
    entry('a carousel: drag it', () => {
      const node = build(
        <mask w={660} h={380}>
          <Carousel y={-90} w={660} h={380} distance={180}>
            {[110001, 110002, 110003, 110004, 110005, 110006].map(head => (
              <sprite src={`Heads/head_${head}`} w={170} h={170} />
            ))}
          </Carousel>
        </mask>,
      );
      node.first(SuperPageView)!.init_data({});
      return node;
    }),
    entry('badges in their five looks', () => {
      const node = build(
        <row gap={20}>
          {looks.map(([, icon, text]) => (
            <PlaceButton icon={`FunUnlock/${icon}`} text={text} />
          ))}
        </row>,
      );
      for (const [i, [look]] of looks.entries()) RedPointMgr.Instance.show(node.children[i]!, look);
      return node;
    }),
    entry('the fight power rolls', () => {
      const node: Node = build(
        <column gap={20}>
          <node name="place" w={600} h={120} />
          <GoButton text="变强" click={() => showPower(node.child('place')!)} />
        </column>,
      );
      return node;
    }),
  ],
} satisfies GalleryPage;
