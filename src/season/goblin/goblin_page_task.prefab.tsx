import { type Element, prefab, whole } from '../../engine';
import { Bar, Chosen, colors, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { SLOTS } from '../schedule/ScheduleRewards';
import { SeasonScene } from '../window/SeasonWindow';
import { goblin_page_task, item_goblin_reward_row } from './goblin_page_task';

const pill = { src: 'ui/pill_night', h: 46, gap: 4, padding: { left: 20, right: 20 } };

function Tier(): Element {
  return (
    <node w={590} h={104} grow>
      <node name="item_goblin_rewaed_row" w={590} h={104} use={item_goblin_reward_row}>
        <button name="receive" margins={whole} transition="none">
          <sprite src="ui/sheet" margins={whole} />
          <Chosen name="light_border" margins={{ left: -3, right: -3, top: -3, bottom: 1 }} active={false} />
          <Text role="heading" size={30} name="lb_title" x={-226} y={3} />
          <Bar name="pb" tone="gold" w={220} h={32} x={-30} y={3} textName="lb_progress" />
          <sprite name="icon_cost" w={44} h={44} x={-146} y={3} fit="inside" />
          <Tag
            name="tag_claim"
            tone="green"
            text="txt_season_petschedule_tips_11"
            h={34}
            x={-30}
            y={40}
            active={false}
          />
        </button>
        <RewardRow name="layout_reward" w={172} x={192} y={3} />
      </node>
    </node>
  );
}

export default prefab(() => (
  <node name="goblin_page_task" w={638} h={915} use={goblin_page_task}>
    <SeasonScene scene="BattleBG/scene_mine" margins={whole}>
      <column w={10} h={10} margins={whole} padding={{ top: 16, bottom: 14 }} gap={8}>
        <node w={590} h={200}>
          <row {...pill} margins={{ left: 0, top: 4 }}>
            <Text role="pill" size={24} text="轮次" />
            <Text role="pill" name="lb_round" color={colors.shine} />
          </row>
          <Text role="sceneSmall" text={'消耗晶石\n逐层夺宝'} margins={{ right: 4, top: 4 }} />
          <button name="btn_box" w={180} h={190}>
            <sprite name="sp_chest" src="UIMainWin/UI_Season/chest" w={180} h={180} y={18} />
            <sprite name="special_selected" src="ui/tick" w={76} h={76} y={10} active={false} />
            <row {...pill} y={-74}>
              <Text role="pill" size={24} text="txt_season_cost_tips_1" />
              <Text role="pill" name="progress_curr" color={colors.shine} />
              <Text role="pill" name="progress_total" />
            </row>
          </button>
        </node>
        <column name="reward_content" w={590} h={10} grow>
          {Array.from({ length: SLOTS }, () => (
            <Tier />
          ))}
        </column>
      </column>
    </SeasonScene>
  </node>
));
