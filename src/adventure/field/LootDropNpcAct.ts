import { E_SKILL_FUNC, E_SKILL_RANGE } from '../../battle/sim/definitions';
import {
  ELootDropAdventureStatus,
  ELootDropMonsterType,
  ELootDropNPCType,
  LOOTDROP_ADVENTURE_MSG,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import type { Row_SkillCfg } from '../../data/rows/battle';
import type { Skeleton } from '../../engine';
import { SpineHelper } from '../../ui/assets/SpineHelper';
import { G_LootDropAdventureMgr } from './LootDropAdventureMgr';
import type { LootDropNpc } from './LootDropNpc';
import type { MonsterRecord } from './records';
import { onFootName } from './Saddle';

export enum ELoopDropNpcStatus {
  NONE = 'NONE',
  IDLE = 'IDLE',
  ATTACK = 'ATTACK',
  BEHURT = 'BEHURT',
  DIE = 'DIE',
  DEAD = 'DEAD',
}

const { NONE, IDLE, ATTACK, BEHURT, DIE, DEAD } = ELoopDropNpcStatus;

/** The field jumps up by `px` and back, each in `ts` milliseconds, `repeat` times, and settles in `reset`. */
export interface Shake {
  ts: number;
  px: number;
  reset: number;
  repeat: number;
}

/** Every kill is felt, a boss's most. */
const killShake: Shake = { ts: 30, px: 9, reset: 40, repeat: 2 };
export const bossShake: Shake = { ts: 40, px: 16, reset: 60, repeat: 5 };

/** Seconds in which a figure goes over into standing or running. */
const blend = 0.08;

/** Something that a skill does after a delay, in seconds of the field's time. */
interface Cue {
  delay: number;
  fire(target: LootDropNpc): void;
}

function shake(record: Shake): void {
  EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_ADVENTURE_MONSTER_KILL, record);
}

function shakeOf(parameter: string): Shake {
  const [ts = 0, px = 0, reset = 0, repeat = 0] = parameter.split(':').map(Number);
  return { ts, px, reset, repeat: repeat || 3 };
}

/** Monsters attack and figures show off only while a round runs. */
export function roundRuns(): boolean {
  return G_LootDropAdventureMgr.__status__ === ELootDropAdventureStatus.ROUND_START;
}

/** What an actor does of its own accord. */
export interface LootDropNpcTimer {
  /** With seconds of the field's time. */
  update(seconds: number): void;
}

/** The state machine of an actor: its animation, its walks, and what its skills have yet to do. */
export class LootDropNpcAct<Npc extends LootDropNpc = LootDropNpc> {
  private m_status = IDLE;
  /** While set, a hit does not interrupt what the actor is busy with. */
  private m_dnf = false;
  private walk: { toTarget: boolean; arrived: (() => void) | undefined } | undefined;
  private cues: Cue[] = [];

  constructor(protected readonly m_certainNpc: Npc) {}

  get __spine__(): Skeleton | undefined {
    return this.m_certainNpc.__spine__;
  }

  get __status__(): ELoopDropNpcStatus {
    return this.m_status;
  }

  getCurrentAnim(): string | undefined {
    return onFootName(this.__spine__?.animation ?? '') || undefined;
  }

  setDNF(on: boolean): void {
    this.m_dnf = on;
  }

  isDNF(): boolean {
    return this.m_dnf;
  }

  init(): void {
    this.dropPlans();
    this.m_dnf = false;
    this.m_status = IDLE;
    const spine = this.__spine__;
    if (spine) {
      SpineHelper.setEventListener(spine, (event, animation) =>
        this.animationEventDelegate(event, onFootName(animation)),
      );
      SpineHelper.setCompleteListener(spine, animation => this.animationCompleteDelegate(onFootName(animation)));
    }
    // A round that was broken off may have left the actor in the middle of the field.
    this.moveToBornPosition();
  }

  clear(): void {
    this.dropPlans();
    if (this.__spine__) SpineHelper.clearListeners(this.__spine__);
  }

  private dropPlans(): void {
    this.walk = undefined;
    this.cues = [];
  }

  /** Whether the actor can attack now. Subclasses act on it. */
  attackCommand(): boolean {
    const { m_status: status } = this;
    return roundRuns() && !this.m_certainNpc.__isDead__ && status !== NONE && status !== DIE && status !== DEAD;
  }

  /** Without `force` an animation that plays already is not begun again. */
  switchStatus(status: ELoopDropNpcStatus, animation?: string, force = false): void {
    const before = this.m_status;
    if (status === before && !force && animation === this.getCurrentAnim()) return;
    // Nothing but its end may follow a death, or the round would never end.
    if (before === DEAD || (before === DIE && status !== DEAD)) return;
    if (status === BEHURT && before !== IDLE && this.m_dnf) return;
    this.m_status = status;
    switch (status) {
      case IDLE:
        if (before === ATTACK) this.m_dnf = false;
        this.m_certainNpc.play(animation ?? 'idle', true, blend);
        break;
      case ATTACK:
        if (animation) this.playOnce(animation);
        break;
      case BEHURT:
        this.playOnce('hurt');
        break;
      case DIE:
        this.dropPlans();
        this.playOnce('die');
        break;
      case DEAD:
        this.m_certainNpc.onDead();
        G_LootDropAdventureMgr.roundEnd();
        break;
    }
  }

