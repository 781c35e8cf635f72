import { GuideData } from '../../adventure/guide/GuideData';
import { strToKv } from '../../core/cellText';
import { ELocalStorage } from '../../core/ELocalStorage';
import { ConditionBagType, GUIDE_KEY, MOUNT_MSG } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { Label, type Node, ProgressBar, register, stopTweens, Toggle, tween } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { playEffect } from '../../ui/effects/effects';
import { GameMgr } from '../../ui/GameMgr';
import { resTips } from '../../ui/items/icons';
import { showAffordable } from '../../ui/items/showAffordable';
import { showNamePlate } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { onItemChange } from '../../ui/window/itemChanges';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { MountData } from './MountData';
import { RidingStyle } from './mountRules';
import { bonusText, percentText, showCost, stageText } from './mountTexts';
import { showRidingLines } from './parts';
import { Rider } from './Rider';

type Riding = CellsOf<'RidingCfg'>;

/** Seconds in which the bar moves. */
const BAR_TIME = 0.4;

/** The item of a cost cell, how many it asks for, and how many the player has. */
function costOf(cell: string): { item: number; count: number; owned: number } {
  const { key = 0, val = 0 } = strToKv(cell)[0] ?? {};
  return { item: key, count: val, owned: player.ownNum(key) };
}

/** The riding level with its attributes, and the hero on the mount. */
export class UI_MountInfo extends MiddleWindow {
  static {
    register(UI_MountInfo, 'UI_MountInfo');
  }

  /** The riding level that the bar was last drawn for. */
  private lastId = 0;
  /** Where the bar stands, or will when it has stopped. */
  private barGoal = 0;
  /** The player has just trained: an advance step that is too expensive is worth an offer. */
  private isLastLevelUp = false;

  override InitUI(): void {
    this.on(MOUNT_MSG.ON_RIDING_CHANGE, this.refresh);
    onItemChange(this, () => this.showControls());
    this.part('toggle_fast', Toggle).turned = () => this.onClickChecked();
  }

  override init(): void {
    this.lastId = MountData.Instance.level;
    this.setBar(0);
    this.part('toggle_fast', Toggle).setSilently(Boolean(LocalStorage.get(ELocalStorage.mountFastLevelup, true)));
    this.refresh();
  }

  getGuideBtn(): Node {
    return this.confirmOf(this.part('layout_up').active ? 'layout_up' : 'layout_advanced');
  }

  // Drawing

  private refresh(): void {
    this.showAvatar();
    this.showAttributes();
    this.showControls();
  }

  private showAvatar(): void {
    const mounts = MountData.Instance;
    const seen = TableHelper.getConfig('MountCfg', mounts.curMount);
    this.part('anim_knight', Rider).show(seen?.Id ?? 0);
    showNamePlate(this.part('root_name'), seen?.Name ?? '尚未骑乘', seen?.Quality);
    const special = mounts.ridingAttr(TableHelper.getTableRow('MountCfg', mounts.curNormalMount));
    this.part('special').active = special !== undefined;
    if (special) this.part('lb_spAttr', Label).text = bonusText(special);
  }

  private showAttributes(): void {
    const mounts = MountData.Instance;
    const attributesAt = (level: number) => strToKv(TableHelper.getConfig('RidingCfg', level)?.LvUpAttr ?? '');
    const next = attributesAt(mounts.level + 1);
    showRidingLines(
      this.part('riding_LV_Up_Attrs'),
      attributesAt(mounts.level).map(({ key, val }, i) => {
        const later = next[i]?.val ?? 0;
        return { attr: key, now: String(val), next: later > val ? String(later) : undefined };
      }),
    );
    showRidingLines(
      this.part('riding_Stage_Up_Attrs'),
      mounts.curRidingStageAttr.map(({ id, num }) => ({ attr: id, now: percentText(num) })),
    );
  }

  private showControls(): void {
    const mounts = MountData.Instance;
    const { level, isMaxLevel } = mounts;
    const row = mounts.curRidingCfg?.config;
    const advances = Boolean(row?.IsAdvance) && !isMaxLevel;
    const trains = row !== undefined && !advances && !isMaxLevel;
    const nextStage = TableHelper.getTable('RidingCfg')?.getStage(mounts.stage + 1)?.config;
    showCornerHint(this.part('btn_majiu'), mounts.isCanUnlock());
    this.part('layout_up').active = this.part('progress_effect').active = trains;
    this.part('layout_advanced').active = advances;
    this.part('state_mounted').active = isMaxLevel;
    this.part('lb_progress').active = trains || isMaxLevel;
    this.part('lb_advanced_tip', Label).text = nextStage && trains ? `再升${nextStage.Id - level - 1}级可进阶` : '';
    this.part('lb_curr_stage', Label).text = !row ? '' : advances ? row.Name : `${row.Name}·${stageText(row)}`;
    if (trains) this.showTraining(row);
    else this.setBar(row ? 1 : 0);
    if (row && advances) this.showAdvance(row);
    if (isMaxLevel) this.part('lb_progress', Label).text = '满级';
    this.lastId = level;
  }

