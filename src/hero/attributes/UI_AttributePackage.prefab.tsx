import { prefab } from '../../engine';
import { Column, EmptyState, Popup, Scroll, Text } from '../../ui/kit';
import { UI_AttributePackage } from './UI_AttributePackage';

export default prefab(() => (
  <Popup name="UI_AttributePackage" title="属性详情" use={UI_AttributePackage} w={520} closeOutside>
    <Scroll name="scView" maxHeight={460} w={420} stretch={false}>
      <Column name="list" w={420} gap={8} />
    </Scroll>
    <EmptyState name="empty" text="暂无属性加成" active={false} />
    <Text role="note" text="所有角色拥有的效果叠加生效" />
  </Popup>
));
