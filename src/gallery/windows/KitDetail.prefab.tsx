import { type Element, prefab } from '../../engine';
import {
  Chosen,
  Currency,
  Dot,
  Grid,
  OpenButton,
  Panel,
  Popup,
  PrimaryButton,
  RichText,
  Row,
  SkillIcon,
  SmallButton,
  Stars,
  StatLine,
  Tag,
  Text,
  Tile,
  type TileTone,
  Trait,
  Vista,
} from '../../ui/kit';

const pets: [head: number, tone: TileTone, level: number][] = [
  [2301, 'orange', 45],
  [2501, 'red', 38],
  [2502, 'orange', 40],
  [2403, 'purple', 33],
  [2402, 'purple', 30],
  [2302, 'blue', 21],
  [2203, 'blue', 20],
  [2202, 'green', 12],
  [2303, 'green', 9],
];

/** A window about one thing of many: the chosen one alive above, all of them below. */
export default prefab(() => (
  <Popup
    name="KitDetail"
    title="随从"
    gap={14}
    footer={
      <Row gap={24} stretch={false}>
        <OpenButton w={150} text="助战" />
        <OpenButton w={150} text="组合" />
        <OpenButton w={150} text="突破" />
        <PrimaryButton w={150} text="召唤">
          <Dot />
        </PrimaryButton>
      </Row>
    }
  >
    <Row>
      <Currency icon="Common/ic_res_spar" text="3,460" />
      <Currency icon="Items/item_pet_potion" text="8.2万" />
      <node grow h={10} />
      <sprite src="ui/info" w={36} h={36} />
      <Text role="note" size={26} text="玩法" />
    </Row>
    <Vista scene="BattleBG/scene_meadow">
      <skeleton src="Spine/Pet/fox" play="idle" y={-134} scale={1.25} />
      <column margins={{ left: 24, top: 20 }} align="start" gap={8}>
        <Row gap={10} stretch={false}>
          <Tag tone="purple" text="传说" />
          <Text role="sceneLarge" size={34} text="焰尾灵狐" />
        </Row>
        <Stars lit={4} />
      </column>
      <column margins={{ right: 22, top: 20 }} align="end" gap={8}>
        <Trait icon="Buff/flame" text="灼烧" />
        <Trait icon="Buff/sprint" text="连击" />
      </column>
      <Text role="sceneLarge" text="45级" margins={{ left: 24, bottom: 16 }} />
      <SmallButton tone="blue" w={108} text="锁定" margins={{ right: 138, bottom: 18 }} />
      <SmallButton tone="green" w={108} text="上阵" margins={{ right: 20, bottom: 18 }} />
    </Vista>
    <Panel>
      <Row gap={16}>
        <SkillIcon icon="Skill/flame" />
        <column grow align="start" gap={8}>
          <Row gap={10} stretch={false}>
            <Text role="heading" text="炽焰冲击" />
            <Text role="price" text="9级" />
          </Row>
          <RichText
            role="note"
            size={25}
            w={470}
            align="left"
            text="对敌人造成 <color=#EE0404>180%</color> 伤害，并使其灼烧 2 回合"
          />
        </column>
      </Row>
    </Panel>
    <Grid columns={2} gap={12}>
      <StatLine text="生命" value="12,480" gain="+320" />
      <StatLine text="攻击" value="2,310" gain="+64" />
      <StatLine text="防御" value="1,120" gain="+28" />
      <StatLine text="敏捷" value="640" gain="+12" />
    </Grid>
    <Row>
      <SkillIcon w={84} icon="Skill/claw-slashes" level="3" />
      <SkillIcon w={84} icon="Skill/heart-plus" level="2" />
      <SkillIcon w={84} icon="Skill/feathered-wing" level="5" />
      <Tile w={84} icon="ui/lock" />
      <node grow h={10} />
      <column gap={2}>
        <PrimaryButton text="升级" w={230} h={72} />
        <Row gap={6} stretch={false}>
          <sprite src="Items/item_pet_potion" w={30} h={30} fit="inside" />
          <Text role="gain" size={24} text="8.2万" />
          <Text role="note" text="/ 1,200" />
        </Row>
      </column>
    </Row>
    <Panel kind="inset" padding={14}>
      <Grid columns={6} gap={12}>
        {pets.map(Pet)}
        <Tile w={90} icon="ui/plus" />
        <Tile w={90} icon="ui/lock" />
        <Tile w={90} icon="ui/lock" />
      </Grid>
    </Panel>
  </Popup>
));

function Pet([head, tone, level]: (typeof pets)[number], index: number): Element {
  return (
    <Tile w={90} tone={tone} icon={`Heads/head_${head}`} count={`${level}`}>
      {index === 0 && <Chosen />}
      {index === 0 && <Tag tone="green" h={34} text="出战" margins={{ left: -10, top: -14 }} />}
    </Tile>
  );
}
