import { prefab } from '../../engine';
import { EmptyState, List, Panel, PlaceHead, Popup } from '../../ui/kit';
import { UI_Territory_log } from './UI_Territory_log';

export default prefab(() => (
  <Popup name="UI_Territory_log" use={UI_Territory_log} title="记录" height="screen">
    <PlaceHead place="scenery/band_meadow" keeper="Spine/NPC/kugong" says="谁来过领地，我都记着呢" />
    <Panel kind="well" grow padding={10} justify="center">
      <List name="list" cell="item_territory_log" gap={8} />
      <EmptyState name="empty" text="暂无采集记录" />
    </Panel>
  </Popup>
));
