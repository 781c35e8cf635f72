import { clickOf, type Element, prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { TurningLight } from '../../ui/effects/shine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Bar, Column, GoButton, OpenButton, Panel, Popup, Row, TabOff, TabOn, Tag, Text, Vista } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { UI_Territory_goldmine } from './UI_Territory_goldmine';

function Tab({ index }: { index: number }): Element {
  return (
    <button
      name={`nav${index}`}
      w={204}
      h={68}
      transition="none"
      click={clickOf(UI_Territory_goldmine, 'B_nav', `${index}`)}
    >
      <TabOff name="off" />
      <TabOn name="on" />
      <Text role="smallButton" size={28} name="Label" y={2} />
    </button>
  );
}

export default prefab(() => (
  <Popup name="UI_Territory_goldmine" use={UI_Territory_goldmine} title="聚宝盆">
    <Column gap={0}>
      <row name="navNode" gap={4}>
        {[0, 1, 2].map(index => (
          <Tab index={index} />
        ))}
      </row>
      <Vista scene="BattleBG/scene_meadow" h={420}>
        <TurningLight size={400} />
        <sprite name="basin" w={380} h={300} y={-24} />
      </Vista>
    </Column>
    <Panel>
      <Row gap={16}>
        <Bar name="progressBar" tone="gold" w={470} h={38} textName="progressLb" />
        <ItemIcon name="item_tool" />
      </Row>
      <Row justify="center" gap={4}>
        <Text size={25} text="每成功采集他人领地资源，增加" />
        <Text role="gain" name="progressAddLb" />
        <Text size={25} text="进度" />
      </Row>
    </Panel>
    <node w={638} h={84}>
      <RulesButton name="btn_info" rule="HomeTreasureRule" margins={{ left: 0, y: 0 }} />
      <OpenButton name="btn_goto" w={250} text="前往采集" click={calls('B_goto')} />
      <GoButton name="btn_prize" w={250} text="领取奖励" click={calls('B_getPrize')} />
      <OpenButton name="btn_pay" w={390} text="解锁本期聚宝盆" click={calls('B_pay')}>
        <Text role="button" name="price" />
      </OpenButton>
      <Tag name="got" tone="grey" text="txt_got" scale={1.4} />
    </node>
  </Popup>
));
