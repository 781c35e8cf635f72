import { turning } from '../../adventure/main/MainButtons';
import { type ClipData, type Element, prefab, whole } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Bar, Column, colors, FullPage, PlaceButton, Row, Text } from '../../ui/kit';
import { item_fish_rodNode } from '../rod/item_fish_rodNode';
import { item_fish_pondExp } from './item_fish_pondExp';
import { UI_Fish } from './UI_Fish';

const pictures = 'UIMainWin/UI_Fish_Res/';

/** A ring spreads from the cast button. */
const ripple: ClipData = {
  duration: 0.5,
  tracks: {
    ring: {
      scale: [
        [0, 0.7, 'cubicOut'],
        [0.5, 1.5],
      ],
      opacity: [
        [0, 255],
        [0.5, 0],
      ],
    },
  },
};

/** Positions are those of the pond's scenery: the angler on the pier, and where the line meets the water. */
function Stage(): Element {
  return (
    <node name="stage" floating>
      <skeleton name="angler" x={-222} y={-124} scale={0.9} />
      <skeleton name="rod" src="Spine/Others/fishing_rod" x={-180} y={-66} use={item_fish_rodNode}>
        <node name="fishPoint">
          <skeleton name="item_fish_spine" y={-14} opacity={0} />
        </node>
      </skeleton>
      {[1, 2, 3].map(size => (
        <node name={`shuihua0${size}`} x={138} y={-126} />
      ))}
    </node>
  );
}

function PondLevel(): Element {
  return (
    <column src="ui/pill_night" gap={4} padding={{ left: 26, right: 26, top: 8, bottom: 14 }}>
      <Text role="pill" name="pondLevel" />
      <node name="item_fish_pondExp" w={300} h={28} use={item_fish_pondExp}>
        <Bar name="exp" tone="blue" textName="expNum" />
        <node name="effectNode" />
      </node>
    </column>
  );
}

function Weather(): Element {
  return (
    <button name="Btn_weather" w={400} h={84}>
      <sprite src="ui/pill_night" margins={whole} />
      <sprite name="weatherIcon" w={64} h={64} x={-152} />
      <Text role="pill" name="weatherTitle" ax={0} x={-110} y={17} />
      <Text role="pill" name="weatherDesc" size={22} color={colors.shine} ax={0} x={-110} y={-17} />
    </button>
  );
}

function Banner(): Element {
  return (
    <node name="weatherUI" floating y={200} active={false}>
      <block w={4000} h={4000} />
      <shape color="#12343BCC" w={4000} h={260} />
      <sprite name="bannerIcon" w={170} h={170} x={-240} />
      <Text role="sceneLarge" name="bannerTitle" size={50} ax={0} x={-120} y={34} />
      <Text role="scene" name="bannerDesc" size={32} color={colors.shine} ax={0} x={-120} y={-38} />
    </node>
  );
}

/** Rod, bait and tank: a tile with a name below. */
function Gear({ name, text, children }: { name: string; text: string; children: Element[] }): Element {
  return (
    <button name={name} w={116} h={140}>
      <node w={108} h={108} y={16}>
        {children}
      </node>
      <Text role="sceneSmall" text={text} y={-56} />
    </button>
  );
}

const count = (name: string) => <Text role="count" name={name} margins={{ right: 9, bottom: 3 }} />;

function Tackle(): Element {
  return (
    <Row justify="between" align="end" padding={{ left: 14, right: 14 }}>
      <row gap={14}>
        <Gear name="Btn_rod" text="鱼竿">
          <sprite src="ui/tile_blue" margins={whole} />
          <sprite name="rodIcon" w={84} h={84} y={4} />
          {count('rodLevel')}
        </Gear>
        <Gear name="Btn_box" text="水族箱">
          <sprite src="ui/tile_orange" margins={whole} />
          <sprite src={`${pictures}ic_tank`} w={80} h={80} y={6} />
          {count('tankLevel')}
        </Gear>
      </row>
      <button name="Btn_fish" w={176} h={176}>
        <clips name="effect_auto" of={{ turning }} play>
          <sprite src="ui/rays" w={280} h={280} color={colors.shine} />
        </clips>
        <clips name="effect_fishing" of={{ ripple }}>
          <sprite name="ring" src="ui/ring" w={240} h={240} opacity={0} />
        </clips>
        <sprite src="ui/round_gold" margins={whole} />
        <sprite src={`${pictures}ic_cast`} w={92} h={92} y={24} />
        <Text role="button" text="抛竿" y={-38} />
      </button>
      <row w={246} gap={14}>
        <Gear name="Btn_bait" text="鱼饵">
          <sprite name="baitBg" margins={whole} />
          <sprite name="baitIcon" w={80} h={80} y={3} />
          <sprite name="baitBorder" margins={whole} />
          {count('baitNum')}
        </Gear>
        <Gear name="Btn_automatic" text="自动">
          <sprite src="ui/tile_purple" margins={whole} />
          <sprite src={`${pictures}ic_auto`} w={80} h={80} y={3} />
        </Gear>
      </row>
    </Row>
  );
}

/** What fishing adds to the four base attributes; a tap shows all that it adds. */
function Attributes(): Element {
  return (
    <button name="Btn_attr" w={552} h={96} transition="none">
      <sprite src="ui/sheet" margins={whole} />
      <Text size={23} text="基础属性" x={-212} y={21} />
      <sprite src="ui/info" w={30} h={30} x={-212} y={-12} />
      {[0, 1, 2, 3].map(i => (
        <node x={-102 + 105 * i} y={4}>
          <sprite src="ui/inset" w={100} h={68} />
          <Text role="note" name={`title_${i}`} size={22} y={14} />
          <Text role="gain" name={`num_${i}`} size={23} maxWidth={92} y={-15} />
        </node>
      ))}
    </button>
  );
}

export default prefab(() => (
  <FullPage
    name="UI_Fish"
    use={UI_Fish}
    title="钓鱼"
    sceneName="weatherBg"
    header={
      <row gap={14}>
        <PondLevel />
        <row src="ui/sheet" padding={{ left: 8, right: 8, bottom: 6 }}>
          <RulesButton rule="UI_Fish_Rule" />
        </row>
      </row>
    }
    footer={<Attributes />}
  >
    <Row justify="between" align="start">
      <Column align="start">
        <Weather />
        <row gap={24} padding={{ left: 8 }}>
          <PlaceButton name="Btn_fundFish" icon={`${pictures}ic_fund`} text="钓鱼基金" />
          <PlaceButton name="Btn_tequan" icon={`${pictures}ic_privilege`} text="钓鱼特权" />
        </row>
      </Column>
      <Column gap={18}>
        <PlaceButton name="Btn_shop" icon={`${pictures}ic_shop`} text="商店" />
        <PlaceButton name="Btn_order" icon={`${pictures}ic_order`} text="订单" />
        <PlaceButton name="Btn_illustrated" icon={`${pictures}ic_collection`} text="图鉴" />
      </Column>
    </Row>
    <node grow w={10} h={10} />
    <Tackle />
    {/* Hides the main screen until the scenery has been fetched. */}
    <shape name="water" floating color="#5FB5C4" w={1000} h={1624} />
    <Stage />
    <node name="fishExpEffect" floating apart />
    <Banner />
  </FullPage>
));
