import { getRandItem } from '../../core/common/values';
import { ONLINE_MSG, SHARE_MSG } from '../../core/Enums';
import { Label, register, tween } from '../../engine';
import { ButtonShare } from '../../guild_social/share/ButtonShare';
import type { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { item_tools } from '../../ui/items/item_tools';
import { openWindow } from '../../ui/neighbours';
import { openUI } from '../../ui/page/opening';
import { PopWindow } from '../../ui/window/PopWindow';
import { item_airship } from './item_airship';
import { OnlinePrizeData } from './OnlinePrizeData';

const FIRST_ANGLE = 330;
const easings = ['circOut', 'sineOut', 'cubicOut'] as const;

/** A wheel of eight prizes, turned for a share or a video. The server draws the prize. */
export class UI_OnlinePrize extends PopWindow {
  static {
    register(UI_OnlinePrize, 'UI_OnlinePrize');
  }

  /** As shown: the data move on to the next wheel before the reply comes. */
  private sectors: { key: number; val: number }[] = [];
  private claiming = false;

  private get shareButton(): ButtonShare {
    return this.part('buttonShare', ButtonShare);
  }

  override _onLoad(): void {
    this.bindTouchEnd('btn_pay', () => this.claiming || openUI('UI_ValuePack_MonthLife'));
    this.on(ONLINE_MSG.CHANGE, () => this.showChance());
    this.on(SHARE_MSG.DATA_CHANGE, (id: number) => id === this.shareButton.funcId && this.showWay());
    this.on(SHARE_MSG.ON_SHARE, (id: number, _way: number, ok: boolean) => {
      if (id === this.shareButton.funcId && ok && !this.claiming) void this.claim();
    });
  }

  override init(): void {
    this.part('pointer').angle = FIRST_ANGLE;
    this.sectors = OnlinePrizeData.Instance.getNowRewards();
    for (const [i, node] of this.part('root_items').children.entries()) {
      const sector = this.sectors[i];
      node.active = Boolean(sector);
      if (sector) node.get(item_tools)!.init(undefined, sector.key, sector.val, true, 0.8);
    }
    this.showChance();
    this.showWay();
  }

  /** A share or a video. Owners of a card skip the video. */
  private showWay(): void {
    this.shareButton.refresh();
    this.part('root_skip_hint').active = this.part('adsNode').active;
  }

  override Close(...args: unknown[]): void {
    if (!this.claiming) super.Close(...args);
  }

  private showChance(): void {
    this.part('txt_chance', Label).text = String(OnlinePrizeData.Instance.chance);
  }

  private lock(on: boolean): void {
    this.claiming = this.part('share_lock').active = on;
  }

  private async claim(): Promise<void> {
    this.lock(true);
    let answer: serverproto.SCOnlineRewardClaimAck | undefined;
    const reply = await this.ask(async () => (answer = await OnlinePrizeData.Instance.getPrize()), {
      refused: () => void showTips('领取失败'),
    });
    if (reply) await this.turnTo(reply.reward[0]);
    // Also when the player has closed the wheel before the video began.
    if (answer) GameMgr.Instance.showReward(answer.reward);
    // Also after a lost reply, whose claim may have counted.
    if (!OnlinePrizeData.Instance.getCanGet()) {
      item_airship.Instance?.disappear();
      openWindow('UI_Main')?.onlinePrize();
    }
    if (!this.valid) return;
    this.lock(false);
    if (reply) this.Close();
  }

  /** Several turns clockwise to the middle of the prize's sector, and a second of rest there. */
  private turnTo(prize: serverproto.KeyValueType | undefined): Promise<boolean> {
    const pointer = this.part('pointer');
    const sector = Math.max(
      0,
      this.sectors.findIndex(({ key, val }) => key === prize?.key && val === prize.value),
    );
    const angle = 22.5 + 45 * (7 - sector) - 360 * getRandItem([5, 6, 7]);
    return tween(pointer).to(3, { angle }, getRandItem(easings)).delay(1).done;
  }
}
