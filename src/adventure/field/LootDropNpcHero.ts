import { type EForward, EGlobalId, ELootDropNPCType, GUIDE_KEY } from '../../core/Enums';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import type { Row_SkillCfg } from '../../data/rows/battle';
import { RoleData } from '../../hero/RoleData';
import { GuideData, pickSteps } from '../guide/GuideData';
import { G_LootDropAdventureMgr } from './LootDropAdventureMgr';
import { LootDropNpc } from './LootDropNpc';
import { ELoopDropNpcStatus, LootDropNpcAct, type LootDropNpcTimer, roundRuns } from './LootDropNpcAct';

const { IDLE, ATTACK } = ELoopDropNpcStatus;

enum IdleAnim {
  IDLE = 'idle',
  IDLE2 = 'ui_idle2',
  IDLE2_UI_SHOW = 'ui_show',
}

/** The moment of an attack's animation from which the next strike may follow. */
const comboFrame = 'comboframe';
/** Seconds before the animation's end from which such a moment no longer counts. */
const leastTail = 0.1;

/** The hero, who strikes once for each tap. */
export class LootDropNpcHero extends LootDropNpc {
  declare protected m_act: LootDropNpcHeroAct | undefined;

  /** The last one is kept for the killing strike. */
  private m_attackSkills: Row_SkillCfg[] = [];

  constructor(id: number, configId: number, forward: EForward) {
    super(id, configId, ELootDropNPCType.HERO, forward);
  }

  override initAtk(): void {
    this.m_atk = Math.abs(RoleData.Instance.heroConfig.atk ?? 0);
    this.initAttackSkills();
  }

  initAttackSkills(): void {
    const skills = this.comboSkills();
    const playable = skills.filter(({ config }) => this.m_spine?.has(config.Act));
    // A figure without any of the animations still has to win.
    this.m_attackSkills = playable.length ? playable : skills;
  }

  protected makeAct(): LootDropNpcAct {
    return new LootDropNpcHeroAct(this);
  }

  protected makeTimer(): LootDropNpcTimer {
    return new LootDropNpcHeroTimer(this, this.m_act!);
  }

  /** The strikes take turns, beginning with a random one. */
  getCertainAttackSkill(previous?: number): { comboIndex: number; isLast: boolean; skill: Row_SkillCfg | undefined } {
    const finisher = this.m_attackSkills.length - 1;
    const isLast = (this.__target__?.__damageTimesLeft__ ?? 0) <= 1;
    const next = previous === undefined ? Math.max(Math.round(Math.random() * (finisher - 1)), 0) : previous + 1;
    const comboIndex = isLast ? finisher : next >= finisher ? 0 : next;
    return { comboIndex, isLast, skill: this.m_attackSkills[comboIndex] };
  }

  isAttackAnim(animation: string): boolean {
    return this.m_attackSkills.some(({ config }) => config.Act === animation);
  }

  getAttackAnimEvent(animation: string): { time: number } | undefined {
    if (!this.isAttackAnim(animation)) return undefined;
    return this.m_spine?.eventsOf(animation).find(({ name }) => name === comboFrame);
  }
}

/** Keeps one tap in store and chains the strikes. */
export class LootDropNpcHeroAct extends LootDropNpcAct<LootDropNpcHero> {
  /** A tap waits for its strike. */
  private m_command = false;
  private m_commandEnable = true;
  private m_comboIndex: number | undefined;
  private m_idleCount = 0;

  /** Rounds of the second idle animation since `resetIdleCount`. */
  get __idleCount__(): number {
    return this.m_idleCount;
  }

  resetIdleCount(): void {
    this.m_idleCount = 0;
  }

  enableCommand(on: boolean): void {
    this.m_commandEnable = on;
  }

  override init(): void {
    super.init();
    this.m_command = false;
    this.m_commandEnable = true;
    this.m_comboIndex = undefined;
    this.m_idleCount = 0;
  }

  override attackCommand(): boolean {
    if (!super.attackCommand() || !this.m_commandEnable) return false;
    this.m_command = true;
    this.enableCommand(false);
    this.setDNF(true);
    if (this.__status__ === IDLE) this.strikeWaitingTap();
    return true;
  }

