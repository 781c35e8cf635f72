import { prefab } from '../../engine';
import { EmptyState, Panel, Popup, Scroll } from '../../ui/kit';
import { UI_Notice } from './UI_Notice';

export default prefab(() => (
  <Popup name="UI_Notice" use={UI_Notice} title="公告">
    <Panel kind="well" padding={14}>
      <Scroll name="scrollView" maxHeight={900}>
        <column name="content" gap={12} />
      </Scroll>
      <EmptyState name="empty" text="暂时没有公告" active={false} />
    </Panel>
  </Popup>
));
