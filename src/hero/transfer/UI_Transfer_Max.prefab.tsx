import { prefab } from '../../engine';
import { Column, Popup, Section, StatLine, Text, Vista } from '../../ui/kit';
import { UI_Transfer_Max } from './UI_Transfer_Max';

export default prefab(() => (
  <Popup name="UI_Transfer_Max" title="晋升手册" use={UI_Transfer_Max}>
    <Vista picture="scenery/altar" h={420}>
      <sprite name="job_name_bg" w={250} h={290} y={-12}>
        <sprite name="ic_level" w={150} h={150} y={38} fit="inside" />
        <Text role="scene" size={34} name="nowName" y={-86} />
      </sprite>
    </Vista>
    <Text role="price" text="等级已达上限" />
    <Section text="当前属性" />
    <Column name="attrList" gap={8}>
      {[0, 1, 2, 3].map(i => (
        <row name={`item_${i}`}>
          <StatLine name="now" textName="key" valueName="val" w={638} />
        </row>
      ))}
    </Column>
  </Popup>
));
