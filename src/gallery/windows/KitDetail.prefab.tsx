import { prefab } from '../../engine';
import {
  Bar,
  Currency,
  OpenButton,
  Panel,
  Popup,
  PrimaryButton,
  Row,
  SmallButton,
  Stars,
  StatLine,
  Tag,
  Text,
  Tile,
} from '../../ui/kit';

export default prefab(() => (
  <Popup
    name="KitDetail"
    title="随从"
    footer={
      <Row gap={24} stretch={false}>
        <OpenButton w={150} text="助战" />
        <OpenButton w={150} text="组合" />
        <OpenButton w={150} text="突破" />
        <PrimaryButton w={150} text="召唤" />
      </Row>
    }
  >
    <Row>
      <Currency icon="Common/ic_res_spar" text="3,460" />
      <Currency icon="Common/ic_res_coin" text="8.2万" />
      <node grow h={10} />
      <Text role="note" text="玩法" />
    </Row>
    <Panel h={390} padding={0}>
      <mask margins={{ left: 5, right: 5, top: 5, bottom: 5 }}>
        <sprite src="BattleBG/scene_meadow" w={640} h={640} y={60} />
        <skeleton src="Spine/Pet/fox" play="idle" y={-150} scale={1.5} />
      </mask>
      <column margins={{ left: 20, top: 18 }} align="start" gap={8}>
        <Row gap={10} stretch={false}>
          <Tag tone="blue" text="传说" />
          <Text role="sceneLarge" size={32} text="焰尾灵狐" />
        </Row>
        <Stars lit={4} />
      </column>
      <Text role="sceneLarge" text="45级" margins={{ left: 22, bottom: 16 }} />
      <SmallButton tone="blue" w={108} text="锁定" margins={{ right: 140, bottom: 18 }} />
      <SmallButton tone="green" w={108} text="上阵" margins={{ right: 20, bottom: 18 }} />
    </Panel>
    <Panel>
      <Row gap={16}>
        <Tile tone="red" icon="Skill/flame" w={96} />
        <column grow align="start" gap={8}>
          <Text role="heading" text="炽焰冲击 9级" />
          <RichLine />
        </column>
      </Row>
    </Panel>
    <grid stretch columns={2} gap={14}>
      <StatLine text="生命" value="12,480" gain="+320" />
      <StatLine text="攻击" value="2,310" gain="+64" />
      <StatLine text="防御" value="1,120" gain="+28" />
      <StatLine text="敏捷" value="640" gain="+12" />
    </grid>
    <Row>
      <Bar w={320} progress={0.68} text="820/1,200" />
      <node grow h={10} />
      <PrimaryButton text="升级" />
    </Row>
  </Popup>
));

function RichLine() {
  return (
    <rich
      size={25}
      color="#BB7736"
      w={470}
      align="left"
      text="对敌人造成 <color=#EE0404>180%</color> 伤害，并使其灼烧 2 回合"
    />
  );
}
