import { prefab } from '../../engine';
import { EmptyState, Grid, Panel, Popup, PrimaryButton } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { UI_MountSelect } from './UI_MountSelect';

export default prefab(() => (
  <Popup name="UI_MountSelect" title="更换坐骑" use={UI_MountSelect} companion closeOutside>
    <Panel kind="well">
      <Grid name="nodeItems" columns={3} gap={7} rowGap={12} />
      <EmptyState name="empty" text="还没有坐骑，去马厩解锁一匹吧" />
    </Panel>
    <PrimaryButton name="btn_change" text="上阵" click={calls('changeMount')} />
  </Popup>
));
