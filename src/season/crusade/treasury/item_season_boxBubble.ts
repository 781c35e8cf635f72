import { EffectMgr } from '../../../battle/view/EffectMgr';
import { num2StrWithUnitsRes } from '../../../core/common/numbers';
import { TableHelper } from '../../../core/TableHelper';
import { Label, type Node, type Point, register, Sprite, stopTweens, tween } from '../../../engine';
import { showItemIcon } from '../../../ui/items/icons';
import { openUI } from '../../../ui/page/opening';
import { UIbase } from '../../../ui/window/UIbase';
import type { Prize } from '../CrusadeState';
import { SeasonPetData } from '../SeasonPetData';

/** Units a second. */
const FLIGHT_SPEED = 500;

/** A prize of the treasury in a floating bubble. */
export class item_season_boxBubble extends UIbase {
  static {
    register(item_season_boxBubble, 'item_season_boxBubble');
  }

  private row: Prize | undefined;
  /** Where it floated before its flight; nothing while it floats. */
  private home: Point | undefined;
  private readonly idleSpeed = 0.5 + Math.random() / 2;

  override InitUI(): void {
    this.bindTouchEnd('body', this.B_showTips);
    this.float();
  }

  override init(prize: Prize): void {
    this.row = prize;
    const { Id, Limit } = prize.config;
    const { key = 0, val = 0 } = prize.reward ?? {};
    const left = Limit - SeasonPetData.getLimitNum(Id);
    this.part('limit').active = Limit > 0;
    this.part('normal').active = !Limit;
    showItemIcon(key, this.part('sp_res', Sprite));
    this.part('normal_num', Label).text = num2StrWithUnitsRes(val);
    // Red is hard to read on the dark plate.
    this.part('limit_plate', Sprite).path = left > 0 ? 'ui/pill_night' : 'ui/pill_light';
    Object.assign(this.part('limit_num', Label), {
      text: `限量：${left}/${Limit}`,
      color: left > 0 ? '#0FE263' : '#FF0000',
    });
  }

  private float(): void {
    const body = this.part('body');
    stopTweens(body);
    tween(body)
      .forever(wave => wave.to(1, { y: 6 }, 'sineInOut').to(1, { y: -6 }, 'sineInOut'))
      .speed(this.idleSpeed);
  }

  private B_showTips(): void {
    if (!this.home) void openUI('UI_Bag_Tips', TableHelper.itemIdToRow(this.row?.reward?.key ?? 0));
  }

  /** Flies into the box along an arc, the far ones first. Gives the seconds until it is there. */
  gotoBox(box: Node): number {
    const { node } = this;
    const from = node.worldPosition;
    const to = box.worldPosition;
    const distance = Math.hypot(to.x - from.x, to.y - from.y);
    const duration = distance / FLIGHT_SPEED;
    const delay = 1 / (5 * duration);
    const arc = ((to.x - from.x) / 200) * (distance / 2) * (0.5 + Math.random() / 2);
    const target = node.parent!.toLocal(to.x, to.y);
    const hide = () => {
      node.active = false;
    };
    this.home = { x: node.x, y: node.y };
    EffectMgr.Instance.bezierTo(
      node,
      { x: target.x, y: target.y + 30 },
      duration,
      hide,
      arc,
      arc,
      arc / 20,
      arc / 40,
      delay,
    );
    tween(node)
      .delay(delay)
      .call(() => stopTweens(this.part('body')))
      .parallel(
        size => size.to(duration, { scale: 0.5 }),
        fade => fade.delay(0.8 * duration).to(0.2 * duration, { opacity: 77 }),
      );
    return delay + duration;
  }

  /** Back from its flight. */
  comeBack(): void {
    const { node, home } = this;
    if (!home) return;
    this.home = undefined;
    stopTweens(node);
    node.active = true;
    node.opacity = 255;
    node.setPosition(home.x, home.y);
    node.setScale(1);
    this.float();
  }
}
