import { type Element, prefab, whole } from '../../engine';
import { Bar, FighterBars, OpenButton, SkillBanner, SmallButton, Text, Tile, type TileTone } from '../../ui/kit';
import { BattleShow } from './BattleShow';

interface SideProps {
  enemy?: boolean;
  name: string;
  head: number;
  bar: string;
  cards: readonly [card: number, tone: string][];
}

/** One of the two who fight: head, name, health and the cards they carry. */
function Side({ enemy = false, name, head, bar, cards }: SideProps): Element {
  const tone: TileTone = enemy ? 'red' : 'orange';
  const align = enemy ? 'end' : 'start';
  return (
    <column gap={14} align={align} margins={{ [enemy ? 'right' : 'left']: 22, top: 138 }}>
      <row gap={12} fromRight={enemy}>
        <Tile w={84} tone={tone} icon={`Heads/head_${head}`} />
        <column gap={6} align={align}>
          <Text role="scene" text={name} />
          <Bar name={bar} w={232} h={28} tone={enemy ? 'red' : 'green'} progress={1} />
        </column>
      </row>
      <row gap={10} fromRight={enemy}>
        {cards.map(([card, colour]) => (
          <node w={72} h={72}>
            <sprite src={`Cards_ic/card_${card}`} w={66} h={66} />
            <sprite src={`frame/frame_card_${colour}`} w={72} h={72} />
          </node>
        ))}
      </row>
    </column>
  );
}

interface FighterProps {
  name: string;
  src: string;
  at: [x: number, y: number];
  size: number;
  enemy?: boolean;
  pet?: boolean;
}

function Fighter({ name, src, at, size, enemy = false, pet = false }: FighterProps): Element {
  return (
    <node name={name} x={at[0]} y={at[1]} z={pet ? 2 : 1}>
      <skeleton src={src} play="idle" scale={size} scaleX={enemy ? -size : size} />
      {!pet && <FighterBars name="bars" enemy={enemy} mana={0.4} />}
    </node>
  );
}

/** How a battle looks: the field with both sides, what they carry above, speed and skipping within the thumb's reach. */
export default prefab(() => (
  <node name="KitBattle" margins={whole} use={BattleShow}>
    <sprite src="BattleBG/scene_lanterns" w={1000} h={1624} />
    <node name="field">
      <Fighter name="self" src="Spine/Hero/aye" at={[-190, -235]} size={1.3} />
      <Fighter name="enemy" src="Spine/Boss/black_dragon" at={[195, -235]} size={1.6} enemy />
      <Fighter name="selfPet" src="Spine/Pet/fox" at={[-285, -345]} size={0.85} pet />
      <Fighter name="enemyPet" src="Spine/Pet/frog" at={[290, -345]} size={0.85} enemy pet />
    </node>
    <Side
      name="星野旅人"
      head={110001}
      bar="selfHealth"
      cards={[
        [40001, 'red'],
        [30002, 'purple'],
        [20001, 'yellow'],
      ]}
    />
    <Side
      enemy
      name="噬星黑龙"
      head={210010}
      bar="enemyHealth"
      cards={[
        [10001, 'yellow'],
        [50001, 'blue'],
      ]}
    />
    <row src="ui/ribbon" padding={{ left: 74, right: 70, top: 8, bottom: 20 }} margins={{ top: 28, x: 0 }}>
      <Text role="title" size={40} name="round" text="第 1/15 回合" />
    </row>
    <SkillBanner name="banner" active={false} y={230} />
    <SkillBanner name="enemyBanner" active={false} enemy y={230} />
    <column gap={14} align="end" margins={{ right: 22, bottom: 48 }}>
      <SmallButton w={120} h={62} text="X2" />
      <OpenButton w={120} h={62} text="跳过" />
      <Text role="sceneSmall" text="3回合后可跳过战斗" />
    </column>
  </node>
));
