import { type Element, prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Check, Panel, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { Dropdown } from '../../ui/widgets/Dropdown';
import { Setting } from '../../ui/widgets/Setting';
import { UI_AutoMode } from './UI_AutoMode';

function Filter({ number }: { number: number }): Element {
  return (
    <Setting name={`attr${number}`} text="属性">
      <Dropdown name={`attrSelect${number}_0`} w={200} />
      <Text text="和" />
      <Dropdown name={`attrSelect${number}_1`} w={214} />
    </Setting>
  );
}

export default prefab(() => (
  <Popup name="UI_AutoMode" use={UI_AutoMode} title="自动模式" closeOutside gap={14} companion>
    <Row gap={0} padding={{ left: 8 }}>
      <Text text="条件不足的装备将自动" />
      <Text role="lack" text="分解" />
      <node grow h={10} />
      <RulesButton rule="txt_auto_tips02" text="说明" />
    </Row>
    <Panel gap={10}>
      <Row justify="between">
        <Text role="heading" text="装备品质" />
        <Dropdown name="qualitySelect" w={340} />
      </Row>
      <Setting name="power" text="装备战力提升时暂停" />
      <Row name="andOr" src="ui/inset" h={66} justify="center" gap={130} padding={{ right: 50 }}>
        <Check name="and" kind="radio" text="同时" />
        <Check name="or" kind="radio" text="或" />
      </Row>
      <Filter number={1} />
      <Filter number={2} />
    </Panel>
    <Panel gap={4}>
      <Setting name="challenge" text="挑战券满时停止" />
      <Setting name="addSpeed" text="切磋加速">
        <Text role="note" name="locked" text="（购买月卡后解锁）" />
      </Setting>
      <Setting name="suit" text="出现套装时停止" />
      <Setting name="usePower" text="切磋消耗">
        <Dropdown name="usePowerNum" w={170} />
        <Text text="体力" />
      </Setting>
    </Panel>
    <PrimaryButton name="btn_start" text="开始" w={300} h={88} />
    <node name="listRoot" floating />
  </Popup>
));
