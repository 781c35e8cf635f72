import { App } from '../../../core/App';
import { DATA_CHANGE } from '../../../core/Enums';
import { register } from '../../../engine';
import { serverproto } from '../../../net/schema';
import { showTips } from '../../../ui/feedback/tips';
import { openUI } from '../../../ui/page/opening';
import { E_FUNCTION } from '../../../ui/page/PageConfigs';
import { UIFramework } from '../../../ui/page/UIFramework';
import { PopWindow } from '../../../ui/window/PopWindow';
import { G_HerosCanyonData } from '../HerosCanyonData';
import { HerosCanyonDayBattleEnter, HerosCanyonDayPrepare, HerosCanyonTabDay } from './dayPanels';

const { CGBS_None, CGBS_Fight } = serverproto.CrossGuildBattleState;

const pages = {
  btn_rewards: 'UI_HerosCanyonRewards',
  btn_rank: 'UI_HerosCanyonRank',
  btn_gift: 'UI_HerosCanyonGift',
  btn_battle_log: 'UI_HerosCanyonBattleLog',
} as const;

/** The guild war's days and the one action that its phase allows. */
export class UI_HerosCanyon extends PopWindow {
  static {
    register(UI_HerosCanyon, 'UI_HerosCanyon');
  }

  /** The state that is shown. */
  private m_state = CGBS_None;

  override _onLoad(): void {
    this.__logOpenTime__ = true;
    for (const [name, page] of Object.entries(pages)) this.bindTouchEnd(name, () => openUI(page));
    // For every kind of activity: updates that follow each other closely arrive as one, with the kind of the last.
    this.onChangeOf([DATA_CHANGE.ACTIVITY_UPDATE, DATA_CHANGE.HEROS_CANYON, DATA_CHANGE.GUILD_DATA], () => {
      this.follow();
      // An officer may have signed up the guild.
      if (!this.isClose && G_HerosCanyonData.getSignUpEnable()) void this.readSignUps();
    });
  }

  override init(): void {
    this.part('btn_gift').active = !App.instance.isAudit;
    this.switchContent();
    void G_HerosCanyonData.requestBattleInfo();
  }

  private async readSignUps(): Promise<void> {
    await G_HerosCanyonData.requestActivitySignUpGuilds();
    this.follow();
  }

  private follow(): void {
    if (!this.valid || this.isClose) return;
    const moved = this.m_state !== CGBS_None && this.m_state !== G_HerosCanyonData.getActivityState();
    this.switchContent();
    if (!moved) return;
    if (G_HerosCanyonData.isRunning()) void G_HerosCanyonData.requestBattleInfo();
    else {
      void showTips('txt_heros_canyon_35');
      void UIFramework.popGroup(E_FUNCTION.HEROSCAYON);
    }
  }

  private switchContent(): void {
    this.m_state = G_HerosCanyonData.getActivityState();
    for (const day of [1, 2, 3]) {
      void this.part(`HerosCanyonTabDay_${day}`, HerosCanyonTabDay).Show(day, G_HerosCanyonData.getCurrentDay());
    }
    const prepare = this.part('HerosCanyonDayPrepare', HerosCanyonDayPrepare);
    const fight = this.part('HerosCanyonDayBattleEnter', HerosCanyonDayBattleEnter);
    fight.node.active = this.m_state === CGBS_Fight;
    prepare.node.active = G_HerosCanyonData.isRunning() && !fight.node.active;
    for (const panel of [prepare, fight]) if (panel.node.active) void panel.Show();
  }
}
