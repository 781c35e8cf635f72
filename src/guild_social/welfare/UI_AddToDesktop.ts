import { G_WelfareData } from '../../activity/welfare/WelfareData';
import { EGlobalId } from '../../core/Enums';
import { host, register } from '../../engine';
import { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { WelfarePopup } from './WelfarePopup';

/** The reward for starting the game from an icon on the phone's desktop. */
export class UI_AddToDesktop extends WelfarePopup {
  static {
    register(UI_AddToDesktop, 'UI_AddToDesktop');
  }

  protected readonly kind = serverproto.WelfareType.WelfareTypeDesktop;
  protected readonly reward = EGlobalId.desktopIconReward;

  protected override showButtons(): void {
    super.showButtons();
    showReady(this.part('btn_claim'), G_WelfareData.isIconLaunch, 0);
  }

  protected override async claim(): Promise<void> {
    if (host().platform !== 'wechat') return showTips('请在真机中打开');
    return G_WelfareData.isIconLaunch ? super.claim() : showTips('请从桌面图标进入游戏后领取');
  }
}
