import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { GuideData } from '../../adventure/guide/GuideData';
import { StoryMgr } from '../../adventure/story/StoryMgr';
import { clockTime, dayClockTime } from '../../core/common/dates';
import { DebugUtils } from '../../core/DebugUtils';
import { ELocalStorage } from '../../core/ELocalStorage';
import { COMMON_MSG } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { TimeMgr } from '../../core/TimeMgr';
import { G_TimerData } from '../../core/TimerData';
import { Config } from '../../data/store/Config';
import type { TableBody } from '../../data/store/cells';
import { Button, buildAgain, EditBox, game, Label, type Node, register } from '../../engine';
import { CMD, serverproto } from '../../net/schema';
import { WS } from '../../net/WS';
import { openWindow } from '../../ui/neighbours';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { PopWindow } from '../../ui/window/PopWindow';

interface Command {
  Order: string;
  Param: string;
}

/** Sends debug commands to the game server. Only builds for tests have a way to it, and only such servers listen. */
export class UI_GM extends PopWindow {
  static {
    register(UI_GM, 'UI_GM');
  }

  override _onLoad(): void {
    this.part('txtLbl', Label).text = '常用GM指令';
    this.part('commonBig').active = false;
    const template = this.part('shortcutItem');
    for (const { SetsID, Des } of this.shortcutData) {
      this.addButton(this.part('shortcutNode'), template, Des, `shortcut_${SetsID}`);
    }
    this.bindTouchEnd('btn_closeCommon', this.closeCommon);
    this.bindTouchEnd('btn_debug', this.onClickDebug);
    this.showTime();
    this.schedule(() => this.showTime(), 1);
  }

  get commonData(): TableBody<'GMTool'>['GMOrder'] {
    return Config.Instance.loadLocalConfig('GMTool')?.GMOrder ?? [];
  }

  get shortcutData(): TableBody<'GMTool'>['Sets'] {
    return Config.Instance.loadLocalConfig('GMTool')?.Sets ?? [];
  }

  private showTime(): void {
    this.part('serverTime', Label).text = dayClockTime(TimeMgr.Instance.serverTimeSec);
  }

  /** Tips would float behind this window. Whether the server has obeyed is for the game to show: it does not answer. */
  private showSent(): void {
    this.part('sent', Label).text = `${clockTime(TimeMgr.Instance.serverTimeSec)} 已发送`;
  }

  private addButton(parent: Node, template: Node, text: string, action: string): void {
    const node = buildAgain(template);
    node.active = true;
    node.first(Label)!.text = text;
    parent.addChild(node);
    node.get(Button)!.clickEvents = [{ handler: () => this._onClickBtn(null, action) }];
  }

  // Buttons

  override _onClickBtn(_event: unknown, action: string): void {
    playSound(Effect_Enum.click);
    const [kind, id] = action.split('_');
    if (kind === 'close') this.Close();
    else if (kind === 'commit') this.commit();
    else if (kind === 'addCommon') this.openCommon();
    else if (kind === 'clear') this.clearAndWxLogin();
    else if (kind === 'common') this.choose(Number(id));
    else if (kind === 'shortcut') {
      for (const { Order, Param } of this.shortcutData[Number(id) - 1]?.Orders ?? []) this.sendMsg(Order, Param);
      this.showSent();
    }
  }

  private openCommon(): void {
    const list = this.part('commonNode');
    const template = this.part('commonItem');
    for (const child of [...list.children]) if (child !== template) child.destroy();
    for (const { id, Des } of this.commonData) this.addButton(list, template, Des, `common_${id}`);
    this.part('commonBig').active = true;
  }

  closeCommon(): void {
    this.part('commonBig').active = false;
  }

  onClickDebug(): void {
    DebugUtils.showDynamicAtlasDebug(true);
  }

  private choose(id: number): void {
    const command = this.commonData[id - 1];
    if (!command) return;
    this.part('txtLbl', Label).text = command.Des;
    this.part('CmdEdit', EditBox).text = command.Order;
    this.part('pramEdit', EditBox).text = command.Param;
    this.closeCommon();
  }

  private commit(): void {
    const order = this.part('CmdEdit', EditBox).text;
    const param = this.part('pramEdit', EditBox).text;
    if (!this.commonData.some(command => command.Order === order && command.IsClOrder === '1')) {
      this.sendMsg(order, param);
      this.showSent();
    } else if (order === 'relogin' && param.trim()) this.relogin(param);
  }

  // Commands

  sendMsg(order: Command['Order'], param: Command['Param']): void {
    if (order === 'custom') {
      // The server answers in order: by then it has told what earlier commands have opened.
      if (param.split(' ')[0] === 'unlock') void G_TimerData.requestServerTime().then(() => this.skipPresentations());
      return;
    }
    void WS.sendMsg(CMD.CS_GM_COMMAND_REQ, new serverproto.CSGmCommandReq({ gmCmd: `${order} ${param}` }));
  }

  /** Ends everything that explains something to a new player. */
  private async skipPresentations(): Promise<void> {
    openWindow('UI_Drama')?.skip();
    // The first guide follows it.
    while (openWindow('UI_Drama')) await game.nextFrame();
    G_FunUnlockMgr.resetData();
    if (GuideData.Instance.isForce()) openWindow('Scene_main')?.setEquipPauseEnd();
    openWindow('UI_guide')?.over();
    StoryMgr.Instance.closeStory();
  }

  /** The next login is that of a test account. */
  relogin(account: string): void {
    LocalStorage.set(ELocalStorage.account, account, true);
    LocalStorage.set(ELocalStorage.isTestLogin, '1', true);
    this.leave();
  }

  /** The next login goes through the platform again. */
  clearAndWxLogin(): void {
    LocalStorage.set(ELocalStorage.isTestLogin, '', true);
    this.leave();
  }

  private leave(): void {
    this.Close();
    this.emit(COMMON_MSG.RE_LOGIN);
  }
}
