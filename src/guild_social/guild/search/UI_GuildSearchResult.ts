import { register } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { applyTo } from './applying';
import { UI_GuildInfo } from './UI_GuildInfo';

/** A guild that was found by its number, with a button to apply. */
export class UI_GuildSearchResult extends UI_GuildInfo {
  static {
    register(UI_GuildSearchResult, 'UI_GuildSearchResult');
  }

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_apply', () => this.guilds.getGuildData(this.guildId) && this.ask(() => this.apply()));
    this.bindTouchEnd('btn_has_applied', () => showTips('txt_has_applied'));
  }

  override init(guildId = ''): void {
    super.init(guildId);
    this.showButtons();
  }

  private showButtons(): void {
    const applied = this.guilds.isGuildApplied(this.guildId);
    this.part('btn_apply').active = !applied;
    this.part('btn_has_applied').active = applied;
  }

  private async apply(): Promise<void> {
    await applyTo(this.guildId);
    if (this.guilds.isGuildApplied(this.guildId)) void showTips('Guild_Tips10');
    if (this.valid) this.showButtons();
  }
}
