import { countdownTime } from '../../core/common/durations';
import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Badge, Column, PlaceBar, PlaceButton, Popup, PrimaryButton, RichText, Row, Section } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_WorldBoss } from './UI_WorldBoss';
import { BossPanel } from './WorldBossInfo';

const footer = (
  <PlaceBar>
    <PlaceButton name="btn_rank_rewards" icon="UIMainWin/UI_Arena/ic_reward" text="txt_rank_rewards" size={70} />
    <PlaceButton name="btn_rank" icon="UIMainWin/UI_Arena/ic_rank" text="txt_daily_rank" size={70} />
  </PlaceBar>
);

const greenTime = (seconds: number) => `<color=#00AB65>${countdownTime(seconds)}</color>`;

export default prefab(() => (
  <Popup name="UI_WorldBoss" use={UI_WorldBoss} title="UI_Title_WorldBoss" gap={10} footer={footer}>
    <Row>
      <Countdown name="rtxt_end_time" role="note" rich format={greenTime} template="txt_worldboss_challenge_end_time" />
      <node grow h={10} />
      <RulesButton name="btn_rules" rule="UI_Rule_WorldBoss" />
    </Row>
    <BossPanel />
    <Section text="txt_worldboss_rewards" />
    <RewardRow name="worldBoss_rewards" iconScale={0.9} />
    <Column gap={6}>
      <RichText name="rtxt_challenge_count" size={25} />
      <PrimaryButton name="btn_challenge" w={280} h={84} text="txt_challenge">
        <Badge of="WORLD_BOSS_CHALLENGE" />
      </PrimaryButton>
    </Column>
  </Popup>
));
