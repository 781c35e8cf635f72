import { COMMON_MSG, ROLE_HEAD_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { register, Sprite } from '../../engine';
import { UserData } from '../../login/UserData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { HeroData } from '../heroes/HeroData';
import { HeadCFGUtils, HeadFrameFGUtils } from './HeadCFGUtils';
import { G_RoleHeadData } from './RoleHeadData';

/** Side of the square that a head has to fit into. */
const most = { width: 108, height: 108 };

const animationFolder = 'UI/mainPage/window/roleHead/';

/** A player's head in its frame. A tap opens the player's details, unless the owner of the widget takes it. */
export class item_role_head extends UIbase {
  static {
    register(item_role_head, 'item_role_head');
  }

  /** The player, as decimal text; empty for nobody. */
  m_id = '';
  /** The head of the table that is drawn; nothing while another picture is. */
  m_headId: number | undefined;
  m_frameId: number | undefined;
  m_isRobot = false;

  override InitUI(): void {
    this.bindTouchEnd('btn_click', this.click);
    this.on(COMMON_MSG.ROLE_AVATAR_UPDATE, this.renewOwn);
    this.on(ROLE_HEAD_MSG.ON_ROLE_HEAD_CHANGE, this.renewOwn);
  }

  /** Shows a player by the fields of the record that the caller holds; without any, the player who is signed in. */
  override async Show(
    id = UserData.Instance.id ?? '',
    headId?: number,
    headUrl?: string,
    frameId?: number,
    isRobot = false,
  ): Promise<void> {
    this.isClose = false;
    this.m_id = id;
    this.m_isRobot = isRobot;
    const own = id !== '' && id === UserData.Instance.id ? G_RoleHeadData.getCurRoleHeadUseData() : undefined;
    const url = headUrl || own?.headUrl;
    this.showFrame(frameId ?? own?.headFrameId);
    if (url) await this.showRemote(url, headId ?? own?.headId);
    else this.showHead(headId ?? own?.headId);
  }

  /** Shows the head of an NPC, as robots and partners have it. */
  SetHeadImg(npcId: number | undefined): void {
    if (!npcId || !this.node.activeInHierarchy) return;
    this.m_headId = undefined;
    this.put(HeroData.Instance.getNpcIcon(npcId));
  }

  private async showRemote(url: string, otherwise: number | undefined): Promise<void> {
    this.m_headId = undefined;
    const sprite = this.part('sp_headImg', Sprite);
    sprite.node.setSize(most.width, most.height);
    if ((await sprite.showRemote(url)) || sprite.path !== url) return;
    logger.warn('[item_role_head] loadRemote Aavatar error', url);
    this.showHead(otherwise);
  }

  private showHead(headId: number | undefined): void {
    const id = headId || HeadCFGUtils.getCFGDefaultUseId();
    if (id === this.m_headId) return;
    this.m_headId = id;
    const path = HeadCFGUtils.getCFGIconPath(id);
    if (path) this.put(path);
  }

  private put(path: string): void {
    BundleMgr.loadSpriteFrame(path, this.part('sp_headImg', Sprite), false, most).catch(error =>
      logger.error('[item_role_head]', error),
    );
  }

  private showFrame(frameId: number | undefined): void {
    const id = frameId || HeadFrameFGUtils.getCFGDefaultUseId();
    if (id === this.m_frameId) return;
    this.m_frameId = id;
    const { Icon = '', Animation = '' } = HeadFrameFGUtils.getCFGHeadFrameById(id ?? 0) ?? {};
    this.part('sp_headFrame', Sprite).path = Icon;
    this.part('root_headFrameAnim').clear();
    if (Icon && Animation) void this.showAnimation(`${animationFolder}${Animation}`, id);
  }

  private async showAnimation(path: string, frameId: number | undefined): Promise<void> {
    const layout = await BundleMgr.loadPrefeb(path);
    if (!layout || !this.valid || this.m_frameId !== frameId) return;
    const place = this.part('root_headFrameAnim');
    place.clear();
    place.addChild(layout.create());
  }

  private click(): void {
    // An owner that takes the taps has put a function of its own here.
    if (this.CallBack !== UIbase.prototype.CallBack) this.CallBack();
    else if (this.m_isRobot) void showTips('txt_robot_tips01');
    else if (this.m_id) void openUI('UI_RoleInfo', this.m_id);
  }

  /** The player has chosen another head or frame. */
  private renewOwn(): void {
    if (!this.isClose && this.m_id && this.m_id === UserData.Instance.id) void this.Show();
  }
}
