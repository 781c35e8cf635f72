import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { GuideData } from '../../adventure/guide/GuideData';
import { TaskData } from '../../adventure/TaskData';
import { strToKv } from '../../core/cellText';
import { COMMON_MSG, DATA_CHANGE, EUnlockId, GUIDE_KEY } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import type { RowOf } from '../../core/tables';
import { Clips, type Node, RichText, register, Sprite } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr, type Reward } from '../../ui/GameMgr';
import { showReady } from '../../ui/kit';
import { openUI, openUINoTeam } from '../../ui/page/opening';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { RoleData } from '../RoleData';
import { item_transfer_task } from './item_transfer_task';
import { promotion } from './promotion';
import { type Rank, rankOf, rankPicture, showRankAttributes, showRankCard } from './ranks';

/** Seconds between a change of the tasks and the refresh. */
const refreshDelay = 0.5;

/** Compares the role's rank with the next one, lists the tasks that lead there, and promotes. */
export class UI_Transfer extends MiddleWindow {
  static {
    register(UI_Transfer, 'UI_Transfer');
  }

  /** The next stage. */
  info: RowOf<'TransferCfg'> | undefined;
  /** Tasks whose rewards were taken. */
  finishNum = 0;
  /** False while a reward is claimed or the promotion is asked for. */
  canClick = true;

  private get tasks(): item_transfer_task[] {
    return this.part('taskList').children.map(cell => cell.get(item_transfer_task)!);
  }

  override InitUI(): void {
    this.bindTouchEnd('btn', this.transfer);
    this.bindTouchEnd('btn_reward', () => openUI('UI_Transfer_Reward'));
    this.bindTouchEnd('btn_skin', this.preSkin);
    for (const cell of this.tasks) cell.CallBack = () => this.tapTask(cell);
    this.on(COMMON_MSG.RES_CHANGE, this.reset);
    this.on(COMMON_MSG.TASK_CHANGE, this.reset);
    this.onChangeOf(DATA_CHANGE.TASK, () => this.reset());
  }

  override init(next = RoleData.Instance.transfer_row(RoleData.Instance.stage + 1)): void {
    const { stage, rolebase } = RoleData.Instance;
    const now = rankOf(stage);
    this.info = next;
    if (!now || !next) return;
    showRankCard(this.part('nowInfo'), now);
    showRankCard(this.part('afterInfo'), next.config);
    showRankAttributes(this.part('attrList'), 'now', now, rolebase.baseLevel);
    showRankAttributes(this.part('attrList'), 'after', next.config, next.config.LvMax);
    void this.part('scrollView', RewardIcons).show(next.config.Reward);
    this.showTasks();
    this.showPreview(now);
  }

  reset(): void {
    if (this.node.activeInHierarchy) this.scheduleOnce(() => this.refresh(), refreshDelay);
  }

  /** The stage is read again: a promotion whose reply was lost has still happened. */
  private refresh(): void {
    if (this.isClose || RoleData.Instance.Transfering) return;
    this.init();
    if (!this.info) this.close();
  }

  private showTasks(): void {
    const { tasks } = this;
    for (const [i, cell] of tasks.entries()) cell.init(RoleData.Instance.rolebase.jobTask[i] ?? 0);
    this.finishNum = tasks.filter(cell => cell.isFinish).length;
    this.part('center', Sprite).path = rankPicture(`0${this.finishNum}`);
    // Until then its tap claims what waits, or leads to what is missing. So do the tasks, which show it.
    showReady(this.part('btn'), TaskData.Instance.canTransfer(), this.info?.config.Id);
    const attention = this.part('attention', Clips);
    if (!tasks.every(cell => cell.isFinish || cell.cangetReward)) {
      attention.stop();
      attention.node.setScale(1);
    } else if (!attention.playing) attention.play();
  }

  /** Announces the next reward that is worth looking forward to. */
  private showPreview(now: Rank): void {
    const ranks = TableHelper.getAllRows('TransferCfg');
    const ahead = ranks.find(({ config }) => config.Id > now.Id && config.RewardPreview)?.config;
    this.part('preview_node').active = ahead !== undefined;
    if (!ahead) return;
    const item = TableHelper.getConfig('ItemCfg', strToKv(ahead.RewardPreview)[0]?.key)?.Name ?? '';
    this.part('lb_tips', RichText).text = i18nLanguage('txt_transfer_tips01', {
      0: ahead.Id - now.Id,
      1: item,
    });
    void this.part('list', RewardIcons).show(ahead.RewardPreview);
  }

  preSkin(): void {
    void showTips('功能建设中...');
  }

  /** The finger points at the first task that is still to be done, before it points at the promotion. */
  getGuideTarget(): Node | undefined {
    return this.tasks.find(cell => !cell.checkFinish())?.node;
  }

  private tapTask(cell: item_transfer_task): void {
    GuideData.Instance.doGuide(GUIDE_KEY.fransferTransfer);
    if (cell.cangetReward) void this.claim([cell]);
    else if (!cell.isFinish) this.gotoGuide(cell);
  }

  /** Claims one reward after the other and shows them together. A failure stops at its task. */
  private async claim(cells: readonly item_transfer_task[]): Promise<void> {
    if (!this.canClick) return;
    this.canClick = false;
    await this.ask(async () => {
      const rewards: Reward[] = [];
      try {
        for (const cell of cells) rewards.push(...(await cell.getReward()));
      } finally {
        GameMgr.Instance.showReward(rewards);
      }
    });
    this.canClick = true;
    if (this.valid) this.showTasks();
  }

  /** Leads the player to where the task is done. */
  gotoGuide(cell: item_transfer_task): void {
    const group = TableHelper.getConfig('ConditionCfg', cell.taskRow?.condition.key)?.ConditionForce;
    this.close();
    if (group) GuideData.Instance.run(group);
  }

  async transfer(): Promise<void> {
    if (!this.canClick) return;
    GuideData.Instance.doGuide(GUIDE_KEY.fransferTransfer);
    if (TaskData.Instance.canTransfer()) return this.promote();
    this.showTasks();
    const waiting = this.tasks.filter(cell => cell.cangetReward);
    const running = this.tasks.find(cell => !cell.checkFinish());
    if (waiting.length) await this.claim(waiting);
    else if (running) this.gotoGuide(running);
    else if (G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.jobTransfer)) {
      void showTips('txt_transfer_need_level', { 0: rankOf(RoleData.Instance.stage)?.LvMax ?? 0 });
    }
  }

  private async promote(): Promise<void> {
    this.canClick = false;
    promotion.begin();
    try {
      const { itemList } = await RoleData.Instance.transfer();
      // The rewards cover the window before it goes, so that no queued popup of the main screen gets in between.
      await openUINoTeam('UI_GetItem', GameMgr.Instance.packKVRewards(itemList), () => this.transfer_Success());
      if (this.valid) this.close();
      void promotion.endWithShow();
    } catch (reason) {
      logger.warn('The promotion failed', reason);
      void showTips('转职失败');
      promotion.end();
      this.scheduleOnce(() => this.reset(), 2);
    } finally {
      this.canClick = true;
      promotion.answered();
    }
  }

  async transfer_Success(): Promise<void> {
    if (await openUI('UI_Transfer_Animation')) return;
    promotion.end();
    void openUI('UI_Transfer_Success');
  }
}
