import { clickOf, type Element, prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import {
  Bar,
  Column,
  EmptyState,
  List,
  OpenButton,
  Panel,
  Popup,
  PrimaryButton,
  Row,
  SmallButton,
  Text,
} from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { PricePill, ResIcon } from '../parts';
import { UI_Territory_peon } from './UI_Territory_peon';

const BAR = 480;

/** The tiers of fatigue. The first three are the thirds of the bar; the last lies beyond it. */
const tiers = [
  { text: '充沛', tone: 'green', x: -220 },
  { text: '正常', tone: 'blue', x: -60 },
  { text: '虚弱', tone: 'gold', x: 100 },
  { text: '枯竭', tone: 'red', x: 246 },
] as const;

function Fatigue(): Element {
  return (
    <node w={600} h={100}>
      <Bar name="progress" tone="gold" w={BAR} h={30} x={-60} y={32} />
      {[-1, 1].map(side => (
        <shape color="#FFF0C3" w={4} h={24} x={-60 + (side * BAR) / 6} y={32} />
      ))}
      <Text role="note" text="Zzz…" x={246} y={32} />
      {tiers.map(({ text, tone, x }, i) => (
        <SmallButton
          name={`tier${i}`}
          tone={tone}
          w={108}
          h={50}
          text={text}
          x={x}
          y={-20}
          click={clickOf(UI_Territory_peon, 'tips', `${i}`)}
        />
      ))}
      <node name="tipsNode" y={42}>
        {tiers.map(({ text, x }) => (
          <row src="ui/sheet" h={70} x={x / 5} padding={{ left: 24, right: 24, bottom: 4 }}>
            <Text size={25} text={`${text}：`} />
            <Text size={25} name="desc" />
          </row>
        ))}
      </node>
    </node>
  );
}

export default prefab(() => (
  <Popup name="UI_Territory_peon" use={UI_Territory_peon} title="苦工管理" height="screen" gap={12}>
    <Panel gap={6}>
      <Row gap={0}>
        <Text text="采集次数：" />
        <Text role="price" numbers={null} name="times" />
        <node grow h={10} />
        <RulesButton name="btn_info" rule="HomeGatherRule" />
      </Row>
      <Fatigue />
    </Panel>
    <Panel>
      <Row h={128} gap={18}>
        <node w={120} h={128}>
          <skeleton src="Spine/NPC/kugong" play="idle" scale={0.58} y={-60} />
          <node name="effect" scale={0.6} />
        </node>
        <Column align="start" grow>
          <Text role="heading" name="idleNum" />
          <Text role="heading" name="totalNum" />
        </Column>
        <Column name="addNode" gap={6}>
          <PricePill icon={<ResIcon name="res_icon" />} textName="num" />
          <PrimaryButton name="addBtn" w={190} text="招募" rest={2} click={calls('add')} />
        </Column>
      </Row>
    </Panel>
    <Panel kind="well" grow padding={10} justify="center">
      <List name="list" cell="item_territory_peon" gap={8} />
      <EmptyState name="empty" text="当前没有正在派遣的苦工" />
    </Panel>
    <OpenButton
      name="btn_explore"
      w={230}
      icon="UIMainWin/UI_Territory/ic_explore"
      text="探索"
      click={calls('explore')}
    />
  </Popup>
));
