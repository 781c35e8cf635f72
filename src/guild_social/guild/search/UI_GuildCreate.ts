import { EGlobalId, EGuildSettingJoinVerify } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { GlobalCFGUtils } from '../../../data/access/GlobalCFGUtils';
import { EditBox, register } from '../../../engine';
import { GameMgr } from '../../../ui/GameMgr';
import { ECostShow, item_cost } from '../../../ui/items/item_cost';
import { readyWhenWritten } from '../../../ui/items/showAffordable';
import { openUI } from '../../../ui/page/opening';
import { GuildFlagItem } from '../flag/GuildFlagItem';
import { GuildCFGUtils } from '../GuildCFGUtils';
import { GuildPopup } from '../GuildPopup';
import { GuildSettingLevel, GuildSettingVerify } from '../members/joinSettings';
import { filterInput, isSendable } from '../textFields';

/** The form that founds a guild. The search window below it leads on after a success. */
export class UI_GuildCreate extends GuildPopup {
  static {
    register(UI_GuildCreate, 'UI_GuildCreate');
  }

  private flagId = 1;

  override InitUI(): void {
    super.InitUI();
    filterInput(this.part('editbox_name', EditBox), this.guilds.checkGuildNameValid);
    filterInput(this.part('editbox_announce', EditBox), this.guilds.checkGuildAnnounceNoticeValid);
    readyWhenWritten(this.part('btn_create'), this.part('editbox_name', EditBox), () => [
      GlobalCFGUtils.get(EGlobalId.guildCreationPrice)!,
    ]);
    this.bindTouchEnd('btn_flag', this.chooseFlag);
    this.bindTouchEnd('btn_create', () => this.ask(() => this.create()));
  }

  override init(): void {
    this.part('editbox_name', EditBox).text = '';
    this.part('editbox_announce', EditBox).text = i18nLanguage('Guild_DefalutAnnounce');
    this.setFlag(1 + Math.floor(Math.random() * GuildCFGUtils.getCFGGuildFlagCount()));
    void this.part('item_cost', item_cost).Show(GlobalCFGUtils.get(EGlobalId.guildCreationPrice)!, ECostShow.both);
    void this.part('guild_setting_verify', GuildSettingVerify).Show(EGuildSettingJoinVerify.NONE);
    void this.part('guild_setting_level', GuildSettingLevel).Show(1);
  }

  private setFlag(configId: number): void {
    this.flagId = configId;
    this.part('guild_flag_item', GuildFlagItem).UpdateContent({ configId });
  }

  private async chooseFlag(): Promise<void> {
    const chooser = await openUI('UI_GuildFlagChoose', this.flagId);
    if (chooser) chooser.CallBack = chosen => typeof chosen === 'number' && this.setFlag(chosen);
  }

  private async create(): Promise<void> {
    const name = this.part('editbox_name', EditBox).text.replace(/\s/g, '');
    const announce = this.part('editbox_announce', EditBox).text.trim();
    const { settingJoinVerify } = this.part('guild_setting_verify', GuildSettingVerify);
    const { settingJoinLevel } = this.part('guild_setting_level', GuildSettingLevel);
    const cost = GlobalCFGUtils.get(EGlobalId.guildCreationPrice)!;
    if (!(await isSendable(name, 'Guild_GuildNameEmpty'))) return;
    if (!(await isSendable(announce, 'Guild_GuildAnnounceEmpty'))) return;
    if (!GameMgr.Instance.checkItemEnough(cost.Id, cost.num, true)) return;
    await this.guilds.requestGuildCreate(name, this.flagId, announce, settingJoinVerify, settingJoinLevel);
  }
}
