import { prefab } from '../../engine';
import { Column, Popup, Row, Section, Text } from '../../ui/kit';
import { ridingLines } from './parts';
import { UI_MountHelp } from './UI_MountHelp';

const w = 548;

export default prefab(() => (
  <Popup name="UI_MountHelp" title="进阶加成" use={UI_MountHelp} w={600} gap={10} closeOutside>
    <Section text="基础属性加成" />
    <Row justify="end" gap={0} padding={{ right: 16 }}>
      <Text role="note" text="当前" />
      <Text role="note" name="next_heading" text="下阶" w={190} align="right" />
    </Row>
    <Column name="ridingStageAttributes" gap={6}>
      {ridingLines(6, w)}
    </Column>
    <Section text="使用中坐骑加成" />
    <Column name="mountAttributes">{ridingLines(1, w)}</Column>
    <Text role="note" name="no_mount" text="无特殊属性" />
  </Popup>
));
