import { registerData } from '../../core/DataMgr';
import { EGlobalId, EPAUSEREASON, GUIDE_KEY, GUIDE_MSG, SDK_REPORT_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import type { Cells } from '../../data/store/cells';
import { Button, game, type Node, type TouchInfo } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { UI_Wait } from '../../ui/feedback/UI_Wait';
import { openWindow } from '../../ui/neighbours';
import { UIFramework } from '../../ui/page/UIFramework';
import { G_LootDropNpcMgr } from '../field/LootDropNpcMgr';
import { StoryMgr } from '../story/StoryMgr';
import { replayTap } from './replayTap';
import { findGuideTarget, isInSight, isPlaceShown } from './targets';
import type { UI_guide } from './UI_guide';

type Step = Cells<'ForceGuideCfg'>;
/** Goes on to the next step after `delay` seconds; −1 for at once. */
type Continuation = (delay?: number) => Promise<void>;

/** The group whose finger asks for blows. */
const attackGroup = 1;
/** The group that starts when a player has not touched anything for a while. */
export const idleGroup = 4;
/** Milliseconds that a forced first blow waits for hero and monster. */
const actorPatience = 10_000;
/** Milliseconds after which a step whose tap led nowhere takes another one. */
const retryAfter = 2500;
/** Taps in a row that may lead nowhere before a forced step lets the player go. */
const mostRetries = 5;

/** These steps lie in the window of a dropped piece, which opens only while nothing pauses the picking. */
export const pickSteps: readonly string[] = [GUIDE_KEY.equipWear, GUIDE_KEY.equipReplace, GUIDE_KEY.equipResolve];

/**
 * Leads the player through a feature, one button at a time. A forced step lets only its button be tapped;
 * a soft one only points at it, and any other tap ends it. Features report when the button was used.
 */
export class GuideData {
  static readonly Instance = new GuideData();

  /** The group that runs, 0 for none. */
  nowGroup = 0;
  /** Index into `groupRow`, −1 before the first step. */
  nowStep = -1;
  groupRow: Step[] = [];
  nowStepKey: GUIDE_KEY | undefined;
  prevStepKey: GUIDE_KEY | undefined;
  nextStepKey: GUIDE_KEY | undefined;
  readonly clickCb = new Map<string, Continuation>();
  readonly delayGuide = new Map<string, () => Promise<void>>();
  /** Set by every touch. Unless the tapped control reports the step, the end of the touch drops a soft guide. */
  clickClear = false;
  /** What the finger pointed at until the player used it. Tapping that again does not turn away from the guide. */
  used: Node | undefined;
  /** Replays a tap on the target of the forced step. */
  targetEvent: ((touch: TouchInfo) => Promise<void>) | undefined;
  /** A dialogue of the guide is on the screen, or about to be; taps belong to it. */
  telling = false;
  /** The group that runs introduces a function that has just opened. */
  introducing = false;
  /** The idle hint runs up to this role level, after `time` seconds without a touch. */
  maxLevel = 30;
  time = 10;

  private endCb: (() => void) | undefined;
  private errorCb: (() => void) | undefined;
  /** Until then a soft step is about to show its finger, or the window may open that the last tap on it has asked for. */
  private busyUntil = 0;
  /** Counts steps and clearings, so that what waited for an earlier step ends. */
  private turn = 0;
  private holdsPause = false;

  init(): void {
    const hint = TableHelper.getConfig('GlobalCfg', EGlobalId.guideHint)?.Value ?? '30;10';
    const [level, seconds] = String(hint).split(';');
    this.maxLevel = Number(level);
    this.time = Number(seconds);
    this.clearGuide();
    overlay()?.reset();
  }

  isForce(): boolean {
    return this.groupRow[this.nowStep]?.Type === 1;
  }

  /** Whether it has the player by the hand, so that nothing else may come up now. */
  get isLeading(): boolean {
    return this.isForce() || this.telling || this.introducing;
  }

  /** What the dialogue on the screen leads to. */
  get topic(): Node | undefined {
    return this.telling && this.nowStepKey ? findGuideTarget(this.nowStepKey)?.node : undefined;
  }

  // Starting

  /** Starts a group. A forced one waits for its turn among the popups, and holds them back while it runs. */
  runInTeam(group: number, unlockId?: number): void {
    const first = stepsOf(group)[0];
    if (!first) return;
    if (!first.Type) {
      void this.run(group, unlockId);
      return;
    }
    const job = () =>
      new Promise<void>(end => {
        if (this.refuses(group)) end();
        else void this.run(group, unlockId, end, end);
      });
    void UIFramework.addTeamFun(`guide_${group}`, job);
  }

  /**
   * With a group, starts it; without, goes on to the next step. `unlockId` is the function whose presentation
   * started the group. `endCb` hears when the group runs out of steps, `errorCb` when it ends before that.
   */
  async run(group?: number, unlockId?: number, endCb?: () => void, errorCb?: () => void): Promise<void> {
    if (group) {
      if (this.refuses(group)) return;
      this.clearGuide();
      this.keepGuide();
      this.nowGroup = group;
      this.introducing = unlockId !== undefined;
      this.groupRow = stepsOf(group);
    }
    this.endCb = endCb ?? this.endCb;
    this.errorCb = errorCb ?? this.errorCb;
    if (this.nowGroup) await this.nextStep(unlockId);
  }

  /** Whether the player cannot be led this way now. */
  refuses(group: number): boolean {
    // The automatic mode strikes by itself, and a tap on the button would end it.
    if (group === attackGroup && EquipData.Instance.autoModeStart) return true;
    const refused = this.isForce() && group !== this.nowGroup;
    if (refused) logger.log('guide 引导组试图顶掉强引导失败', group);
    return refused;
  }

  // Reports of the features

  /** The guided button was used. With `returnOnly` the caller gets the way to the next step instead. */
  doGuide(key: string, returnOnly = false, delay = -1): (() => Promise<void>) | undefined {
    const next = key === this.nowStepKey ? this.clickCb.get(key) : undefined;
    if (!next) return undefined;
    this.targetEvent = undefined;
    this.used = overlay()?.targetNode ?? this.used;
    this.keepGuide();
    overlay()?.hideMask(key !== this.nextStepKey);
    if (returnOnly) return () => next(delay);
    void next(delay);
    return undefined;
  }

  /** The guided button was used, but the next step lies in a window that has still to open. */
  setDelay(key: string): void {
    const next = this.doGuide(key, true);
    if (!next) return;
    this.delayGuide.set(key, next);
    this.busyUntil = game.time + retryAfter;
  }

  /** That window is open. */
  async runDelay(key: string, seconds = 0): Promise<void> {
    if (key !== this.nowStepKey) return;
    const next = this.delayGuide.get(key) ?? this.clickCb.get(key);
    this.delayGuide.delete(key);
    this.keepGuide();
    if (seconds) await game.wait(seconds * 1000);
    await next?.();
  }

  /** The touch that is under way does not drop a soft guide. */
  keepGuide(): void {
    this.clickClear = false;
  }

  /** Holds back every tap until a forced step shows its hole. */
  preGuideForce(): void {
    overlay()?.blockTaps(true);
  }

  /** Ends the group, and everything by which it held the player. */
  clearGuide(): void {
    const { errorCb } = this;
    this.turn++;
    this.endCb = this.errorCb = this.targetEvent = this.used = undefined;
    this.nowGroup = 0;
    this.nowStep = -1;
    this.nowStepKey = this.prevStepKey = this.nextStepKey = undefined;
    this.telling = this.introducing = false;
    this.busyUntil = 0;
    this.delayGuide.clear();
    this.clickCb.clear();
    overlay()?.hideMask(true);
    overlay()?.blockTaps(false);
    if (this.holdsPause) openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.GUIDE, false);
    this.holdsPause = false;
    errorCb?.();
  }

  // Steps

  private async nextStep(unlockId: number | undefined): Promise<void> {
    const turn = ++this.turn;
    const previous = this.groupRow[this.nowStep];
    const step = this.groupRow[this.nowStep + 1];
    this.targetEvent = undefined;
    this.busyUntil = Number.POSITIVE_INFINITY;
    this.clickCb.clear();
    this.delayGuide.clear();
    // The finger stays where it is to tap again.
    overlay()?.hideMask(step?.PathId !== previous?.PathId);
    // The step still counts as forced during its dialogue, so that no popup comes between.
    if (previous?.AfterStory) await this.tell(previous.AfterStory);
    if (turn !== this.turn) return;
    this.nowStep++;
    if (this.nowStep === 1 && unlockId) EventMgr.Instance.GameEvent.Dispatch(GUIDE_MSG.INTRODUCED, unlockId);
    if (!step) {
      this.finish();
      return;
    }
    const key = this.noteKeys();
    overlay()?.blockTaps(this.isForce());
    if (this.isForce()) EventMgr.Instance.GameEvent.Dispatch(SDK_REPORT_MSG.track_forceguide, step.Id);
    if (this.isForce() && this.nowStep === 0) {
      if (key === GUIDE_KEY.mainBtnStake && !G_LootDropNpcMgr.bothStand) await this.waitForActors(turn);
      if (turn !== this.turn) return;
      this.holdsPause = !pickSteps.includes(this.nextStepKey ?? '');
      if (this.holdsPause) openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.GUIDE);
    }
    this.awaitReport(key, turn, unlockId);
    if (step.FrontStory) await this.tell(step.FrontStory);
    await this.point(step, turn);
  }

  private noteKeys(): GUIDE_KEY {
    const [previous, step, next] = [-1, 0, 1].map(way => this.groupRow[this.nowStep + way]?.PathId as GUIDE_KEY);
    this.prevStepKey = previous;
    this.nextStepKey = next;
    this.nowStepKey = step!;
    return step!;
  }

  /** However often a step is reported, it leads on once. */
  private awaitReport(key: GUIDE_KEY, turn: number, unlockId?: number): void {
    this.clickCb.set(key, async (delay = -1) => {
      if (delay >= 0) await game.wait(delay * 1000);
      if (turn === this.turn) await this.run(undefined, unlockId);
    });
  }

  /**
   * The finger of a soft step points at nothing, though the player has not turned away: a window has closed or never
   * opened. It goes to the furthest button of the way that is in sight, as soon as there is one.
   */
  findWay(): void {
    const key = this.nowStepKey;
    if (!key || this.isForce() || this.telling || game.time < this.busyUntil || this.isWaiting()) return;
    const target = findGuideTarget(key);
    if (target) overlay()?.showFinger(target.node, target.offset, this.groupRow[this.nowStep]!.FingerType);
    else if (isPlaceShown(key) || (!this.goBack() && UIFramework.instance.isUImain())) this.clearGuide();
  }

  /** The answer to the last tap on what the finger pointed at is still to come, or the connection. */
  private isWaiting(): boolean {
    const button = this.used?.get(Button) ?? this.used?.first(Button);
    return button?.isWaiting || UI_Wait.Instance?.covers || false;
  }

  private goBack(): boolean {
    const passed = this.groupRow.slice(0, this.nowStep);
    const step = passed.findLastIndex(({ PathId }) => isInSight(findGuideTarget(PathId as GUIDE_KEY)?.node));
    if (step < 0) return false;
    this.clickCb.clear();
    this.delayGuide.clear();
    this.nowStep = step;
    this.awaitReport(this.noteKeys(), ++this.turn);
    return true;
  }

  private finish(): void {
    logger.log('guide 没有引导了');
    const { endCb } = this;
    this.errorCb = undefined;
    this.clearGuide();
    endCb?.();
    EventMgr.Instance.GameEvent.Dispatch(GUIDE_MSG.ENDED);
  }

  /** The first blow needs somebody to strike and somebody to be struck. Taps are held back meanwhile, but not for ever. */
  private async waitForActors(turn: number): Promise<void> {
    logger.log('guide 强制引导因为条件不足被终结,进入强制引导准备阶段');
    this.preGuideForce();
    const end = game.time + actorPatience;
    while (turn === this.turn && !G_LootDropNpcMgr.bothStand) {
      if (game.time >= end) this.clearGuide();
      else await game.nextFrame();
    }
  }

  private async tell(story: number): Promise<void> {
    const { turn } = this;
    this.telling = true;
    await StoryMgr.Instance.runStory(story, () => overlay()?.blockTaps(false));
    if (turn !== this.turn) return;
    this.telling = false;
    this.keepGuide();
    overlay()?.blockTaps(this.isForce());
  }

  private async point(step: Step, turn: number, retries = 0): Promise<void> {
    // A window that has just opened lays itself out first.
    await game.nextFrame();
    if (turn !== this.turn) return;
    this.busyUntil = 0;
    const key = step.PathId as GUIDE_KEY;
    const target = findGuideTarget(key);
    if (!target && !step.Type && !isPlaceShown(key) && this.goBack()) return;
    if (!target || retries > mostRetries) {
      logger.warn('guide 引导埋点未接入！！！', step.PathId);
      this.clearGuide();
      overlay()?.reset();
      return;
    }
    if (!step.Type) {
      overlay()?.showFinger(target.node, target.offset, step.FingerType);
      return;
    }
    logger.log('guide 设置了强引导事件,暂停出装');
    this.targetEvent = async touch => {
      this.targetEvent = undefined;
      overlay()?.hideMask(true);
      // A refusal or a lost reply brings no report.
      game.after(retryAfter, () => void this.point(step, turn, retries + 1));
      await replayTap(target.node, touch);
    };
    overlay()?.showMask(target.node, target.offset, step.FingerType);
  }
}

function stepsOf(group: number): Step[] {
  return group ? TableHelper.getTableRows('ForceGuideCfg', group, 'Group').map(row => row.config) : [];
}

function overlay(): UI_guide | undefined {
  return UIFramework.instance?.getOpen<UI_guide>('UI_guide');
}

registerData('GuideData', () => GuideData.Instance);
