import { EGlobalId } from '../../../core/Enums';
import { GlobalCFGUtils } from '../../../data/access/GlobalCFGUtils';
import { EditBox, register } from '../../../engine';
import { showFailure } from '../../../ui/feedback/failure';
import { Tip } from '../../../ui/feedback/Tip';
import { GameMgr } from '../../../ui/GameMgr';
import { item_cost } from '../../../ui/items/item_cost';
import { readyWhenWritten } from '../../../ui/items/showAffordable';
import { GuildPopup } from '../GuildPopup';
import { filterInput, isSendable } from '../textFields';

/** Gives the guild another name, for a price. */
export class UI_GuildRename extends GuildPopup {
  static {
    register(UI_GuildRename, 'UI_GuildRename');
  }

  override InitUI(): void {
    super.InitUI();
    filterInput(this.part('editbox_name', EditBox), this.guilds.checkGuildNameValid);
    readyWhenWritten(this.part('btn_rename'), this.part('editbox_name', EditBox), () => [
      GlobalCFGUtils.get(EGlobalId.guildRenamePrice)!,
    ]);
    this.bindTouchEnd('btn_rename', async () => (await this.ask(() => this.rename())) && this.Close());
    this.bindTouchEnd('btn_cancel', () => this.Close(false));
  }

  override init(): void {
    this.part('editbox_name', EditBox).text = '';
    void this.part('item_cost', item_cost).Show(GlobalCFGUtils.get(EGlobalId.guildRenamePrice)!);
  }

  /** Whether it has come to an end. */
  private async rename(): Promise<boolean> {
    const name = this.part('editbox_name', EditBox).text.replace(/\s/g, '');
    const cost = GlobalCFGUtils.get(EGlobalId.guildRenamePrice)!;
    if (!(await isSendable(name, 'Guild_GuildNameEmpty'))) return false;
    if (name === this.guilds.getGuildName(this.ownId)) throw new Tip('ErrorCode_529');
    if (!GameMgr.Instance.checkItemEnough(cost.Id, cost.num, true)) return false;
    await this.guilds.requestGuildRename(name).catch(showFailure);
    return true;
  }
}
