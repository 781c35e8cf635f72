import { prefab, whole } from '../../../engine';
import { Celebration, Text, Vista } from '../../../ui/kit';

/** Tells a new player that the dragon can be met again. A tap anywhere goes on. */
export default prefab(() => (
  <button name="UI_FunPreview_Boss" margins={whole} transition="none" z={1}>
    <shape color="#0B1B22D8" margins={whole} />
    <column gap={22}>
      <Celebration title="功能预告" />
      <Vista scene="UIMain/demon_scene_1" w={560} h={400}>
        <skeleton src="Spine/Boss/black_dragon" play="idle" y={-160} scale={1.25} />
      </Vista>
      <Text role="sceneLarge" text="魔王挑战" />
      <Text role="scene" text="变强之后召唤魔王，赢走它的宝藏！" />
      <Text role="sceneSmall" text="点击任意处继续" opacity={190} />
    </column>
  </button>
));
