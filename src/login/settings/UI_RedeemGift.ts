import { EditBox, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { readyWhenWritten } from '../../ui/items/showAffordable';
import { PopWindow } from '../../ui/window/PopWindow';
import { allowedCode } from '../role/names';
import { UserData } from '../UserData';

/** Takes a code for the presents that belong to it. */
export class UI_RedeemGift extends PopWindow {
  static {
    register(UI_RedeemGift, 'UI_RedeemGift');
  }

  private get editBox(): EditBox {
    return this.part('editBox', EditBox);
  }

  override _onLoad(): void {
    this.editBox.events.on('changed', () => this.onInputEvent());
    readyWhenWritten(this.part('btn_confirm'), this.editBox);
    this.editBox.events.on('ended', () => this.onInputEndEvent());
    this.editBox.events.on('returned', () => void this.confirm());
    this.bindTouchEnd('btn_confirm', () => void this.confirm());
  }

  override init(): void {
    this.editBox.text = '';
  }

  onInputEvent(): void {
    this.editBox.text = allowedCode(this.editBox.text);
  }

  onInputEndEvent(): void {
    this.onInputEvent();
  }

  async confirm(): Promise<void> {
    const code = allowedCode(this.editBox.text);
    if (!code) {
      void showTips('请输入兑换码');
      return;
    }
    if (await this.ask(() => redeem(code), { busy: '请稍候…' })) this.Close();
  }
}

/** The presents are shown even when the window was closed before the reply. */
async function redeem(code: string): Promise<true> {
  const { rewardList } = await UserData.Instance.sendGiftRewardReq(code);
  GameMgr.Instance.showReward(rewardList);
  return true;
}
