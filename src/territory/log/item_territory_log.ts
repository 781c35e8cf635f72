import { DAY_SECONDS } from '../../core/common/durations';
import { Label, register, Sprite } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import type { serverproto } from '../../net/schema';
import { showItemIcon } from '../../ui/items/icons';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { showRobotHead } from '../looks';
import { visit } from '../navigation';
import { idText, now, robotOf } from '../records';
import { TerritoryData } from '../TerritoryData';

/** One gather: the head of the cart's owner, who took it, and when. */
export class item_territory_log extends InfiniteCell {
  static {
    register(item_territory_log, 'item_territory_log');
  }

  private info: serverproto.HomeGatherRecord | undefined;

  override UpdateContent(record: serverproto.HomeGatherRecord): void {
    const data = TerritoryData.Instance;
    const mine = data.isMe(record.gatherId);
    const row = data.getGatherRow(record.itemId);
    const resource = row?.config.Name ?? '';
    const owner = this.showOwner(record);
    this.info = record;
    this.part('nickName', Label).text = mine ? '我' : record.gatherName;
    this.part('green').active = mine;
    this.part('red').active = !mine;
    this.part('green', Label).text = `在【${owner}的领地】成功采集了${resource}`;
    this.part('red', Label).text = `成功抢夺了${resource}`;
    showItemIcon(row?.item.key ?? 0, this.part('booty', Sprite));
    this.part('booty').x = mine ? 246 : 160;
    // Players do not strike back at themselves.
    this.part('btn_strike').active = !mine;
    this.part('time', Label).text = showTime(Number(record.time));
  }

  /** Draws the owner's head and gives the name. */
  private showOwner(record: serverproto.HomeGatherRecord): string {
    const { resOwnId, resOwnHeadId } = record;
    const own = TerritoryData.Instance.isMe(resOwnId);
    const head = this.part('item_role_head', item_role_head);
    const robotHead = this.part('item_role_head_robot', item_role_head);
    head.node.active = own || resOwnHeadId > 0;
    robotHead.node.active = !head.node.active;
    if (own) {
      void head.Show();
      return '我';
    }
    if (resOwnHeadId) {
      void head.Show(idText(resOwnId), resOwnHeadId, record.resOwnHeadUrl, record.resOwnHeadFrameId);
      return record.resOwnName;
    }
    showRobotHead(robotHead, resOwnId);
    return robotOf(resOwnId)?.RobotName ?? '';
  }

  click(): void {
    void visit('UI_Territory_log', this.info?.gatherId);
  }
}

/** The time of day for a record of the last 24 hours, else its age. */
function showTime(seconds: number): string {
  const days = Math.floor((now() - seconds) / DAY_SECONDS);
  if (days >= 365) return '1年前';
  if (days >= 1) return `${days}天前`;
  const date = new Date(seconds * 1000);
  return [date.getHours(), date.getMinutes()].map(value => String(value).padStart(2, '0')).join(':');
}
