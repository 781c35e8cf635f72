import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { App, E_APP_ABILITY } from '../../core/App';
import { FrameRate, GAME_VERSION } from '../../core/Define';
import { ELocalStorage } from '../../core/ELocalStorage';
import { COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import { game, Label, Layout, register, Toggle } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import { G_RoleHeadData } from '../../hero/heads/RoleHeadData';
import { RoleData } from '../../hero/RoleData';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { Effect_Enum, playSound, SoundMgr } from '../../ui/sound/SoundMgr';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ServerListData } from '../servers/ServerListData';
import { UserData } from '../UserData';

/** Windows that the menu opens. */
const pages: Record<string, PageName> = {
  redeemcode: 'UI_RedeemGift',
  auth: 'UI_NotifySetting',
  agreement: 'UI_Agreement',
  privacy: 'UI_Privacy',
  rename: 'UI_Rename',
};

/** The player's own window: who is playing and where, sound and picture, and everything about the account. */
export class UI_Settings extends PopWindow {
  static {
    register(UI_Settings, 'UI_Settings');
  }

  override _onLoad(): void {
    this.on(COMMON_MSG.ON_NICKNAME_CHANGE, this.showName);
    this.onChangeOf(DATA_CHANGE.ROLE, this.showLevel);
    this.bindTouchEnd('btn_change', this.changeHead);
    this.bindTouchEnd('btn_logout', this.logout);
    this.part('btn_logout').active = SdkHelper.isNative || SdkHelper.isBrowser;
    const toggles = {
      toggle_music: (on: boolean) => SoundMgr.Instance.toggleMusic(on),
      toggle_effect: (on: boolean) => SoundMgr.Instance.toggleEffect(on),
      toggle_frame: (on: boolean) => this.switchFrameRate(on),
    };
    for (const [name, turned] of Object.entries(toggles)) this.part(name, Toggle).turned = turned;
  }

  override async Show(...args: unknown[]): Promise<void> {
    await super.Show(...args);
    const head = this.part('item_role_head', item_role_head);
    head.CallBack = () => this.changeHead();
    void head.Show();
    this.part('nav_6').active = false;
    this.part('menu', Layout).apply();
  }

  override init(): void {
    this.part('lb_uuid', Label).text = `UID:${UserData.Instance.id ?? ''}`;
    this.part('lb_version', Label).text = `当前版本号:${GAME_VERSION}`;
    const server = G_ServerListData.getServerDataByServerId(G_ServerListData.__chooseServerId__);
    if (server) this.part('lb_server', Label).text = `当前服务器:${server.ServerName}`;
    this.part('changeImg').active = !App.instance.isAudit;
    this.part('btn_sync_head').active =
      App.instance.hasAbility(E_APP_ABILITY.SYNC_AVATAR) && SdkHelper.platformAvatarEnable();
    this.part('toggle_music', Toggle).setSilently(stored(ELocalStorage.musicVolume) > 0);
    this.part('toggle_effect', Toggle).setSilently(stored(ELocalStorage.effectVolume) > 0);
    this.part('toggle_frame', Toggle).setSilently(stored(ELocalStorage.frameRate) === 2);
    this.showName();
    this.showLevel();
  }

  override update(seconds: number): void {
    super.update(seconds);
    const button = this.part('btn_sync_head');
    const { x, y } = button.worldPosition;
    this.showPlatformButton(button.active && game.touch.hit(x, y) === button);
  }

  override OnDisable(): void {
    this.showPlatformButton(false);
  }

  private showLevel(): void {
    const { rolebase } = RoleData.Instance;
    const stage = RoleData.Instance.transfer_row(rolebase.jobStage)?.config.Name ?? '';
    this.part('lb_level', Label).text = `${rolebase.baseLevel}级·${stage}`;
  }

  private showName(): void {
    this.part('lb_nickname', Label).text = UserData.Instance.userBase.nick_name ?? '';
  }

  // Switches. They count at once and for every account on the device.

  private switchFrameRate(high: boolean): void {
    game.frameRate = high ? FrameRate.high : FrameRate.low;
    LocalStorage.set(ELocalStorage.frameRate, high ? '2' : '1', true);
  }

  // The head

  private hasPlatformButton = false;

  private changeHead(): void {
    if (App.instance.isAudit) return;
    void openUI('UI_RoleHead');
  }

  /**
   * Over the button that takes the platform's picture over lies an invisible one of the platform, which asks the player.
   * It would take taps through anything that covers the window, so it is there only while a finger reaches the visible one.
   */
  private showPlatformButton(shown: boolean): void {
    if (shown === this.hasPlatformButton) return;
    this.hasPlatformButton = shown;
    if (!shown) {
      SdkHelper.destroyUserInfoButton();
      return;
    }
    const button = this.part('btn_sync_head');
    SdkHelper.createUserInfoButton(button.worldPosition, button, () => {
      // The platform's button goes with its answer; the next frame brings another.
      this.hasPlatformButton = false;
      void G_RoleHeadData.requestRoleHeadUse(undefined, 1);
      this.emit(COMMON_MSG.ROLE_AVATAR_UPDATE);
    });
  }

  // The menu

  override _onClickBtn(_event: unknown, action: string): void {
    playSound(Effect_Enum.click);
    const page = pages[action];
    if (page) void openUI(page);
    else if (action === 'notice') void this.showNotices();
    else if (action === 'copy') void SdkHelper.copyToClipboard(UserData.Instance.id ?? '');
    else if (action === 'server') this.emit(COMMON_MSG.RE_LOGIN);
    else if (action === 'helper' && !SdkHelper.OpenCustomerService()) void showTips('该平台无此功能！');
  }

  private async showNotices(): Promise<void> {
    try {
      const notices = await UserData.Instance.getNotice();
      void openUI('UI_Notice', notices);
    } catch (reason) {
      logger.warn('No notices are shown', reason);
    }
  }

  private logout(): void {
    SdkHelper.logout(() => this.emit(COMMON_MSG.LOGOUT));
  }
}

/** A switch of the device; one that was never used counts as 1. */
function stored(key: ELocalStorage): number {
  return Number(LocalStorage.get(key, true) ?? 1);
}
