import { HOME_MSG, SMALL_PREFEB } from '../../core/Enums';
import { Label, register } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import type { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { fillCells } from '../../ui/items/cells';
import { UIbase } from '../../ui/window/UIbase';
import { showRobotHead } from '../looks';
import { visit } from '../navigation';
import { idText, robotOf, sameId } from '../records';
import { item_territory_explore_tool } from './item_territory_explore_tool';

/** Another home in the explore lists: its owner and its resources. */
export class item_territory_explore extends UIbase {
  static {
    register(item_territory_explore, 'item_territory_explore');
  }

  private info: serverproto.HomeExploreInfo | undefined;

  override _onLoad(): void {
    this.on(HOME_MSG.TERRITORY_RES, (homeId: string) => {
      if (this.info && this.node.activeInHierarchy && sameId(homeId, this.info.homeId)) this.init(this.info);
    });
  }

  override init(info: serverproto.HomeExploreInfo): void {
    this.info = info;
    const { homeId, headId, headUrl, headFrameId } = info;
    const robot = info.robot && !headId;
    const head = this.part('item_role_head', item_role_head);
    const robotHead = this.part('item_role_head_robot', item_role_head);
    this.part('nickName', Label).text = robot ? (robotOf(homeId)?.RobotName ?? '') : info.homeName;
    head.node.active = headId > 0;
    robotHead.node.active = robot;
    robotHead.CallBack = () => void showTips('txt_view_guard');
    if (headId) void head.Show(idText(homeId), headId, headUrl, headFrameId);
    else if (robot) showRobotHead(robotHead, homeId);
    void fillCells(
      this.part('list'),
      SMALL_PREFEB.item_territory_explore_tool,
      item_territory_explore_tool,
      () => this.info?.homeRes ?? [],
      (icon, res, index) => icon.init(res, index, this.info?.homeId),
    );
  }

  goto(): void {
    void visit('UI_Territory_explore', this.info?.homeId);
  }
}