  private strikeWaitingTap(): void {
    if (!this.m_command) return;
    this.guide();
    this.m_command = false;
    this.moveToTarget(() => this.strike());
  }

  private strike(): void {
    const target = this.m_certainNpc.__target__;
    const { comboIndex, isLast, skill } = this.m_certainNpc.getCertainAttackSkill(this.m_comboIndex);
    if (!target || !skill) {
      this.moveToBornPosition();
      return;
    }
    this.m_comboIndex = comboIndex;
    this.enableCommand(!isLast);
    // The killing strike of a hero who was exchanged in the middle of it has been counted already.
    const hit = target.updateDamageTime() ?? target.__npcData__.damageTimes ?? 0;
    G_LootDropAdventureMgr.logNpcData(target.__type__, target.__npcData__, isLast);
    this.switchStatus(ATTACK, skill.config.Act, true);
    this.updateSkillFuncList(skill, hit, isLast);
  }

  protected override animationEventDelegate(event: string, animation: string): void {
    const moment = event === comboFrame && this.m_certainNpc.getAttackAnimEvent(animation);
    if (moment && this.__spine__!.length(animation) - moment.time >= leastTail) this.strikeWaitingTap();
  }

  protected override animationCompleteDelegate(animation: string): void {
    super.animationCompleteDelegate(animation);
    if (animation === IdleAnim.IDLE2) this.m_idleCount++;
    else if (animation === IdleAnim.IDLE2_UI_SHOW) this.switchStatus(IDLE, IdleAnim.IDLE2);
    else if (animation === 'hurt') this.strikeWaitingTap();
    else if (!this.m_certainNpc.isAttackAnim(animation)) return;
    else if (this.m_command) this.strikeWaitingTap();
    else this.moveToBornPosition();
  }

  /** A step of the guide that points at the stake button ends with the strike, or with the window that follows it. */
  private guide(): void {
    const guide = GuideData.Instance;
    const { nowStepKey: key, nextStepKey: next } = guide;
    if (key !== GUIDE_KEY.mainBtnStake && key !== GUIDE_KEY.mainBtnStakequick) return;
    if (key === GUIDE_KEY.mainBtnStake && next === key) {
      guide.setDelay(key);
      guide.runDelay(key, 1);
    } else if (pickSteps.includes(next ?? '')) {
      guide.setDelay(key);
    } else {
      guide.doGuide(key);
    }
  }
}

/** A hero who has stood still for a while begins to fidget, and now and then shows off. Not before a boss or in the saddle. */
export class LootDropNpcHeroTimer implements LootDropNpcTimer {
  private readonly m_idleDuration = GlobalCFGUtils.get(EGlobalId.heroIdleAnimationPauseSeconds);
  private m_idleTimer = 0;
  /** Rounds of fidgeting before the next show. */
  private m_idleCountLimit: number | undefined;

  constructor(
    private readonly m_npc: LootDropNpcHero,
    private readonly act: LootDropNpcHeroAct,
  ) {}

  update(seconds: number): void {
    const { act } = this;
    if (!roundRuns() || G_LootDropAdventureMgr.getNpcBoss() || this.m_npc.isRiding) return;
    const animation = act.__status__ === IDLE && this.m_npc.isPosCollideBorn() ? act.getCurrentAnim() : undefined;
    this.m_idleTimer = animation === IdleAnim.IDLE ? this.m_idleTimer + seconds : 0;
    if (animation !== IdleAnim.IDLE2) {
      this.m_idleCountLimit = undefined;
      if (this.m_idleTimer >= this.m_idleDuration) act.switchStatus(IDLE, IdleAnim.IDLE2);
    } else if (this.m_idleCountLimit === undefined) {
      const [more = 0, least = 0] = GlobalCFGUtils.get(EGlobalId.heroIdleAnimationLoops);
      this.m_idleCountLimit = Math.round(Math.random() * more + least);
      act.resetIdleCount();
    } else if (act.__idleCount__ >= this.m_idleCountLimit) {
      act.switchStatus(IDLE, IdleAnim.IDLE2_UI_SHOW);
    }
  }
}