  private showTraining(row: Riding): void {
    const { item, count, owned } = costOf(row.LvUpCost);
    const { level, roleRiding } = MountData.Instance;
    const spent = roleRiding?.levelItem ?? 0;
    this.moveBar(spent / count, level > this.lastId);
    this.part('lb_progress', Label).text = `${spent}/${count}`;
    resTips(this.part('icon_up_cost'), item);
    showCost(this.part('lb_up_cost', Label), owned, this.needed(count));
    showCornerHint(this.confirmOf('layout_up'), owned > 0);
    showAffordable(this.confirmOf('layout_up'), item, 1);
  }

  private showAdvance(row: Riding): void {
    const { item, count, owned } = costOf(row.StageUpCost);
    resTips(this.part('icon_advanced_cost'), item);
    showCost(this.part('lb_advanced_cost', Label), owned, count);
    showCornerHint(this.confirmOf('layout_advanced'), owned >= count);
    showAffordable(this.confirmOf('layout_advanced'), item, count);
    if (owned >= count || !this.isLastLevelUp) return;
    this.isLastLevelUp = false;
    PayData.Instance.checkConditionBag(ConditionBagType.Type_RiderStageUp, 0);
  }

  /** A completed level runs to the end first. A bar that is on its way to the right place is left alone. */
  private moveBar(ratio: number, completed: boolean): void {
    const bar = this.part('progressBar', ProgressBar);
    if (!completed && ratio <= this.barGoal) {
      if (ratio < this.barGoal) this.setBar(ratio);
      return;
    }
    stopTweens(bar);
    this.barGoal = ratio;
    tween(bar)
      .run(BAR_TIME, bar.progress, completed ? 1 : ratio, value => this.drawBar(value), 'circOut')
      .call(() => this.drawBar(ratio));
  }

  private setBar(ratio: number): void {
    stopTweens(this.part('progressBar', ProgressBar));
    this.barGoal = ratio;
    this.drawBar(ratio);
  }

  private drawBar(ratio: number): void {
    const bar = this.part('progressBar', ProgressBar);
    bar.progress = ratio;
    const spark = this.part('progress_effect');
    spark.x = (ratio - 0.5) * (bar.node.width - 8);
    spark.opacity = ratio > 0 ? 255 : 0;
  }

  private confirmOf(layout: string): Node {
    return this.part(layout).child('confirm')!;
  }

  /** Manuals for one press: with the fast switch all that the level still takes. */
  private needed(count: number): number {
    return this.part('toggle_fast', Toggle).checked ? count - (MountData.Instance.roleRiding?.levelItem ?? 0) : 1;
  }

  // Buttons

  onClickChecked(): void {
    LocalStorage.set(ELocalStorage.mountFastLevelup, this.part('toggle_fast', Toggle).checked ? '1' : '', true);
    this.showControls();
  }

  up(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.mountLvup);
    const { item, count, owned } = costOf(MountData.Instance.curRidingCfg?.config.LvUpCost ?? '');
    const need = this.needed(count);
    if (owned >= need) this.isLastLevelUp = true;
    if (owned) void this.train(item, Math.min(owned, need), RidingStyle.fill, ConditionBagType.Type_RiderLevelUp);
    else this.showLack(item, need, ConditionBagType.Type_RiderLevelUp);
  }

  advanced(): void {
    // The guide points here when the player stands on an advance step.
    GuideData.Instance.doGuide(GUIDE_KEY.mountLvup);
    const { item, count, owned } = costOf(MountData.Instance.curRidingCfg?.config.StageUpCost ?? '');
    if (owned >= count) void this.train(item, count, RidingStyle.advance, ConditionBagType.Type_RiderStageUp);
    else this.showLack(item, count, ConditionBagType.Type_RiderStageUp);
  }

  choose(): void {
    void this.giveWay(openUI('UI_MountList'));
  }

  help(): void {
    void openUI('UI_MountHelp');
  }

  private showLack(item: number, count: number, trigger: ConditionBagType): void {
    GameMgr.Instance.showPropsGetWays(item, count);
    PayData.Instance.checkConditionBag(trigger, 0);
  }

  private async train(item: number, count: number, style: RidingStyle, trigger: ConditionBagType): Promise<void> {
    if (!(await this.ask(() => MountData.Instance.sendMountUpReq(count, style), { refused: 'quiet' }))) return;
    this.celebrate();
    PayData.Instance.checkConditionBag(trigger, player.ownNum(item));
  }

  private celebrate(): void {
    playSound(Effect_Enum.levelup);
    void playEffect(this.part('levelup_role'), 'levelup_role');
    const light = this.part('effect_light');
    stopTweens(light);
    light.active = true;
    light.x = -520;
    tween(light)
      .to(0.8, { x: 680 })
      .call(() => {
        light.active = false;
      });
  }
}
