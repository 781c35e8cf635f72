import { ERewardStatus, SEASON_MSG } from '../../core/Enums';
import { Label, ProgressBar, register, Sprite, stopTweens, tween } from '../../engine';
import { showItemIcon } from '../../ui/items/icons';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { UIbase } from '../../ui/window/UIbase';
import { shakeChest } from '../schedule/ScheduleRewards';
import { type ScheduleRow, SeasonScheduleCFGUtils } from '../schedule/SeasonScheduleCFGUtils';
import { G_SeasonGoblinData as data } from './SeasonGoblinData';

const { CAN_RECIEVE, RECIEVED } = ERewardStatus;

/** One tier: the crystals that it needs and its rewards. A tap claims it. */
export class item_goblin_reward_row extends UIbase {
  static {
    register(item_goblin_reward_row, 'item_goblin_reward_row');
  }

  override init({ Id, Reward }: ScheduleRow, index: number): void {
    const status = data.getScheduleRewardStatus(Id);
    const claimable = status === CAN_RECIEVE;
    const limit = SeasonScheduleCFGUtils.getCFGRewardLimit(Id);
    const spent = Math.min(data.sparCount, limit.num);
    this.part('lb_title', Label).text = `第${index + 1}层`;
    this.part('lb_progress', Label).text = `${spent}/${limit.num}`;
    this.part('pb', ProgressBar).progress = spent / limit.num;
    showItemIcon(limit.Id, this.part('icon_cost', Sprite));
    void this.part('layout_reward', RewardIcons).show(Reward, { got: status === RECIEVED });
    this.bindTouchEnd('receive', () => this.claim(Id));
    showRedPoint(this.node, claimable, 3, -4);

    const border = this.part('light_border');
    stopTweens(border);
    border.active = this.part('tag_claim').active = claimable;
    border.opacity = 255;
    if (claimable) tween(border).forever(pulse => pulse.to(0.8, { opacity: 100 }).to(0.8, { opacity: 255 }));
  }

  private async claim(rowId: number): Promise<void> {
    if (data.getScheduleRewardStatus(rowId) !== CAN_RECIEVE) return;
    if (await this.ask(() => data.requestScheduleReward(rowId))) this.emit(SEASON_MSG.GOBLIN_CHANGE);
  }
}

/** The six tiers of the current tab from the bottom up, with the secret chest on top. */
export class goblin_page_task extends UIbase {
  static {
    register(goblin_page_task, 'goblin_page_task');
  }

  override InitUI(): void {
    this.on(SEASON_MSG.GOBLIN_CHANGE, this.draw);
  }

  override async Show(): Promise<void> {
    this.draw();
  }

  private draw(): void {
    const seasonId = data.activityId;
    const tab = data.getScheduleRewardTab(seasonId);
    const chest = SeasonScheduleCFGUtils.getCFGSpecialRewardId(seasonId, tab);
    if (chest === undefined) return;
    const tiers = this.part('reward_content').all(item_goblin_reward_row).reverse();
    for (const [k, row] of data.getSeasonScheduleList().entries()) tiers[k]?.init(row, k);
    this.part('lb_round', Label).text = `${tab}/${data.totalSpecialLevel}`;

    const { num, count } = data.getScheduleSpecialRewardsProgress(seasonId, tab);
    const status = data.getScheduleRewardStatus(chest, true);
    this.part('progress_curr', Label).text = String(num);
    this.part('progress_total', Label).text = `/${count}`;
    this.part('special_selected').active = status === RECIEVED;
    showRedPoint(this.part('btn_box'), status === CAN_RECIEVE, 3, -4);
    shakeChest(this.part('sp_chest'), status === CAN_RECIEVE);
    const claim = () => this.ask(() => data.requestScheduleSpecialReward());
    this.bindTouchEnd('btn_box', () => openUI('UI_SeasonScheduleSpecialReward', chest, status === CAN_RECIEVE, claim));
  }
}
