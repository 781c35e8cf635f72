import { sec2Time } from '../../../core/common/durations';
import { type Element, type Use, whole } from '../../../engine';
import { CostLine } from '../../../ui/items/CostLine';
import { ItemIcon } from '../../../ui/items/ItemIcon';
import { Badge, Bar, Check, colors, PlaceButton, PrimaryButton, RichText, Row, Tag, Text } from '../../../ui/kit';
import type { E_REDPOINT } from '../../../ui/redpoint/E_REDPOINT';
import { Countdown } from '../../../ui/widgets/Countdown';
import { SeasonScene } from '../../window/SeasonWindow';
import { BattleCardView, slotDistance } from '../widgets/SeasonCardBattleCard';
import { WeaknessIcon, WeaknessTips } from '../widgets/weakness';

const card = { w: 140, h: 190 };
const DROPS = 4;

function Boss(): Element {
  return (
    <node name="root_boss">
      <Text role="scene" name="txt_boss_name" y={268} />
      <Bar name="pb_boss_hp" tone="red" textName="txt_boss_hp" w={250} h={28} y={234} />
      <node y={92}>
        <BattleCardView name="root_card_boss" w={184} h={238} />
      </node>
      <column x={-146} y={82} gap={0}>
        <WeaknessIcon />
        <Text role="sceneSmall" text="弱点:" z={-1} />
      </column>
    </node>
  );
}

function Slot({ slot, points }: { slot: number; points: E_REDPOINT }): Element {
  return (
    <node x={(slot - 1) * slotDistance} y={-176}>
      <node name={`root_empty_${slot}`} w={card.w - 8} h={card.h - 8}>
        <shape color="#12343B90" radius={16} margins={whole} />
        <sprite src="ui/plus" w={56} h={56} />
        <Badge of={points} />
      </node>
      <BattleCardView name={`root_card_choose_${slot}`} {...card} />
    </node>
  );
}

function Standing(): Element {
  return (
    <column src="ui/pill_night" w={156} padding={{ top: 8, bottom: 10 }} margins={{ left: 16, top: 16 }}>
      <Text role="pill" size={21} text="txt_season_cardbattle_02" />
      <Text role="pill" name="txt_score" color={colors.shine} w={136} h={32} />
      <Text role="pill" size={21} text="txt_season_cardbattle_03" />
      <RichText role="pill" name="txt_round" />
    </column>
  );
}

function Rewards(): Element {
  return (
    <column src="ui/inset" stretch padding={{ top: 8, bottom: 10 }}>
      <Text role="note" text="txt_season_cardbattle_06" />
      <row gap={12}>
        <node name="root_battle_score_reward" w={96} h={96}>
          <ItemIcon scale={0.8} />
        </node>
        <shape color="#D9A862" radius={2} w={3} h={72} />
        <row name="root_battle_rewards" gap={8}>
          {Array.from({ length: DROPS }, () => (
            <node name="season_cardbattle_reward_item" w={96} h={96}>
              <ItemIcon scale={0.8} />
              <Text role="count" size={20} text="txt_season_cardbattle_13" y={-30} />
            </node>
          ))}
        </row>
      </row>
    </column>
  );
}

export interface CardBattlePageProps {
  name: string;
  /** `SeasonCardBattle` or a subclass. */
  use: Use;
  /** The red-point key of each slot. */
  slotPoints: readonly E_REDPOINT[];
  /** Card calls are cheaper in this season. */
  discount?: boolean;
}

/** The layout of the battle page. */
export function CardBattlePage({ name, use, slotPoints, discount = false }: CardBattlePageProps): Element {
  return (
    <node name={name} w={638} h={915} use={use}>
      <column w={10} h={10} margins={whole} gap={8}>
        <SeasonScene scene="BattleBG/scene_arena">
          <Standing />
          <column gap={44} margins={{ right: 22, top: 16 }}>
            <PlaceButton
              name="btn_defeat_rewards"
              icon="UIMainWin/UI_Season/ic_reward"
              text="txt_season_cardbattle_01"
            />
            <PlaceButton name="btn_card_draw" icon="UIMainWin/UI_Season/ic_card_call" text="txt_season_cardbattle_08">
              {discount && <Tag name="ic_bubble_red" text="txt_season_cardbattle_10" y={62} small />}
            </PlaceButton>
          </column>
          <Text
            role="sceneLarge"
            name="root_all_round_complete"
            text="txt_season_cardbattle_17"
            y={100}
            active={false}
          />
          <node y={16}>
            <Boss />
            {slotPoints.map((points, slot) => (
              <Slot slot={slot} points={points} />
            ))}
          </node>
          <row
            name="root_recover"
            src="ui/pill_night"
            h={38}
            padding={{ left: 18, right: 18 }}
            margins={{ x: 0, bottom: 12 }}
          >
            <Countdown
              name="txt_resource_recover_timer"
              rich
              role="pill"
              size={23}
              template="txt_season_cardbattle_12"
              format={sec2Time}
            />
          </row>
        </SeasonScene>
        <Rewards />
        <Row h={80} gap={0}>
          <node w={10} h={60} grow>
            <Check name="btn_skip_animation" text="txt_season_cardbattle_09" x={-64} />
          </node>
          <PrimaryButton name="btn_battle" text="txt_season_cardbattle_07" w={240} />
          <node w={10} h={60} grow>
            <CostLine pill />
          </node>
        </Row>
        <button name="btn_tips" w={440} h={26}>
          <RichText role="note" name="txt_tips" text="txt_season_cardbattle_20" />
        </button>
      </column>
      <WeaknessTips />
      {/* It reaches up over the tabs, so that the page stays in view until its fight has ended. */}
      <block name="UI_Mask" margins={{ left: 0, right: 0, top: -150, bottom: 0 }} active={false} />
    </node>
  );
}
