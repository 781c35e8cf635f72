import { type Element, prefab } from '../../engine';
import { Check, OpenButton, Panel, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { Dropdown } from '../../ui/widgets/Dropdown';
import { Setting } from '../../ui/widgets/Setting';
import { UI_Fish_AutoMode } from './UI_Fish_AutoMode';

function Pair({ number }: { number: number }): Element {
  return (
    <Setting name={`attr${number}`} text="副属性">
      <Dropdown name={`attrSelect${number}_0`} w={180} />
      <Text text="和" />
      <Dropdown name={`attrSelect${number}_1`} w={206} />
    </Setting>
  );
}

export default prefab(() => (
  <Popup name="UI_Fish_AutoMode" use={UI_Fish_AutoMode} title="自动模式" gap={14} companion>
    <Row gap={0} padding={{ left: 8 }}>
      <Text text="条件不足的鱼将" />
      <Text role="lack" text="自动分解" />
    </Row>
    <Panel gap={10}>
      <Row justify="between">
        <Text role="heading" text="鱼品质" />
        <Dropdown name="qualitySelect" w={340} />
      </Row>
      <Setting name="power" text="战力提升时暂停" />
      <Row name="andOr" src="ui/inset" h={66} justify="center" gap={130} padding={{ right: 50 }}>
        <Check name="and" kind="radio" text="同时" />
        <Check name="or" kind="radio" text="或" />
      </Row>
      <Pair number={1} />
      <Pair number={2} />
      <Setting name="attr3" text="水生物基础属性">
        <Dropdown name="attrSelect3" w={240} />
      </Setting>
    </Panel>
    <Panel gap={4}>
      <Setting name="mutation" text="钓上变异鱼时停止" />
      <Setting name="otherBait" text="自动使用背包中其它鱼饵" />
      <Setting name="addSpeed" text="垂钓加速">
        <Text role="note" name="locked" text="（购买钓鱼特权卡后解锁）" />
      </Setting>
    </Panel>
    <Row justify="center" gap={50}>
      <OpenButton name="btn_privilege" text="钓鱼特权" w={230} h={84} />
      <PrimaryButton name="btn_start" text="开始" w={230} h={84} />
    </Row>
    <node name="listRoot" floating />
  </Popup>
));
