import { type Element, type NodeProps, prefab, whole } from '../../engine';
import { Effect, sparks } from '../../ui/effects/lights';
import { TurningLight } from '../../ui/effects/shine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Celebration, Currency, colors, Text } from '../../ui/kit';
import { shadeColor } from '../../ui/window/shade';
import { item_drawResult } from './item_drawResult';
import { UI_DrawHeroResult } from './UI_DrawHeroResult';

function ResultCard(props: NodeProps): Element {
  const stars = sparks({ count: 14, reach: 230, time: 1.4, size: 50, color: colors.shine });
  return (
    <node name="item_drawResult" w={210} h={300} use={item_drawResult} {...props}>
      <node name="rays" active={false}>
        <TurningLight size={520} />
      </node>
      <sprite name="halo" src="ui/glow" w={400} h={500} active={false} />
      <node name="card" w={210} h={300}>
        <sprite name="back" src="UIMainWin/UI_DrawHero/card_back" margins={whole} />
        <node name="face" margins={whole}>
          <sprite name="img_quality_bg" margins={whole} />
          <node y={-80} scale={0.86}>
            <skeleton name="role" />
          </node>
          <node name="prop" y={24}>
            <ItemIcon />
          </node>
          <row src="ui/pill_light" w={176} h={44} justify="center" y={-114}>
            <Text name="lb_name" />
          </row>
        </node>
      </node>
      <node name="sparks" active={false}>
        <Effect name="stars" duration={1.6} loop lights={stars} />
      </node>
    </node>
  );
}

/** Three cards above two. */
const places = [
  [-232, 165],
  [0, 165],
  [232, 165],
  [-116, -165],
  [116, -165],
] as const;

export default prefab(() => (
  <node name="UI_DrawHeroResult" use={UI_DrawHeroResult}>
    <button name="bg" margins={whole} transition="none">
      <shape color={shadeColor} margins={whole} />
    </button>
    <column name="root" gap={22}>
      <Celebration title="恭喜获得" />
      <node name="draw_result1" w={700} h={500}>
        <ResultCard scale={1.5} />
      </node>
      <node name="draw_result5" w={700} h={640}>
        {places.map(([x, y]) => (
          <ResultCard x={x} y={y} />
        ))}
      </node>
      <row name="extra" gap={12}>
        <Text role="scene" text="额外获得" />
        <Currency tone="night" iconName="icon_coin" textName="lb_num" />
      </row>
      <Text role="sceneSmall" text="突破满级后，多余的英雄碎片转换为英雄币" />
      <Text role="sceneSmall" text="点击空白处关闭" />
    </column>
  </node>
));
