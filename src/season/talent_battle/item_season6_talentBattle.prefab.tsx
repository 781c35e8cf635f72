import { sec2Time } from '../../core/common/durations';
import { prefab, whole } from '../../engine';
import { burst, Effect, sparks } from '../../ui/effects/lights';
import { CostLine } from '../../ui/items/CostLine';
import { Badge, Check, colors, PlaceButton, PrimaryButton, Row, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { SeasonScene } from '../window/SeasonWindow';
import { item_season6_talentBattle } from './item_season6_talentBattle';

const charge = () => [
  burst({ src: 'ui/glow', size: 260, time: 0.8, color: '#9FD8FF', from: 0.4 }),
  burst({ src: 'ui/ring', size: 240, time: 0.5, color: '#E3F4FF' }),
  ...sparks({ count: 10, reach: 130, time: 0.7, size: 34, color: '#BFE6FF' }),
];

export default prefab(() => (
  <node name="item_season6_talentBattle" w={638} h={915} use={item_season6_talentBattle}>
    <column w={10} h={10} margins={whole} gap={8}>
      <SeasonScene scene="BattleBG/scene_hills">
        <skeleton name="underAttack" src="Spine/NPC/dummy" play="idle" scale={1.35} y={-110} />
        <sprite src="UIMainWin/UI_Season/ic_talent_book" w={110} h={110} y={-196} />
        <node y={-196}>
          <Effect name="juqi" duration={0.8} lights={charge()} />
        </node>
        <node name="balls" y={-196} />
        <node name="boomPos" y={30} />
        <row src="ui/pill_night" h={46} gap={8} padding={{ left: 20, right: 20 }} margins={{ left: 18, top: 20 }}>
          <Text role="pill" size={24} text="txt_season_cardbattle_02" />
          <Text role="pill" name="score" color={colors.shine} />
        </row>
        <column gap={16} margins={{ right: 32, top: 16 }}>
          <PlaceButton name="B_preview" icon="UIMainWin/UI_Season/ic_talent_pool" text="专精库预览" />
          <PlaceButton name="B_getTalent" icon="UIMainWin/UI_Season/ic_talent_call" text="专精获取" />
        </column>
        <Text role="sceneSmall" text="txt_season_talent_tab_06" margins={{ x: 0, bottom: 18 }} />
      </SeasonScene>
      <column src="ui/inset" stretch padding={{ top: 8, bottom: 12 }}>
        <Text role="note" text="本次攻击概率获得" />
        <RewardRow name="prize" iconScale={0.8} />
      </column>
      <Row h={80} gap={0}>
        <node w={10} h={60} grow>
          <Check name="B_Jump" text="txt_season_cardbattle_09" x={-64} />
        </node>
        <PrimaryButton name="B_attack" text="攻击" w={240}>
          <Badge of="SEASON_6_TALENT_TAB" />
        </PrimaryButton>
        <node w={10} h={60} grow>
          <CostLine pill />
        </node>
      </Row>
      <node w={600} h={26}>
        <row name="root_time">
          <Countdown name="time" size={23} format={sec2Time} />
          <Text role="note" text="后恢复一张邀请券" />
        </row>
      </node>
    </column>
  </node>
));
