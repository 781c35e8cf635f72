import { prefab } from '../../engine';
import { EmptyState, Grid, Popup, PrimaryButton } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { UI_MountSelect } from './UI_MountSelect';

export default prefab(() => (
  <Popup
    name="UI_MountSelect"
    title="更换坐骑"
    use={UI_MountSelect}
    w={714}
    gap={26}
    padding={{ left: 26, right: 26, top: 76, bottom: 44 }}
    closeOutside
  >
    <Grid name="nodeItems" columns={3} gap={16} rowGap={18} />
    <EmptyState name="empty" text="还没有坐骑，去马厩解锁一匹吧" />
    <PrimaryButton name="btn_change" text="上阵" click={calls('changeMount')} />
  </Popup>
));
