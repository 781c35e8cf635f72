import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Panel, Popup, PrimaryButton, RoundButton, Text } from '../../ui/kit';
import { UI_Accelerte } from './UI_Accelerte';

export default prefab(() => (
  <Popup name="UI_Accelerate" use={UI_Accelerte} title="加速升级" closeOutside w={560}>
    <Text role="heading" name="needLbl" />
    <Panel kind="inset" gap={14}>
      <ItemIcon name="spNode" />
      <row gap={20}>
        <RoundButton name="leftNode" tone="blue" w={68} icon="ui/minus" />
        <row src="ui/pill_brown" w={190} h={50} justify="center">
          <Text role="pill" name="numLbl" />
        </row>
        <RoundButton name="rightNode" tone="blue" w={68} icon="ui/plus" />
      </row>
      <row gap={6}>
        <Text text="可缩短" />
        <Text role="gain" name="reduceLbl" />
      </row>
    </Panel>
    <PrimaryButton name="confirm" text="加速" w={250} />
  </Popup>
));
