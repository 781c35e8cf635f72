import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { EGlobalId } from '../../core/Enums';
import { G_PACK_OFFICIAL_QR_URL } from '../../core/PackDefine';
import { TableHelper } from '../../core/TableHelper';
import { escapeText, RichText, register, Sprite } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';

/** Names the game's official account. Its gift is given outside the game. */
export class UI_OfficialAccount extends PopWindow {
  static {
    register(UI_OfficialAccount, 'UI_OfficialAccount');
  }

  override _onLoad(): void {
    const account = String(TableHelper.getGlobalValue(EGlobalId.officialAccount));
    this.part('rtxt_account', RichText).text =
      `<color=#753611>微信搜索并关注[</color><color=#d42a26>${escapeText(account)}</color><color=#753611>]</color>`;
    this.bindTouchEnd('btn_copy', () => SdkHelper.copyToClipboard(account));
    if (G_PACK_OFFICIAL_QR_URL) void this.showCode(G_PACK_OFFICIAL_QR_URL);
  }

  /** The steps of a search by name stay until the code has been loaded, and when it cannot be. */
  private async showCode(address: string): Promise<void> {
    if (!(await this.part('sp_code', Sprite).showRemote(address))) return;
    this.part('root_code').active = true;
    this.part('root_steps').active = false;
  }
}
