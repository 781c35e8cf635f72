import { ERewardStatus } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, type Node, Sprite, stopTweens, tween } from '../../engine';
import { item_tools } from '../../ui/items/item_tools';
import { openUI } from '../../ui/page/opening';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { UIbase } from '../../ui/window/UIbase';
import { showBackground } from '../window/pageParts';
import type { ScheduledSeason } from './ScheduledSeason';
import { type ScheduleRow, SeasonScheduleCFGUtils } from './SeasonScheduleCFGUtils';

const { NONE, CAN_RECIEVE, RECIEVED } = ERewardStatus;

export const SLOTS = 6;

/** A chest that can be opened shakes without end. */
export function shakeChest(chest: Node, shaking: boolean): void {
  stopTweens(chest);
  chest.angle = 0;
  if (!shaking) return;
  tween(chest).forever(round =>
    round
      .repeat(3, shake => shake.to(0.1, { angle: 10 }).to(0.1, { angle: -10 }))
      .to(0.05, { angle: 0 })
      .delay(1),
  );
}

/** The page with the six rewards of the current tab and its chest. Its layout is a `ScheduleRewardsPage`. */
export abstract class ScheduleRewards extends UIbase {
  protected abstract readonly data: ScheduledSeason;
  protected m_seasonId = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_special_reward', this.openChest);
  }

  override async Show(seasonId: number): Promise<void> {
    this.m_seasonId = seasonId;
    const { data } = this;
    const tab = data.getScheduleRewardTab(seasonId);
    const isLast = tab === SeasonScheduleCFGUtils.getCFGBySeasonId(seasonId)?.at(-1)?.Tab;
    const tips = isLast ? 'txt_season_petschedule_tips_15' : 'txt_season_petschedule_tips_08';
    this.part('root_tips').active = !data.getScheduleRewardsAllReceived(seasonId);
    this.part('txt_tips', Label).text = i18nLanguage(tips);
    this.part('txt_current_score', Label).text = String(data.getScore());
    showBackground(this.node, seasonId);

    const { num, count } = data.getScheduleSpecialRewardsProgress(seasonId, tab);
    this.part('txt_progress_cur', Label).text = `${num}/${count}`;
    this.part('progress_chest').find('img_pet_progress_bar')!.active = num === count;
    const status = this.chest?.status;
    shakeChest(this.part('sp_chest'), status === CAN_RECIEVE);
    // Only the last chest stays on the page once it is empty.
    this.part('sp_chest', Sprite).grey = status === RECIEVED;

    const rows = SeasonScheduleCFGUtils.getCFGByTab(seasonId, tab).slice(0, SLOTS);
    await Promise.all(rows.map((row, i) => this.showSlot(i + 1, row)));
  }

  private async showSlot(number: number, { Id }: ScheduleRow): Promise<void> {
    const status = this.data.getScheduleRewardStatus(Id);
    const claimable = status === CAN_RECIEVE;
    const slot = this.part(`root_${number}`);
    const limit = SeasonScheduleCFGUtils.getCFGRewardLimit(Id).num;
    slot.find('txt_score')!.get(Label)!.text = `${i18nLanguage('txt_score')}:${limit}`;
    slot.find('txt_reward_enable')!.active = claimable;
    slot.find('img_season_progress')!.active = status !== NONE;
    this.part(`progress_${number}`).find('img_pet_progress_bar')!.active = status !== NONE;
    this.bindTouchEnd(`root_${number}`, () => this.claim(Id));

    const rewards = slot.first(RewardIcons)!;
    await rewards.show(SeasonScheduleCFGUtils.getCFGRewardList(Id), { got: status === RECIEVED });
    if (!this.valid || !claimable) return;
    for (const icon of rewards.icons.flatMap(node => node.get(item_tools) ?? [])) {
      icon.setEffectLight(true);
      icon.SetClickCb(() => this.claim(Id));
    }
  }

  private claim(rowId: number): void {
    if (this.data.getScheduleRewardStatus(rowId) !== CAN_RECIEVE) return;
    void this.ask(() => this.data.requestScheduleReward(rowId), { key: rowId });
  }

  private get chest() {
    const tab = this.data.getScheduleRewardTab(this.m_seasonId);
    const id = SeasonScheduleCFGUtils.getCFGSpecialRewardId(this.m_seasonId, tab);
    return id === undefined ? undefined : { id, status: this.data.getScheduleRewardStatus(id, true) };
  }

  private openChest(): void {
    const { chest } = this;
    if (!chest) return;
    const claim = () => this.ask(() => this.data.requestScheduleSpecialReward());
    void openUI('UI_SeasonScheduleSpecialReward', chest.id, chest.status === CAN_RECIEVE, claim);
  }
}
