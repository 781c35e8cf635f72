import { type Element, type NodeProps, type Use, whole } from '../../engine';
import { Badge, type BadgeProps, colors, Dot, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { SeasonScene } from '../window/SeasonWindow';

const slot = { w: 250, h: 160 };
const roadWidth = 24;
/** From the middle of the page to that of a slot. */
const lane = 165;

/** A stretch of the road, which lights up once the slot it leads to is reached. */
function Road({ name, ...props }: NodeProps): Element {
  return (
    <node name={name ?? ''} {...props}>
      <shape color="#6B3A17" margins={whole} />
      <shape
        name="img_pet_progress_bar"
        color="#FFD75E"
        margins={{ left: 4, right: 4, top: 4, bottom: 4 }}
        active={false}
      />
    </node>
  );
}

function Downwards({ name, x }: { name: string; x: number }): Element {
  return (
    <node w={580} h={16} grow>
      <Road name={name} w={roadWidth} x={x} margins={{ top: 0, bottom: -12 }} />
    </node>
  );
}

function Slot({ number }: { number: number }): Element {
  return (
    <button name={`root_${number}`} {...slot} transition="none">
      <sprite src="ui/sheet" margins={whole} />
      <RewardRow name="root_reward" w={226} iconScale={0.8} y={22} />
      <row name={`index_${number}`} gap={8} y={-45}>
        <node w={38} h={38}>
          <shape color="#B9A48A" radius={19} w={38} h={38} />
          <shape name="img_season_progress" color={colors.green} radius={19} w={38} h={38} active={false} />
          <Text role="count" name="txt_index" text={String(number)} />
        </node>
        <Text name="txt_score" size={25} />
      </row>
      <node name="txt_reward_enable" margins={whole} active={false}>
        <Tag tone="green" text="txt_season_petschedule_tips_11" margins={{ left: -10, top: -18 }} />
        <Dot />
      </node>
    </button>
  );
}

function Pair({ left, right }: { left: number; right: number }): Element {
  return (
    <node w={580} h={slot.h}>
      <Road name={`progress_${Math.max(left, right)}`} w={110} h={roadWidth} />
      <node x={-lane}>
        <Slot number={left} />
      </node>
      <node x={lane}>
        <Slot number={right} />
      </node>
    </node>
  );
}

export interface ScheduleRewardsPageProps extends Pick<NodeProps, 'children'> {
  name: string;
  /** A subclass of `ScheduleRewards`. */
  use: Use;
  /** The red-point key of the chest. */
  chestPoints?: BadgeProps['of'];
}

/** Six rewards along a road that ends at the chest. Children, the page's own button, are left of the chest. */
export function ScheduleRewardsPage({ name, use, chestPoints, children }: ScheduleRewardsPageProps): Element {
  const pill = { src: 'ui/pill_night', h: 46, gap: 8, padding: { left: 20, right: 20 } };
  return (
    <node name={name} w={638} h={915} use={use}>
      <SeasonScene name="frame" scene="BattleBG/scene_stars" margins={whole}>
        <column name="root_rewards" w={10} h={10} margins={whole} padding={{ top: 20, bottom: 18 }}>
          <node w={580} h={46}>
            <row {...pill} w={slot.w} x={-lane} justify="center">
              <Text role="pill" size={24} text="txt_season_cardbattle_02" />
              <Text role="pill" name="txt_current_score" color={colors.shine} />
            </row>
          </node>
          <Downwards name="progress_1" x={-lane} />
          <Pair left={1} right={2} />
          <Downwards name="progress_3" x={lane} />
          <Pair left={4} right={3} />
          <Downwards name="progress_5" x={-lane} />
          <Pair left={5} right={6} />
          <Downwards name="progress_chest" x={lane} />
          <node w={580} h={176}>
            <column x={-lane} gap={6}>
              {children}
            </column>
            <button name="btn_special_reward" w={180} h={176} x={lane}>
              <sprite name="sp_chest" src="UIMainWin/UI_Season/chest" w={170} h={170} y={24} />
              <row {...pill} y={-62}>
                <Text role="pill" size={23} text="txt_season_petschedule_tips_07" />
                <Text role="pill" name="txt_progress_cur" color={colors.shine} />
              </row>
              {chestPoints && <Badge of={chestPoints} right={30} top={24} />}
            </button>
          </node>
          <node w={580} h={40}>
            <node name="root_tips">
              <Text role="sceneSmall" name="txt_tips" />
            </node>
          </node>
        </column>
      </SeasonScene>
    </node>
  );
}
