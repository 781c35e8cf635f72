import { formatRemainingTime } from '../../../core/common/durations';
import { EHerosCanyonMatchGuildType as Side } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { Label, register } from '../../../engine';
import { serverproto } from '../../../net/schema';
import { showTips } from '../../../ui/feedback/tips';
import { setTone, showReady } from '../../../ui/kit';
import { openUI } from '../../../ui/page/opening';
import { UIbase } from '../../../ui/window/UIbase';
import { G_GuildData } from '../../guild/GuildData';
import { G_HerosCanyonData } from '../HerosCanyonData';
import { HerosCanyonGuildInfo } from '../parts';

const { CGBS_Prepare, CGBS_Match, CGBS_PreFight, CGBS_Fight } = serverproto.CrossGuildBattleState;

const countdowns: Record<number, string> = {
  [CGBS_Prepare]: 'txt_heros_canyon_08',
  [CGBS_Match]: 'txt_heros_canyon_39',
  [CGBS_PreFight]: 'txt_heros_canyon_46',
  [CGBS_Fight]: 'txt_heros_canyon_42',
};

/** One of the three days: past, today or to come. */
export class HerosCanyonTabDay extends UIbase {
  static {
    register(HerosCanyonTabDay, 'HerosCanyonTabDay');
  }

  override async Show(day = 1, currentDay = 0): Promise<void> {
    for (const status of [0, 1, 2]) {
      const face = this.part(`btn_status_${status}`);
      face.active = status === 1 + Math.sign(day - currentDay);
      face.find('txt_day')!.get(Label)!.text = i18nLanguage(`txt_heros_canyon_day_0${day}`);
      face.find('txt_status')!.get(Label)!.text = i18nLanguage(
        day === 1 ? 'txt_heros_canyon_01' : 'txt_heros_canyon_02',
      );
    }
  }
}

/** What both phase panels have: one button out of several, and the time that the phase has left. */
abstract class PhasePanel extends UIbase {
  override update(): void {
    const key = countdowns[G_HerosCanyonData.getActivityState()];
    const time = formatRemainingTime(G_HerosCanyonData.getStateLeftTime());
    this.part('txt_time', Label).text = key ? i18nLanguage(key, { time }) : '';
  }

  protected showButton(name: string): void {
    for (const button of this.part('root_buttons').children) button.active = button.name === name;
    this.update();
  }

  /** Buttons that only say something, with the key of their tip. */
  protected bindTips(tips: Record<string, string>): void {
    for (const [name, key] of Object.entries(tips)) this.bindTouchEnd(name, () => showTips(key));
  }
}

/** Signing up, and waiting for the match and the fight. */
export class HerosCanyonDayPrepare extends PhasePanel {
  static {
    register(HerosCanyonDayPrepare, 'HerosCanyonDayPrepare');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_signup', () => this.signUp());
    this.bindTips({
      btn_has_signup: 'txt_heros_canyon_13',
      btn_matching: 'txt_heros_canyon_38',
      btn_preFight: 'txt_heros_canyon_45',
    });
  }

  override async Show(): Promise<void> {
    const state = G_HerosCanyonData.getActivityState();
    const signedUp = G_HerosCanyonData.getHasSignUp();
    if (state === CGBS_Prepare) this.showButton(signedUp ? 'btn_has_signup' : signedUp === false ? 'btn_signup' : '');
    else this.showButton(state === CGBS_Match ? 'btn_matching' : 'btn_preFight');
    showReady(this.part('btn_signup'), G_HerosCanyonData.checkSignUpEnable(), 0);
  }

  private async signUp(): Promise<void> {
    if (!G_HerosCanyonData.checkSignUpEnable(true)) return;
    await this.ask(() => G_HerosCanyonData.requestActivitySignUp(G_GuildData.__selfGuildId__!));
    if (this.valid) void this.Show();
  }
}

/** Both guilds face to face, and the way to the map. */
export class HerosCanyonDayBattleEnter extends PhasePanel {
  static {
    register(HerosCanyonDayBattleEnter, 'HerosCanyonDayBattleEnter');
  }

  override InitUI(): void {
    this.bindTips({ btn_signup_failed: 'txt_heros_canyon_14', btn_match_failed: 'txt_heros_canyon_15' });
    for (const name of ['btn_battle_enter', 'btn_battle_result_success', 'btn_battle_result_failed']) {
      this.bindTouchEnd(name, () => G_HerosCanyonData.getBattleEnable(true) && openUI('UI_HerosCanyonBattle'));
    }
  }

  override async Show(): Promise<void> {
    const [own, enemy] = [Side.SELF, Side.TARGET].map(side => G_HerosCanyonData.getBattleGuildData(side));
    void this.part('heros_canyon_guild_info_1', HerosCanyonGuildInfo).Show(Side.TARGET);
    void this.part('heros_canyon_guild_info_2', HerosCanyonGuildInfo).Show(Side.SELF);
    // A player who has no fights left only looks at the map.
    setTone(this.part('btn_battle_enter'), G_HerosCanyonData.getChallengesLeft() > 0 ? 'gold' : 'blue');
    if (!own) this.showButton('btn_signup_failed');
    else if (!enemy) this.showButton('btn_match_failed');
    else if (own.isAllDead === enemy.isAllDead) this.showButton('btn_battle_enter');
    else this.showButton(enemy.isAllDead ? 'btn_battle_result_success' : 'btn_battle_result_failed');
  }
}
