import { BAG_MSG, COMMON_MSG, EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import { EditBox, Label, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { checkForbiddenWords } from '../../ui/forbiddenWords';
import { GameMgr } from '../../ui/GameMgr';
import { readyWhenWritten } from '../../ui/items/showAffordable';
import { colors } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { UserData } from '../UserData';
import { allowedName } from './names';

/** Gives the role another name, for a ticket. */
export class UI_Rename extends PopWindow {
  static {
    register(UI_Rename, 'UI_Rename');
  }

  private get editBox(): EditBox {
    return this.part('editBox', EditBox);
  }

  private get tickets(): number {
    return player.ownNum(EItemId.renameTicket);
  }

  override _onLoad(): void {
    // Tickets come while the window is open, but the one that pays for the name need not be seen leaving.
    this.on(BAG_MSG.BAG_REFRESH, () => this.asking || this.showTickets());
    this.editBox.events.on('changed', () => this.onTextChangeed());
    readyWhenWritten(this.part('btn_confirm'), this.editBox, () => [{ Id: EItemId.renameTicket, num: 1 }]);
    this.bindTouchEnd('btn_confirm', () => void this.confirm());
  }

  override init(): void {
    this.editBox.text = '';
    this.showTickets();
  }

  private showTickets(): void {
    const label = this.part('lb_ticket', Label);
    label.text = `${this.tickets}/1`;
    label.color = this.tickets > 0 ? colors.ink : colors.red;
  }

  onTextChangeed(): void {
    this.editBox.text = allowedName(this.editBox.text);
  }

  async confirm(): Promise<void> {
    if (await this.ask(() => this.rename(), { busy: '请稍候…' })) this.Close();
  }

  private async rename(): Promise<boolean> {
    if (this.tickets === 0) {
      GameMgr.Instance.showPropsGetWays(EItemId.renameTicket, 1);
      return false;
    }
    const name = this.editBox.text.replace(/\s/g, '');
    if (!name) {
      void showTips('昵称不能为空');
      return false;
    }
    if (!(await checkForbiddenWords(name))) return false;
    await UserData.Instance.sendRenameReq(name);
    void showTips('改名成功');
    this.emit(COMMON_MSG.ON_NICKNAME_CHANGE);
    return true;
  }
}
