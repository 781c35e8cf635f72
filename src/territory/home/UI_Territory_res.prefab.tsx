import { clickOf, type Element, prefab } from '../../engine';
import { DialogButtons } from '../../ui/dialogs/parts';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Column, DangerButton, Panel, Popup, PrimaryButton, RoundButton, Row, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { LeaderArrows } from '../parts';
import { RaceSide } from './item_territory_res_target';
import { UI_Territory_res } from './UI_Territory_res';

function Step({ step, icon }: { step: string; icon: string }): Element {
  const click = clickOf(UI_Territory_res, 'click', step);
  return <RoundButton name={`btn_${step}`} tone="blue" w={60} icon={icon} click={click} />;
}

export default prefab(() => (
  <Popup name="UI_Territory_res" use={UI_Territory_res} titleName="title">
    <Row justify="center" gap={20}>
      <ItemIcon name="tools" />
      <Column align="start" gap={4}>
        <Text role="note" size={26} text="预计可获得" />
        <Text role="price" size={44} name="resNum" />
      </Column>
    </Row>
    <node w={638} h={216}>
      <RaceSide name="target0" x={-201} />
      <LeaderArrows gap={70} />
      <RaceSide name="target1" x={201} />
    </node>
    <Column name="controls" stretch gap={20}>
      <Panel>
        <Row padding={{ left: 16, right: 16 }}>
          <Text name="idleNum" />
          <node grow h={10} />
          <Text name="maxNum" />
        </Row>
        <Row name="setNumNode" justify="center" gap={18}>
          <Step step="sub" icon="ui/minus" />
          <row src="ui/pill_brown" w={170} h={54} justify="center">
            <Text role="pill" size={36} name="addNum" />
          </row>
          <Step step="add" icon="ui/plus" />
        </Row>
        <Row justify="center" gap={4}>
          <Text text="采集时间：" />
          <Text role="heading" name="time" />
        </Row>
      </Panel>
      <DialogButtons>
        <DangerButton name="btn_back" text="召回" click={calls('back')} />
        <PrimaryButton name="btn_get" text="采集" click={calls('get')} />
      </DialogButtons>
    </Column>
  </Popup>
));
