import { BattleMode } from '../../battle/BattleMode';
import { COMMON_MSG, GUIDE_KEY } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import type { Row_TaskCfg } from '../../data/rows/tasks';
import { Clips, Label, ProgressBar, register, Sprite, tween } from '../../engine';
import { Refusal } from '../../net/Refusal';
import { showFailure } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';
import { showItemIcon } from '../../ui/items/icons';
import { openWindow } from '../../ui/neighbours';
import { openUINoTeam, openUITeam, openUITeamFirst } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase } from '../../ui/window/UIbase';
import { GuideData, idleGroup } from '../guide/GuideData';
import { TaskData } from '../TaskData';

const doneColor = '#5D9652';
const openColor = '#FF4E00';

/** Shows the main task that the player works on. A tap claims its reward, or leads to where it is done. */
export class item_task extends UIbase {
  static {
    register(item_task, 'item_task');
  }

  static override Instance: item_task | undefined;

  canGetPrize = false;
  private taskId = 0;

  override InitUI(): void {
    this.on(COMMON_MSG.TASK_CHANGE, (changed: unknown) => this.refresh(Array.isArray(changed)));
    // One swell follows the other for as long as there is something to claim.
    this.node.get(Clips)!.events.on('complete', () => this.beckon(), this);
  }

  override start(): void {
    this.refresh(true);
  }

  /** Between a claim and the next task there is none; then it looks again a moment later. */
  private refresh(again = false): void {
    const { mainChainDone } = TaskData.Instance;
    this.part('txt_all_done').active = mainChainDone;
    for (const name of ['icon', 'num', 'title', 'progress', 'pb']) this.part(name).active = !mainChainDone;
    if (mainChainDone) {
      this.canGetPrize = false;
      this.beckon();
      return;
    }
    const task = TaskData.Instance.getNowMainTask();
    if (!task) {
      if (again) this.scheduleOnce(() => this.refresh(), 1);
      return;
    }
    const { progress, showTaskTarget: target } = task;
    showItemIcon(task.iconId, this.part('icon', Sprite));
    this.part('num', Label).text = `${task.rewardNum}`;
    this.part('title', Label).text = task.title;
    const count = this.part('progress', Label);
    count.text = `(${progress}/${target})`;
    count.color = progress >= target ? doneColor : openColor;
    this.fillBar(task.tid, Math.min(progress / target, 1));
    const wasDone = this.canGetPrize;
    this.canGetPrize = progress >= target;
    // The finger would ask for more blows than the task does.
    if (this.canGetPrize && !wasDone && GuideData.Instance.nowStepKey === GUIDE_KEY.mainBtnStakequick)
      void GuideData.Instance.run(idleGroup);
    this.beckon();
  }

  /** The bar of a new task begins where that task stands. */
  private fillBar(taskId: number, share: number): void {
    const bar = this.part('pb', ProgressBar);
    if (taskId === this.taskId) tween(bar).to(0.3, { progress: share }, 'cubicOut');
    else bar.progress = share;
    this.taskId = taskId;
  }

  private beckon(): void {
    const clips = this.node.get(Clips)!;
    this.part('claimable').active = this.canGetPrize;
    if (this.canGetPrize && !clips.playing) clips.play();
  }

  /** The tap. */
  onTap(): void {
    const task = TaskData.Instance.getNowMainTask();
    if (!task || openWindow('UI_Drama')?.node.active) return;
    playSound(Effect_Enum.click);
    GuideData.Instance.setDelay(GUIDE_KEY.mainTask);
    if (this.canGetPrize) void this.claim(task);
    else this.lead(task);
  }

  /** The rewards are shown before any other popup. */
  private async claim(task: Row_TaskCfg): Promise<void> {
    const step = task.config_main?.Id;
    // A second tap only tells that the first one is still under way, and leaves the queue to that one.
    const isSecond = UIFramework.teamPause;
    UIFramework.teamPause = true;
    try {
      const { itemList } = await TaskData.Instance.getTaskReward(task.tid, task.type!);
      // A forced guide holds the queue of popups, and its step waits for this one.
      void (GuideData.Instance.isForce() ? openUINoTeam : openUITeamFirst)('UI_GetItem', itemList);
      UIFramework.teamPause = false;
      UIFramework.teamNext();
      this.offerCard(step);
    } catch (reason) {
      UIFramework.teamPause = isSecond;
      UIFramework.teamNext();
      if (reason instanceof Refusal && reason.code) void showTips(`error:${reason.code}`);
      else showFailure(reason);
    }
  }

  /** After some steps of the main chain a privilege card is offered. */
  private offerCard(step: number | undefined): void {
    const offer = TaskData.Instance.privilegeAutoJump.find(({ key }) => key === step);
    const card = offer && TableHelper.getConfig('PrivilegeCardCfg', offer.val);
    if (card && (!card.Fun || player.isFunUnlock(card.Fun))) void openUITeam('UI_LvUpRights', card.Id);
  }

  private lead(task: Row_TaskCfg): void {
    // The finger would wait out the fight that is about to show, and lead into the next one.
    if (BattleMode.fighting) return;
    const { ConditionForce: group, FunUnlock } = TableHelper.getConfig('ConditionCfg', task.condition.key) ?? {};
    // A quick second tap comes before the notice that the claim has opened the function. Its introduction follows.
    if (FunUnlock && !player.isFunUnlock(FunUnlock)) return;
    if (group && !GuideData.Instance.refuses(group)) void GuideData.Instance.run(group);
    else void showTips('txt_task_open');
  }
}
