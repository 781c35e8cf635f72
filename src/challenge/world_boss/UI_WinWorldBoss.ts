import { UI_Win } from '../../battle/ui/resultWindows';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { openUI } from '../../ui/page/opening';
import { type BossResult, G_WorldBossData } from './WorldBossData';

function changeCaption(): string {
  if (!G_WorldBossData.getCurrentBossIsGuild()) return 'txt_worldboss_battle_anger_update';
  return G_WorldBossData.getCurrentBossIsMyGuild()
    ? 'txt_worldboss_battle_guild_anger_add'
    : 'txt_worldboss_battle_guild_anger_minus';
}

/** Why the battle scored nothing, if it did not. */
function reason(change?: string): string {
  // A battle that has taken the last of the anger has still counted.
  const wasWeak = G_WorldBossData.getBossHp() <= 0 && change === '0%';
  if (!wasWeak) return G_GuildData.__selfGuildId__ ? '' : 'txt_worldboss_battle_tips01';
  return G_WorldBossData.getCurrentBossIsMyGuild() ? 'txt_worldboss_battle_tips03' : 'txt_worldboss_battle_tips02';
}

/** What a battle with the world boss has done. Closing it leads back to the boss. */
export class UI_WinWorldBoss extends UI_Win {
  static {
    register(UI_WinWorldBoss, 'UI_WinWorldBoss');
  }

  override init(kind: 'init' = 'init', result?: BossResult): void {
    super.init(kind, result?.reward);
    this.part('txt_damage', Label).text = result?.damage ?? '';
    this.part('txt_shield', Label).text = result?.shield ?? '';
    this.part('txt_score', Label).text = result?.score ?? '';
    this.part('txt_shield_caption', Label).text = i18nLanguage(changeCaption());
    const tip = reason(result?.shield);
    this.part('txt_tips').active = tip !== '';
    this.part('txt_tips', Label).text = i18nLanguage(tip);
  }

  override _afterClose(): void {
    super._afterClose();
    void openUI('UI_WorldBoss');
  }
}
