import { prefab } from '../../engine';
import { Column, Panel, Popup, Scroll, Text } from '../../ui/kit';
import { HeadTile } from '../heroes/parts';
import { item_detailsLayout } from './item_detailsLayout';
import { item_heroHead } from './item_heroHead';
import { UI_DrawHeroDetails } from './UI_DrawHeroDetails';

const head = prefab(() => (
  <button name="item_heroHead" w={92} h={92} use={item_heroHead}>
    <HeadTile size={92} />
  </button>
));

const item_layout = prefab(() => (
  <Panel name="item_detailsLayout" w={638} gap={8} align="start" use={[item_detailsLayout, { head }]}>
    <Text name="lb_tips" />
    <grid name="layout" columns={6} gap={10} />
  </Panel>
));

export default prefab(() => (
  <Popup name="UI_DrawHeroDetails" title="召唤详情" use={[UI_DrawHeroDetails, { item_layout }]} closeOutside>
    <Scroll name="scrollView" maxHeight={1020}>
      <Column name="content" w={638} gap={10} />
    </Scroll>
    <Text role="note" text="抽到任意品质角色后自动分解为对应的英雄碎片*10" />
  </Popup>
));