  /** An animation that the figure lacks ends with the next frame, so that nothing waits for it in vain. */
  private playOnce(animation: string): void {
    const spine = this.__spine__;
    if (spine && !this.m_certainNpc.play(animation))
      spine.scheduleOnce(() => this.animationCompleteDelegate(animation), 0);
  }

  protected animationEventDelegate(_event: string, _animation: string): void {}

  protected animationCompleteDelegate(animation: string): void {
    if (animation === 'die') this.switchStatus(DEAD);
    else if (animation === 'hurt') this.switchStatus(IDLE);
  }

  // Walking

  private get walks(): boolean {
    return this.m_certainNpc.getSkillActType() === E_SKILL_RANGE.CLOSE;
  }

  moveToTarget(arrived: () => void): void {
    this.walk = undefined;
    this.switchStatus(ATTACK);
    if (!this.walks || this.m_certainNpc.isPosCollideTarget()) {
      arrived();
      return;
    }
    this.walk = { toTarget: true, arrived };
    if (this.__spine__?.has('run')) this.m_certainNpc.play('run', true, blend);
  }

  moveToBornPosition(arrived?: () => void): void {
    this.walk = undefined;
    this.switchStatus(IDLE);
    if (!this.walks || this.m_certainNpc.isPosCollideBorn()) arrived?.();
    else this.walk = { toTarget: false, arrived };
  }

  private step(seconds: number): void {
    const { walk, m_certainNpc: npc } = this;
    if (!walk) return;
    const goal = walk.toTarget ? npc.getTargetCollidePositon() : npc.__bornPosition__;
    const { x, y } = npc.getCurrentPosition();
    const left = Math.hypot(goal.x - x, goal.y - y);
    const share = Math.min((npc.__speed__ * seconds) / left, 1) || 1;
    npc.updatePosition({ x: x + (goal.x - x) * share, y: y + (goal.y - y) * share });
    if (share < 1 && !(walk.toTarget ? npc.isPosCollideTarget() : npc.isPosCollideBorn())) return;
    npc.updatePosition(goal);
    this.walk = undefined;
    walk.arrived?.();
  }

  // Skills

  /** Queues what a skill shows. It changes the target's health once, with its first blow. */
  updateSkillFuncList(skill: Row_SkillCfg, hit: number, isLast: boolean): void {
    const npc = this.m_certainNpc;
    let landed = false;
    for (const { absDelay: delay, row } of skill.functions) {
      if (!row) continue;
      const cue = (fire: Cue['fire']) => this.cues.push({ delay: delay || 0, fire });
      switch (row.funcType) {
        case E_SKILL_FUNC.HURT:
        case E_SKILL_FUNC.LOOT_DROP_ADVENTURE:
          if (!landed) cue(target => this.land(target, hit, isLast));
          landed = true;
          cue(target => {
            if (!isLast) target.__act__?.switchStatus(BEHURT);
            target.onHitEffect(row.config, isLast);
          });
          break;
        case E_SKILL_FUNC.BULLET:
          cue(() => npc.onBulletNormal(row.config));
          break;
        case E_SKILL_FUNC.BULLET_AIR:
          cue(() => npc.onBulletAir(row.config));
          break;
        case E_SKILL_FUNC.SHAKE_SCREEN:
          cue(() => shake(shakeOf(row.config.FuncParam)));
          break;
      }
    }
  }

  /** Only hits on the monster count. */
  private land(target: LootDropNpc, hit: number, isLast: boolean): void {
    if (target.__type__ !== ELootDropNPCType.MONSETR) return;
    const record = target.__npcData__ as MonsterRecord;
    const isBoss = record.monsterType === ELootDropMonsterType.BOSS;
    if (isLast && isBoss) G_LootDropAdventureMgr.updateLootDropSpeed();
    target.onHitHp(hit, isLast);
    target.onHitDamage(hit, isLast);
    if (!isLast) return;
    shake(isBoss ? bossShake : killShake);
    target.__act__?.switchStatus(DIE);
    G_LootDropAdventureMgr.roundTargetHpZero(record);
  }

  /** With seconds of the field's time. */
  update(seconds: number): void {
    this.m_certainNpc.setSpeed(G_LootDropAdventureMgr.__speed__);
    const { cues } = this;
    for (const cue of cues) cue.delay -= seconds;
    for (let i = 0; i < cues.length; i++) {
      if (cues[i]!.delay > 0) continue;
      const [cue] = cues.splice(i--, 1);
      const target = this.m_certainNpc.__target__;
      if (target?.__act__) cue!.fire(target);
    }
    this.step(seconds);
  }
}
