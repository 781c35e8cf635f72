import { powerText } from '../../../core/common/numbers';
import { i18nLanguage } from '../../../core/language';
import { Button, register, Sprite } from '../../../engine';
import { setUsable } from '../../../ui/kit';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { openUI } from '../../../ui/page/opening';
import { GuildFlagItem } from '../flag/GuildFlagItem';
import { G_GuildData } from '../GuildData';
import { memberCountText, writeLabels } from '../GuildPopup';
import { applyTo, meetsJoinLevel } from './applying';

export enum GuildItemType {
  search = 1,
  ranking = 2,
}

/** A guild in the search list or in the ranking. A tap shows its details. */
export class GuildItem extends InfiniteCell {
  static {
    register(GuildItem, 'GuildItem');
  }

  __showType__ = GuildItemType.search;
  private guildId = '';

  override InitUI(): void {
    this.bindTouchEnd('btn_info', () => openUI('UI_GuildInfo', this.guildId));
    this.bindTouchEnd('btn_apply', this.apply);
  }

  override UpdateContent({ guildId }: { guildId: string }): void {
    this.guildId = guildId;
    const rank = G_GuildData.getGuildRank(guildId);
    const hasMedal = rank >= 1 && rank <= 3;
    writeLabels(this, {
      txt_rank: hasMedal ? '' : rank,
      txt_name: G_GuildData.getGuildName(guildId),
      txt_leader: G_GuildData.getGuildLeader(guildId),
      txt_level: i18nLanguage('txt_level', { level: G_GuildData.getGuildLevel(guildId) }),
      txt_member: memberCountText(guildId),
      txt_power: powerText(G_GuildData.getGuildFightPower(guildId)),
    });
    this.part('sp_medal').active = hasMedal;
    if (hasMedal) this.part('sp_medal', Sprite).path = `UIMainWin/UI_Arena/icon_medal_${rank}`;
    this.part('guild_flag_item', GuildFlagItem).UpdateContent({ configId: G_GuildData.getGuildBanner(guildId) });

    this.part('root_power').active = this.__showType__ === GuildItemType.ranking;
    this.part('root_apply').active = this.__showType__ === GuildItemType.search;
    const applied = G_GuildData.isGuildApplied(guildId);
    this.part('root_applied').active = applied;
    const button = this.part('btn_apply', Button);
    button.node.active = !applied;
    setUsable(button, meetsJoinLevel(guildId));
    // Also a grey button answers, with the reason.
    button.interactable = true;
  }

  private async apply(): Promise<void> {
    await this.ask(() => applyTo(this.guildId));
    // The cell may show another guild by now.
    if (this.valid) this.CallBack();
  }
}
