import { BAG_MSG, COMMON_MSG, EItemId } from '../core/Enums';
import { EditBox, Label, register } from '../engine';
import { BagData } from '../equip/BagData';
import { GameMgr } from '../ui/GameMgr';
import { PopWindow } from '../ui/window/PopWindow';
import { allowedName } from './names';
import { UserData } from './UserData';

/** Gives the role another name, for a ticket. */
export class UI_Rename extends PopWindow {
  static {
    register(UI_Rename, 'UI_Rename');
  }

  private asking = false;

  private get editBox(): EditBox {
    return this.part('editBox', EditBox);
  }

  private get tickets(): number {
    return BagData.Instance.ownNum(EItemId.renameTicket);
  }

  override _onLoad(): void {
    // Tickets come while the window is open, but the one that pays for the name need not be seen leaving.
    this.on(BAG_MSG.BAG_REFRESH, () => this.asking || this.init());
    this.editBox.events.on('changed', () => this.onTextChangeed());
    this.editBox.events.on('returned', () => void this.confirm());
    this.bindTouchEnd('btn_confirm', () => void this.confirm());
  }

  override init(): void {
    const label = this.part('lb_ticket', Label);
    label.text = `${this.tickets}/1`;
    label.color = this.tickets > 0 ? '#93683E' : '#EE0404';
  }

  onTextChangeed(): void {
    this.editBox.text = allowedName(this.editBox.text);
  }

  async confirm(): Promise<void> {
    if (this.asking) {
      void GameMgr.Instance.showTips('请稍候…');
      return;
    }
    if (this.tickets === 0) {
      GameMgr.Instance.showPropsGetWays(EItemId.renameTicket, 1);
      return;
    }
    const name = this.editBox.text.replace(/\s/g, '');
    if (!name) {
      void GameMgr.Instance.showTips('昵称不能为空');
      return;
    }
    this.asking = true;
    try {
      if (!(await GameMgr.Instance.checkForbiddenWords(name))) return;
      await UserData.Instance.sendRenameReq(name);
      void GameMgr.Instance.showTips('改名成功');
      this.emit(COMMON_MSG.ON_NICKNAME_CHANGE);
      if (this.valid) this.Close();
    } catch (code) {
      GameMgr.Instance.showErrorTip(Number(code));
    } finally {
      this.asking = false;
    }
  }
}
