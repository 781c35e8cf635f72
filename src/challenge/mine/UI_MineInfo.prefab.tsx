import { prefab } from '../../engine';
import { GuildFlag } from '../../guild_social/guild/flag/GuildFlag';
import { RoleHead } from '../../hero/heads/RoleHead';
import { GoButton, LabelledButton, OpenButton, Panel, Popup, PrimaryButton, RichText, Text, Vista } from '../../ui/kit';
import { ChallengesLeft, Output, Shield } from './parts';
import { UI_MineInfo } from './UI_MineInfo';

const button = { w: 230, h: 80 };

export default prefab(() => (
  <Popup name="UI_MineInfo" use={UI_MineInfo} titleName="txt_title" gap={12}>
    <Vista scene="BattleBG/scene_hills" h={330}>
      <mask margins={{ left: 8, right: 8, top: 8, bottom: 8 }}>
        <node y={-124} scale={1.2}>
          <node name="root_icon">
            <sprite name="sp_shadow" src="UIMainWin/UI_Mine/shadow" w={10} h={10} />
            <sprite name="sp_icon" ay={0} />
            <Shield />
          </node>
        </node>
      </mask>
    </Vista>
    <Panel h={132} justify="center">
      <Text role="heading" name="root_occupy_empty" text="txt_mine_tips_37" />
      <Text role="heading" name="root_occupy_player_count" />
      <row name="root_holder" stretch gap={14}>
        <node w={100} h={100}>
          <RoleHead scale={0.84} />
        </node>
        <column w={10} grow align="start" gap={4}>
          <Text role="heading" name="root_occupy_robot" text="txt_mine_tips_15" />
          <Text role="heading" name="root_occupy_user" w={10} h={44} stretch align="left" />
          <row name="root_power" gap={4}>
            <sprite src="ui/power" w={30} h={30} />
            <Text role="price" name="txt_power" />
          </row>
        </column>
        <column name="root_occupy_guild">
          <GuildFlag scale={0.28} />
          <Text role="note" name="txt_guild_name" fit="line" maxWidth={150} />
        </column>
      </row>
    </Panel>
    <Panel kind="inset" align="start" gap={8}>
      <Output />
      <RichText name="root_reward_left_time" />
      <RichText name="root_protect_left_time" />
      <Text role="note" size={24} name="txt_desc" w={600} align="left" fit="wrap" />
    </Panel>
    <row gap={40} align="end" padding={{ top: 6 }}>
      <column name="root_cancel">
        <OpenButton name="btn_cancel" text="txt_mine_tips_13" {...button} />
      </column>
      <column name="root_occupy">
        <GoButton name="btn_occupy" text="txt_mine_tips_14" {...button} />
      </column>
      <column name="root_challenge" gap={6}>
        <ChallengesLeft />
        <PrimaryButton name="btn_challenge" text="txt_challenge" {...button} />
      </column>
      <column name="root_protecting" gap={6}>
        <RichText name="rtxt_protecting" />
        <LabelledButton name="btn_protecting" tone="grey" text="txt_mine_tips_12" {...button} />
      </column>
      <column name="root_occupied">
        <LabelledButton name="btn_occuied" tone="grey" text="txt_mine_tips_38" {...button} />
      </column>
    </row>
  </Popup>
));
