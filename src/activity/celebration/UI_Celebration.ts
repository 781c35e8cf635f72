import { strToObjArr } from '../../core/cellText';
import { calculation } from '../../core/common/numbers';
import { COMMON_MSG, DATA_CHANGE, EAcitivityType, EItemId, ERewardStatus } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, ProgressBar, register } from '../../engine';
import { UIFramework } from '../../ui/page/UIFramework';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { CountdownText } from '../../ui/widgets/Countdown';
import { TabPages } from '../../ui/widgets/TabWindow';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityData } from '../registry/ActivityData';
import { showBanner, showTabPoint } from '../shared/ActivityWindow';
import { RewardSlot } from '../shared/RewardSlot';
import { G_CelebrationData as celebration, type ExchangeRow, needOf } from './CelebrationData';

export const MILESTONES = 5;

const dataChanges = [DATA_CHANGE.ACTIVITY_UPDATE, DATA_CHANGE.ROLE, DATA_CHANGE.BAG];

/** The celebration of a new zone: points and milestones above the pages exchange, tasks and gifts. */
export class UI_Celebration extends PopWindow {
  static {
    register(UI_Celebration, 'UI_Celebration');
  }

  override InitUI(): void {
    super.InitUI();
    this.part('root_tabs', TabPages).argsOf = () => [celebration.activityId];
    this.onChangeOf(dataChanges, () => this.refresh());
    this.on(COMMON_MSG.TASK_CHANGE, this.showTabPoints);
  }

  /** 0 exchange, 1 tasks, 2 gifts. */
  override init(tab = 0): void {
    const tabs = this.part('root_tabs', TabPages);
    if (celebration.activityId) showBanner(this, celebration.activityId);
    this.refresh();
    if (tabs.pages[tab]) void tabs.select(tab);
  }

  /** The celebration may end while the player chooses how many to buy. */
  override OnDisable(): void {
    super.OnDisable();
    UIFramework.instance.getOpen('UI_CelebrationBuyConfim')?.close();
  }

  private refresh(): void {
    const end = G_ActivityData.getActivityEndTime(EAcitivityType.CELEBRATION);
    this.part('txt_timer', CountdownText).until(end, () => this.Close());
    const { milestones, totalPoints } = celebration;
    this.part('lb_own', Label).text = String(player.ownNum(EItemId.galacoin));
    this.part('lb_total', Label).text = String(totalPoints);
    const thresholds = milestones.map(row => needOf(row).num);
    this.part('progressBar', ProgressBar).progress = calculation(thresholds, totalPoints);
    for (let index = 0; index < MILESTONES; index++) this.showMilestone(index, milestones[index]);
    this.showTabPoints();
  }

  private showMilestone(index: number, row: ExchangeRow | undefined): void {
    this.part(`milestone_${index}`).active = row !== undefined;
    if (!row) return;
    const slot = this.part(`reward_${index}`, RewardSlot);
    const { id, num } = strToObjArr(row.RewardItem)[0]!;
    const claimable = celebration.canClaim(row);
    const otherwise = celebration.getExchagedNum(row.Id) ? ERewardStatus.RECIEVED : ERewardStatus.NONE;
    slot.show({ Id: id, num }, claimable ? ERewardStatus.CAN_RECIEVE : otherwise);
    slot.CallBack = () => this.ask(() => celebration.exchange(row.Id), { key: row.Id });
    showRedPoint(slot.node, claimable, -7, -7);
    this.part(`score_${index}`, Label).text = String(needOf(row).num);
  }

  private showTabPoints(): void {
    showTabPoint(this, 1, celebration.havaReceiveTask());
    showTabPoint(this, 2, celebration.isHaveFreeGift());
  }
}
