import { countdownTime } from '../../core/common/durations';
import { COMMON_MSG, GUIDE_KEY, SEASON_MSG } from '../../core/Enums';
import { Label, type Node, register } from '../../engine';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { CountdownText } from '../../ui/widgets/Countdown';
import { UI_Season } from '../window/UI_Season';
import { showHoldings } from './Holdings';
import { SeasonPetData } from './SeasonPetData';

/** The pages by their numbers. */
export enum E_SEASON_PAGE {
  page_1 = 1,
  page_2,
  page_3,
  page_4,
  page_5,
}

const titles = ['随从远征', '宝库抽奖', '讨伐排名', '讨伐目标', '助力礼包'];
/** The rank and task pages follow their own data, and keep their state when the crusade's changes. */
const independent = [E_SEASON_PAGE.page_3, E_SEASON_PAGE.page_4];

/** The window of the pet crusade: expedition, treasury, ranks, tasks and gift packs. It opens with a page number. */
export class UI_Season_Pet extends UI_Season {
  static {
    register(UI_Season_Pet, 'UI_Season_Pet');
  }

  private firstPage = E_SEASON_PAGE.page_1;
  private pageShown: Promise<void> | undefined;

  override InitUI(): void {
    super.InitUI();
    const clock = this.part('txt_activity_timer', CountdownText);
    clock.format = seconds => countdownTime(seconds, true);
    clock.template = '活动<color=#0fe263>{time}</color>后结束';
    this.tabs.changed = index => {
      this.part('txt_title', Label).text = titles[index]!;
    };
    for (const event of [SEASON_MSG.PET_CHANGE, SEASON_MSG.PET_REWARDINFO_CHANGE, COMMON_MSG.TASK_CHANGE]) {
      this.on(event, () => {
        const { index } = this.tabs;
        if (index >= 0) this.SwitchTab(index, !independent.includes(index + 1));
      });
    }
  }

  override init(page = E_SEASON_PAGE.page_1): void {
    this.firstPage = page;
    super.init(SeasonPetData.seasonPet?.activityId ?? 0);
  }

  /** The guide's next step points into the first page. */
  override async _afterOpen(): Promise<void> {
    await this.pageShown;
    if (this.valid) super._afterOpen();
  }

  getGuideTarget(key: string): Node | undefined {
    return (key === GUIDE_KEY.season1Quick && this.node.find('btn_season_battle')) || undefined;
  }

  protected override get firstTab(): number {
    return this.firstPage - 1;
  }

  override SwitchTab(index: number, force = false): void {
    if (!SeasonPetData.seasonPet) {
      this.closeSeasonPages();
      return;
    }
    showHoldings(this);
    showRedPoint(this.part('tab_0'), SeasonPetData.rdpCheckExpedition(), 5, 5);
    showRedPoint(this.part('tab_1'), SeasonPetData.canLottery() && 'hint', 5, 5);
    if (force || index !== this.tabs.index) this.pageShown = this.tabs.select(index);
  }
}
