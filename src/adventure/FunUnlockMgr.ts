import { App } from '../core/App';
import { makeData } from '../core/DataMgr';
import {
  COMMON_MSG,
  EChargeType,
  EPAUSEREASON,
  ETransmitDataKey,
  EUnlockId,
  GUIDE_MSG,
  LOOTDROP_ADVENTURE_MSG,
} from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { logger } from '../core/Logger';
import { i18nLanguage } from '../core/language';
import { SingleBase } from '../core/SingleFactory';
import { TimeMgr } from '../core/TimeMgr';
import { G_TimerData } from '../core/TimerData';
import { UserTransmitData } from '../core/UserTransmitData';
import { supplyPlayer } from '../data/player';
import { game } from '../engine';
import { FUND_LEVEL, FUND_STORY, openTrainingFund } from '../equip/anvil/trainingFund';
import { RoleData } from '../hero/RoleData';
import { CMD, type serverproto } from '../net/schema';
import { PayData } from '../shop/pay/PayData';
import { showTips } from '../ui/feedback/tips';
import { shownHeadline } from '../ui/kit/headline';
import { openWindow } from '../ui/neighbours';
import { openUITeam } from '../ui/page/opening';
import { UIFramework } from '../ui/page/UIFramework';
import { type Condition, FunUnlockCFGUtils, UnlockCondition } from './FunUnlockCFGUtils';
import { GuideData, idleGroup } from './guide/GuideData';
import { StoryMgr } from './story/StoryMgr';
import { TaskData } from './TaskData';

/** How far one condition of a function is met. */
export interface UnlockProgress {
  curr: number;
  total: number;
  tip: string;
}

const progressTips: Record<number, string> = {
  [UnlockCondition.mainTask]: '任务解锁',
  [UnlockCondition.openDays]: '天数解锁',
  [UnlockCondition.roleLevel]: '等级解锁',
};

/** Milliseconds in which the popup that waits behind that of a new function opens. */
const nextPopupTime = 300;

/**
 * Knows which functions are open for the role, tells why the others are not, and presents each new one:
 * a popup first, then its guide, one function at a time and only on the main screen.
 */
export class FunUnlockMgr extends SingleBase {
  /** Ids of the open functions. */
  funUnlock: number[] = [];
  /** Opened while the game ran and not presented yet, oldest first. */
  funUnlockIdList: number[] = [];
  /** Opened before the main screen existed. */
  cache: number[] = [];
  isRunning = false;
  /** The guide group that the guide of a new function has interrupted. It begins again afterwards. */
  private interrupted = 0;
  /** Presentations of a player who has signed out must not go on for the next one. */
  private session = {};

