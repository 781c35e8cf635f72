import { type Element, prefab, whole } from '../../../engine';
import { colors, PrimaryButton, Row, SmallButton, Text } from '../../../ui/kit';
import { SeasonScene } from '../../window/SeasonWindow';
import { item_season_boxBubble } from './item_season_boxBubble';
import { item_season_page_2 } from './item_season_page_2';

const pill = { src: 'ui/pill_night', h: 46, gap: 4, padding: { left: 18, right: 18 } };

/** The limited prizes on top, the others around the box. */
const places = [
  [0, 226],
  [-170, 215],
  [170, 215],
  [-120, 48],
  [0, 68],
  [120, 48],
  [-242, 62],
  [242, 62],
  [-212, -72],
  [212, -72],
  [-232, -192],
  [232, -192],
] as const;

function Bubble({ x, y }: { x: number; y: number }): Element {
  return (
    <node name="item_season_boxBubble" x={x} y={y} use={item_season_boxBubble}>
      <button name="body" w={112} h={112}>
        <sprite name="normal" src="UIMainWin/UI_Season/bubble_normal" w={112} h={112} />
        <sprite name="limit" src="UIMainWin/UI_Season/bubble_limit" w={130} h={130}>
          <row name="limit_plate" src="ui/pill_night" h={32} padding={{ left: 10, right: 10 }} y={-70}>
            <Text role="pill" size={21} name="limit_num" />
          </row>
        </sprite>
        <sprite name="sp_res" w={70} h={70} y={6} fit="inside" />
        <Text role="count" name="normal_num" y={-34} />
      </button>
    </node>
  );
}

/** A checkbox whose tick the page sets, since a tap may be turned down. */
function Switch({ name, tick, text }: { name: string; tick: string; text: string }): Element {
  return (
    <button name={name} w={186} h={60} transition="none">
      <sprite src="ui/check_off" w={52} h={52} x={-64} />
      <sprite name={tick} src="ui/check_on" w={52} h={52} x={-64} active={false} />
      <Text text={text} ax={0} x={-30} />
    </button>
  );
}

export default prefab(() => (
  <node name="item_season_page_2" w={638} h={860} use={item_season_page_2}>
    <column w={10} h={10} margins={whole} gap={10}>
      <SeasonScene scene="BattleBG/scene_cave">
        <sprite name="box" src="UIMainWin/UI_Season/treasury_open" w={270} h={270} y={-150} />
        <node name="list">
          {places.map(([x, y]) => (
            <Bubble x={x} y={y} />
          ))}
        </node>
        <row name="root_guarantee" {...pill} margins={{ left: 16, top: 20 }}>
          <Text role="pill" size={24} name="limitNum" color={colors.shine} />
          <Text role="pill" size={24} text="次内必得限量大奖" />
        </row>
        <SmallButton name="B_weight" tone="blue" text="宝库概率一览" w={200} margins={{ right: 16, top: 16 }} />
        <row name="item_cost_twoColor" {...pill} margins={{ bottom: 22, x: 0 }}>
          <shape color="#FFF3D6" radius={18} w={36} h={36}>
            <sprite name="sp_cost" w={28} h={28} fit="inside" />
          </shape>
          <Text role="pill" name="own" />
          <Text role="pill" name="need" />
        </row>
      </SeasonScene>
      <Row justify="center" gap={18}>
        <Switch name="B_toggleTen" tick="tenOn" text="连续十次" />
        <PrimaryButton name="btn_lottery" textName="lotteryLb" w={220} />
        <Switch name="B_toggleAni" tick="aniJumpOn" text="跳过动画" />
      </Row>
    </column>
  </node>
));
