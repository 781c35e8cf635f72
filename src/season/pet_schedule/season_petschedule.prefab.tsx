import { type Element, prefab, whole } from '../../engine';
import { colors, GoButton, List, Panel, RichText, Row, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { ScheduleHead } from '../pets/PetChoice';
import { SeasonScene } from '../window/SeasonWindow';
import {
  POSITIONS_IN_A_ROW,
  SeasonPetSchedule,
  SeasonPetScheduleCell,
  SeasonPetScheduleItem,
} from './SeasonPetSchedule';

const pill = { src: 'ui/pill_night', h: 42, gap: 4, padding: { left: 16, right: 16 } };
/** Where the first pets stand, from the boss outwards. */
const places = [
  [-20, -100],
  [-95, -68],
  [-170, -100],
  [-245, -68],
] as const;

function Position({ x }: { x: number }): Element {
  return (
    <node name="season_petschedule_item" w={140} h={146} x={x} use={SeasonPetScheduleItem}>
      <button name="btn_choose" margins={whole} transition="none">
        <sprite name="root_empty" src="ui/tile_empty" w={104} h={108} y={18}>
          <sprite src="ui/plus" w={48} h={48} y={2} />
          <Text role="pill" size={23} text="点击上阵" y={-73} />
        </sprite>
        <sprite name="root_lock" src="ui/tile_empty" w={132} h={140} y={2}>
          <sprite src="ui/lock" w={44} h={44} y={32} />
          <Text role="note" size={21} name="txt_lock_des" y={-25} />
        </sprite>
      </button>
      <ScheduleHead name="root_pet" />
    </node>
  );
}

export default prefab(() => (
  <node name="season_petschedule" w={638} h={915} use={SeasonPetSchedule}>
    <column w={10} h={10} margins={whole} gap={10}>
      <SeasonScene name="frame" scene="BattleBG/scene_stars">
        <node x={190} y={-118} scale={1.1} scaleX={-1.1}>
          <skeleton name="root_avatar_boss" />
        </node>
        {places.map(([x, y], k) => (
          <node x={x} y={y} scale={0.46} z={-y}>
            <skeleton name={`root_avatar_pet_${k}`} />
          </node>
        ))}
        <row gap={8} margins={{ left: 16, top: 16 }} z={200}>
          <row {...pill}>
            <Text role="pill" size={24} text="txt_season_petschedule_tips_02" />
            <Text role="pill" size={24} name="txt_boss" color={colors.shine} />
          </row>
          <row name="root_boss_skill_tag" />
        </row>
        <row {...pill} margins={{ left: 16, top: 64 }} z={200}>
          <Text role="pill" size={24} text="txt_season_petschedule_tips_03" />
          <RichText role="pill" size={24} name="txt_score" />
        </row>
        <row {...pill} h={38} margins={{ bottom: 12, x: 0 }} z={200}>
          <Countdown name="txt_reward_timer" rich role="pill" size={23} template="txt_season_petschedule_tips_01" />
        </row>
      </SeasonScene>
      <Panel kind="well" h={484} padding={6}>
        <List name="root_list" gap={8} ends={8}>
          <node name="season_petschedule_cell" w={626} h={146} use={SeasonPetScheduleCell}>
            <node name="cell" margins={whole}>
              {Array.from({ length: POSITIONS_IN_A_ROW }, (_, i) => (
                <Position x={(i - 1.5) * 152} />
              ))}
            </node>
          </node>
        </List>
      </Panel>
      <Row h={76} gap={6}>
        <Text text="txt_season_cardbattle_02" />
        <Text role="price" name="txt_current_score" />
        <node grow h={10} />
        <Text role="gain" name="txt_acc_score" />
        <GoButton name="btn_reward" text="txt_receive" />
      </Row>
    </column>
  </node>
));