  override init(): void {
    super.init();
    this.cache = [];
    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_FUN_UNLOCK_NTF, this.onUnlock, this);
    GameEvent.Register(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_ADVENTURE_ROUND_START, this.check, this);
    GameEvent.Register(GUIDE_MSG.INTRODUCED, this.upload, this);
    GameEvent.Register(GUIDE_MSG.ENDED, this.check, this);
    this.resetData();
  }

  override clear(): void {
    super.clear();
    this.funUnlock = [];
    this.cache = [];
    this.resetData();
  }

  /** Forgets what still had to be presented. Before each connection to a server, too. */
  resetData(): void {
    this.funUnlockIdList = [];
    this.isRunning = false;
    this.interrupted = 0;
    this.session = {};
  }

  // Questions

  isFunUnlock(id: EUnlockId): boolean {
    if (App.instance.isBlockFunc(id) || FunUnlockCFGUtils.getCFGFunUnlockById(id)?.ForceClose === 1) return false;
    if (id === EUnlockId.fasterFights && PayData.Instance.isBuyAnyPay(EChargeType.firstPay)) return true;
    return this.funUnlock.includes(id);
  }

  /** The guard of every button that needs a function: a tip tells what is missing. */
  checkUnlockAndTip(id: EUnlockId, showTip = true): boolean {
    const open = this.isFunUnlock(id);
    if (!open && showTip) void showTips(this.getUnlockTip(id));
    return open;
  }

  /** What is still missing, in words; empty for an open function. */
  getUnlockTip(id: EUnlockId): string {
    if (this.isFunUnlock(id)) return '';
    const conditions = FunUnlockCFGUtils.getCFGFunUnlockConds(id);
    const [first, second] = conditions;
    if (!first) return '';
    const progress = conditions.map(condition => this.progressOf(condition));
    const { curr, total } = progress[0]!;
    if (id === EUnlockId.fasterFights) return i18nLanguage('FunUnlock_Tips06', { 0: tasksLeft(first.need) });
    // Of two conditions, the first always counts days and the second levels.
    if (second) {
      const values = { 0: openDays(), 1: first.need, 2: roleLevel(), 3: second.need };
      return i18nLanguage('FunUnlock_SpeTips023', values);
    }
    switch (first.type) {
      case UnlockCondition.mainTask:
        return i18nLanguage('FunUnlock_Tips01', { 0: tasksLeft(first.need) });
      case UnlockCondition.openDays:
        return i18nLanguage('FunUnlock_Tips02', { 0: curr, 1: total });
      case UnlockCondition.roleLevel:
        return i18nLanguage('FunUnlock_Tips03', { 0: curr, 1: total });
      default:
        return '';
    }
  }

  /** One entry for each condition. */
  getUnlockProgress(id: EUnlockId): UnlockProgress[] {
    return FunUnlockCFGUtils.getCFGFunUnlockConds(id).map(condition => this.progressOf(condition));
  }

  /** The announced functions that are still closed, the next one first. */
  getUnlockIds(): number[] {
    const announced = FunUnlockCFGUtils.getCFGFunUnlockBySortId() ?? [];
    return announced.map(({ id }) => id).filter(id => !this.isFunUnlock(id));
  }

  private progressOf({ type, need }: Condition): UnlockProgress {
    const tip = progressTips[type] ?? '';
    if (type === UnlockCondition.mainTask) {
      const { completed, total } = TaskData.Instance.getMainTaskCompletedProgress(need);
      return { curr: completed, total, tip };
    }
    return { curr: type === UnlockCondition.openDays ? openDays() : roleLevel(), total: need, tip };
  }

  // Notices

  private onStartup({ roleBase }: serverproto.SCStartupInfoNtf): void {
    const open = Object.keys(roleBase?.funUnlock ?? {}).map(Number);
    // With the main screen there, the connection was lost and is back: the player has not heard of what opened since.
    const unheard = openWindow('UI_Main') ? open.filter(id => !this.funUnlock.includes(id)) : [];
    this.funUnlock = open.filter(id => !unheard.includes(id));
    for (const id of unheard) this.open(id);
    this.check();
  }

  private onUnlock({ data: id }: { data: number }): void {
    if (!openWindow('UI_Main')) {
      logger.warn('有新的解锁,但是先被存起来了:', id);
      this.cache.push(id);
      return;
    }
    // What opened while the connection was lost comes with the whole role, and then as a notice.
    if (!this.funUnlock.includes(id)) this.open(id);
  }

  private open(id: number): void {
    logger.log('有新的解锁:', id);
    this.funUnlock.push(id);
    this.funUnlockIdList.push(id);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.FUN_UNLOCK, id);
    this.check(id);
  }

  /** Takes over what opened while the player was still signing in. Called by the main screen when it starts. */
  checkCache(): void {
    const opened = this.cache;
    this.cache = [];
    for (const id of opened) this.open(id);
  }

  // Presentation

  /** Presents the next function if this is the moment: the given one, else the one that has waited longest. */
  check(id?: number): void {
    const next = this.funUnlockIdList[0];
    if ((next === undefined && !this.interrupted) || this.isRunning || !this.isGoodMoment()) return;
    if (next === undefined) {
      this.resumeGuide();
      return;
    }
    if (next === EUnlockId.idleFight) {
      // Belongs to the end of the opening drama, and so does everything behind it.
      if (UserTransmitData.get(ETransmitDataKey.WATCHED_DRAMA) !== '') void this.runUnlock(next);
      return;
    }
    void this.runUnlock(id ?? next);
  }

  /** Nothing covers the main screen, and no guide has the player by the hand. */
  private isGoodMoment(): boolean {
    const { instance } = UIFramework;
    // What opens while all pages close would close with them.
    const shown = openWindow('Scene_main') && instance.isUImain() && !instance.closingAll;
    return Boolean(shown) && !GuideData.Instance.isLeading;
  }

  /** Unless the player follows another one by now. */
  private resumeGuide(): void {
    const group = this.interrupted;
    this.interrupted = 0;
    if (!GuideData.Instance.nowGroup) void GuideData.Instance.run(group);
  }

  /** The guide of a function has begun, so it need not be presented again. */
  upload(id: number): void {
    const index = this.funUnlockIdList.indexOf(id);
    if (index >= 0) this.funUnlockIdList.splice(index, 1);
  }

  private async runUnlock(id: number): Promise<void> {
    if (this.isRunning) return;
    this.isRunning = true;
    const { session } = this;
    const row = FunUnlockCFGUtils.getCFGFunUnlockById(id);
    if (row?.Path) {
      openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.UNLOCK);
      await this.showPopup(id);
      // The popup of the new level that opened the function may be next.
      do await game.wait(nextPopupTime);
      while (UIFramework.teamRun || shownHeadline());
      // The player may have gone to a window, behind which the field goes on.
      const isCovered = () => session === this.session && !UIFramework.instance.isUImain();
      if (isCovered()) openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.UNLOCK, false);
      while (isCovered()) await game.wait(nextPopupTime);
    }
    const guide = session === this.session && row?.GuideId;
    if (guide) {
      const { nowGroup, nowStep } = GuideData.Instance;
      // A player who has gone a step of the way knows it, and the idle hint comes by itself.
      if (nowStep === 0 && nowGroup !== idleGroup) this.interrupted = nowGroup;
      GuideData.Instance.runInTeam(guide, id);
    }
    // Only now: the guide's dialogue comes before the pieces that have dropped meanwhile.
    if (row?.Path) openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.UNLOCK, false);
    if (session !== this.session) return;
    this.upload(id);
    this.isRunning = false;
    // Only now: the notice may come in the middle of a battle.
    if (id === EUnlockId.giftOffer) PayData.Instance.moilJump();
    if (id === EUnlockId.trainingFund && this.isFunUnlock(id) && RoleData.Instance.roleChest.level >= FUND_LEVEL) {
      await openTrainingFund();
      if (session !== this.session) return;
      await StoryMgr.Instance.runStory(FUND_STORY);
    }
    // The end of a guide is such a moment, too.
    if (!guide) this.check();
  }

  /** Ends when the popup has shown the function, or when it could not be opened. */
  private async showPopup(id: number): Promise<void> {
    await new Promise<void>(shown => {
      openUITeam('UI_FunUnlock', id, shown)
        .then(() => {
          if (!UIFramework.instance.getOpen('UI_FunUnlock')) shown();
        })
        .catch(error => {
          logger.error(`The new function ${id} cannot be shown`, error);
          shown();
        });
    });
  }
}

function openDays(): number {
  return TimeMgr.Instance.getOpenServerDays(G_TimerData.m_timeOffset);
}

function roleLevel(): number {
  return RoleData.Instance.rolebase.baseLevel;
}

function tasksLeft(step: number): number {
  const { completed, total } = TaskData.Instance.getMainTaskCompletedProgress(step);
  return Math.max(total - completed, 0);
}

export const G_FunUnlockMgr = makeData('FunUnlockMgr', FunUnlockMgr);
supplyPlayer({ isFunUnlock: id => G_FunUnlockMgr.isFunUnlock(id) });
