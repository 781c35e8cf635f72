import { type Element, type NodeProps, prefab, whole } from '../../../engine';
import { GoButton, LabelledButton, PlaceBar, PlaceButton, Popup, PrimaryButton, Row, Text } from '../../../ui/kit';
import { FlagIcon, GuildInfo, Rules } from '../parts';
import { CanyonView, Standoff } from './CanyonView';
import { HerosCanyonDayBattleEnter, HerosCanyonDayPrepare, HerosCanyonTabDay } from './dayPanels';
import { UI_HerosCanyon } from './UI_HerosCanyon';

const places = [
  ['btn_rewards', 'ic_reward', 'txt_heros_canyon_09'],
  ['btn_rank', 'ic_rank', 'txt_heros_canyon_10'],
  ['btn_battle_log', 'ic_log', 'txt_heros_canyon_51'],
  ['btn_gift', 'ic_shop', 'txt_season_cardbattle_tab_04'],
] as const;

/** Past, today, to come. */
const faces = ['ui/card_off', 'ui/card_on', 'ui/card'];

function Day({ day }: { day: number }): Element {
  return (
    <node name={`HerosCanyonTabDay_${day}`} w={202} h={104} use={HerosCanyonTabDay}>
      {faces.map((src, status) => (
        <node name={`btn_status_${status}`} margins={whole} active={false}>
          <sprite src={src} margins={whole} />
          <Text role="note" name="txt_day" y={22} />
          <Text role={status === 1 ? 'price' : status ? 'body' : 'note'} size={32} name="txt_status" y={-14} />
        </node>
      ))}
    </node>
  );
}

/** Its children lie in the canyon; the countdown and one of the buttons are below. */
function Phase({ buttons, children, ...props }: NodeProps & { buttons: Element[] }): Element {
  return (
    <node active={false} {...props}>
      {children}
      <Text role="gain" name="txt_time" y={-276} />
      <node name="root_buttons" y={-352}>
        {buttons}
      </node>
    </node>
  );
}

const size = { w: 300, h: 92 };
const waiting = (name: string, text: string) => <LabelledButton tone="grey" name={name} text={text} {...size} />;

export default prefab(() => (
  <Popup
    name="UI_HerosCanyon"
    use={UI_HerosCanyon}
    title="UI_Title_HerosCanyon"
    footer={
      <PlaceBar>
        {places.map(([name, icon, text]) => (
          <PlaceButton name={name} icon={`UIMainWin/UI_Arena/${icon}`} text={text} size={70} />
        ))}
      </PlaceBar>
    }
  >
    <Row gap={8}>
      <FlagIcon />
      <Text text="夺得旗帜更多的公会获胜" />
      <node grow h={10} />
      <Rules />
    </Row>
    <Row>
      {[1, 2, 3].map(day => (
        <Day day={day} />
      ))}
    </Row>
    <CanyonView>
      <Phase
        name="HerosCanyonDayPrepare"
        use={HerosCanyonDayPrepare}
        buttons={[
          <PrimaryButton name="btn_signup" text="txt_heros_canyon_03" {...size} />,
          waiting('btn_has_signup', 'txt_heros_canyon_04'),
          waiting('btn_matching', 'txt_heros_canyon_38'),
          waiting('btn_preFight', 'txt_heros_canyon_45'),
        ]}
      >
        <Standoff />
      </Phase>
      <Phase
        name="HerosCanyonDayBattleEnter"
        use={HerosCanyonDayBattleEnter}
        buttons={[
          <PrimaryButton name="btn_battle_enter" text="txt_heros_canyon_06" {...size} />,
          <GoButton name="btn_battle_result_success" text="txt_heros_canyon_07" {...size} />,
          waiting('btn_battle_result_failed', 'txt_heros_canyon_43'),
          waiting('btn_signup_failed', 'txt_heros_canyon_05'),
          waiting('btn_match_failed', '本期轮空'),
        ]}
      >
        <node name="root_vs" y={-70}>
          <GuildInfo name="heros_canyon_guild_info_2" upright x={-184} />
          <sprite src="UIMainWin/UI_Arena/versus" w={130} h={130} fit="inside" y={40} />
          <GuildInfo name="heros_canyon_guild_info_1" upright x={184} />
        </node>
      </Phase>
    </CanyonView>
    <node h={136} />
  </Popup>
));
