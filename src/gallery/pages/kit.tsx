import { build, type Element, ToggleGroup } from '../../engine';
import {
  Bar,
  type ButtonTone,
  Celebration,
  Check,
  Chosen,
  CloseButton,
  Currency,
  DangerButton,
  Dot,
  EmptyState,
  FighterBars,
  GoButton,
  Input,
  LabelledButton,
  OpenButton,
  Panel,
  PlaceButton,
  PrimaryButton,
  RoundButton,
  Row,
  Section,
  SkillBanner,
  SkillIcon,
  SmallButton,
  Stars,
  StatLine,
  setUsable,
  Tabs,
  Tag,
  Text,
  type TextRole,
  Tile,
  type TileTone,
  Trait,
  textStyles,
  Vista,
} from '../../ui/kit';
import { entry, type GalleryPage } from '../page';

const tones: ButtonTone[] = ['gold', 'green', 'blue', 'red', 'purple', 'grey'];
const tiles: TileTone[] = ['gray', 'green', 'blue', 'purple', 'orange', 'red', 'empty'];
const scenery = /scene|title|button|Button|count|pill|hit|critical|heal/;

/** Texts that belong over pictures lie on dark ground. */
function sample(role: TextRole): Element {
  return (
    <shape w={210} h={74} radius={12} color={scenery.test(role) ? '#5C4A7A' : '#FFF6D8'}>
      <Text role={role} text="星野 128" y={10} size={Math.min(40, textStyles[role].size)} />
      <Text
        role="note"
        size={15}
        color={scenery.test(role) ? '#E7DCF5' : '#BB7736'}
        text={`${role} ${textStyles[role].size}`}
        y={-26}
      />
    </shape>
  );
}

export default {
  title: 'The kit',
  bundles: ['Heads', 'Items', 'Common', 'Skill', 'Buff', 'BattleBG', 'FunUnlock'],
  entries: [
    entry('buttons: the one main action, go, open, give up; and not now', () => {
      const node = build(
        <grid columns={3} gap={16}>
          <PrimaryButton text="升级" />
          <GoButton text="领取" />
          <OpenButton text="详情" />
          <DangerButton text="放弃" />
          <PrimaryButton icon="Common/ic_res_spar" text="300">
            <Dot />
          </PrimaryButton>
          <GoButton name="unusable" text="领取" />
        </grid>,
      );
      for (const button of node.find('unusable')!.components)
        if ('interactable' in button) setUsable(button as never, false);
      return node;
    }),
    entry('all tones: large, small, round', () => (
      <column gap={12}>
        <grid columns={3} gap={12}>
          {tones.map(tone => (
            <LabelledButton tone={tone} text={tone} />
          ))}
        </grid>
        <grid columns={4} gap={12}>
          {tones.map(tone => (
            <SmallButton tone={tone} text={tone} />
          ))}
          <CloseButton />
        </grid>
        <row gap={14}>
          {tones.map(tone => (
            <RoundButton tone={tone} icon="ui/plus" />
          ))}
        </row>
      </column>
    )),
    entry('places of the main screen', () => (
      <shape w={670} h={130} radius={16} color="#6FB7C9">
        <row gap={30}>
          {['pet', 'card', 'fish', 'mount', 'territory'].map((name, i) => (
            <PlaceButton icon={`FunUnlock/${name}`} text={['随从', '符文卡', '钓鱼', '坐骑', '家园'][i]!} />
          ))}
        </row>
      </shape>
    )),
    entry('tabs, ticks, one of several, switches, a field', () => (
      <column gap={18} w={660} align="start">
        <Tabs
          tabs={[
            { name: 'a', text: '杂货' },
            { name: 'b', text: '竞技' },
            { name: 'c', text: '公会' },
          ]}
        />
        <Row gap={170}>
          <Check text="不再提示" checked />
          <Check text="自动" />
          <Check kind="switch" text="音乐" checked />
        </Row>
        <row gap={110} use={ToggleGroup}>
          <Check kind="radio" text="普通" checked />
          <Check kind="radio" text="困难" />
        </row>
        <Input hint="请输入名字" maxLength={8} />
      </column>
    )),
    entry('tiles: one colour for each quality, chosen, locked', () => (
      <grid columns={6} gap={8}>
        {tiles.map((tone, i) => (
          <Tile w={100} tone={tone} icon={tone === 'empty' ? 'ui/lock' : 'Items/item_spar'} count={`${i + 1}`} />
        ))}
        <Tile w={100} tone="orange" icon="Heads/head_2301" count="45">
          <Chosen />
          <Tag tone="green" h={34} text="出战" margins={{ left: -10, top: -14 }} />
        </Tile>
        <SkillIcon w={100} icon="Skill/flame" level="9" />
        <SkillIcon w={100} icon="Skill/feathered-wing" level="5" />
      </grid>
    )),
    entry('amounts, attributes, traits, tags, stars, bars', () => (
      <column gap={14}>
        <row gap={14}>
          <Currency icon="Common/ic_res_spar" text="3,460" plus="more" />
          <Currency icon="Common/ic_res_coin" text="1.28亿" />
          <Trait icon="Buff/flame" text="灼烧" />
        </row>
        <row gap={14}>
          <StatLine text="生命" value="12,480" gain="+320" />
          <StatLine text="攻击" value="2,310" gain="+64" />
        </row>
        <row gap={12}>
          {(['red', 'green', 'blue', 'gold', 'purple', 'grey'] as const).map(tone => (
            <Tag tone={tone} text={tone} />
          ))}
        </row>
        <Stars lit={3} />
        <grid columns={2} gap={12}>
          {(['green', 'red', 'blue', 'gold', 'purple'] as const).map((tone, i) => (
            <Bar tone={tone} progress={0.2 + i * 0.18} text={`${i * 3 + 3}/15`} />
          ))}
        </grid>
      </column>
    )),
    entry('surfaces: card, well, sheet, a view into scenery, a heading, nothing to show', () => (
      <column gap={14} w={640}>
        <Section text="奖励" />
        <row gap={12}>
          {(['card', 'inset', 'sheet'] as const).map(kind => (
            <Panel kind={kind} w={200} stretch={false}>
              <Text text={kind} />
            </Panel>
          ))}
        </row>
        <Vista scene="BattleBG/scene_snow" h={300}>
          <skeleton src="Spine/Pet/penguin" play="idle" y={-104} />
        </Vista>
        <EmptyState text="这里还什么都没有" />
      </column>
    )),
    entry('battle: what hangs over heads, names of skills', () => (
      <shape w={670} h={250} radius={16} color="#5C4A7A">
        <FighterBars x={-180} y={60} health={0.7} mana={0.4} />
        <FighterBars x={180} y={60} enemy health={0.3} mana={0.8} />
        <SkillBanner text="烈焰斩！" margins={{ left: 0, bottom: 20 }} />
      </shape>
    )),
    entry('something to celebrate', () => (
      <mask w={670} h={420}>
        <Celebration title="恭喜获得" />
      </mask>
    )),
    entry('texts by role', () => (
      <grid columns={3} gap={10}>
        {(Object.keys(textStyles) as TextRole[]).map(sample)}
      </grid>
    )),
  ],
} satisfies GalleryPage;
