import { getRandItem, randmonNum } from '../../core/common/values';
import { type EForward, EGlobalId, ELootDropNPCType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import type { Row_SkillCfg } from '../../data/rows/battle';
import { LootDropNpc } from './LootDropNpc';
import { ELoopDropNpcStatus, LootDropNpcAct, type LootDropNpcTimer, roundRuns } from './LootDropNpcAct';

const { IDLE, ATTACK } = ELoopDropNpcStatus;

/** The hero's target. It strikes back for show: its attacks change nothing. */
export class LootDropNpcMonster extends LootDropNpc {
  private readonly m_attackSkills: Row_SkillCfg[];
  /** Its special skill, paid for with the energy that attacks bring. */
  private readonly m_skill: Row_SkillCfg | undefined;
  private m_certainSkill: Row_SkillCfg | undefined;
  private m_attackEnergy = 0;

  constructor(id: number, configId: number, forward: EForward) {
    super(id, configId, ELootDropNPCType.MONSETR, forward);
    this.m_attackSkills = this.comboSkills();
    this.m_skill = TableHelper.getTableRow('SkillCfg', this.m_npcConfig?.skillId || 0);
  }

  protected makeAct(): LootDropNpcAct {
    return new LootDropNpcMonsterAct(this);
  }

  protected makeTimer(): LootDropNpcTimer {
    return new LootDropNpcMonsterTimer(this);
  }

  /** Chooses the skill of the next attack. */
  certainAttackSkill(): void {
    const special = this.m_skill;
    if (special && this.m_attackEnergy >= special.useEnergy) {
      this.m_attackEnergy -= special.useEnergy;
      this.m_certainSkill = special;
    } else if (this.m_attackSkills.length) {
      this.m_certainSkill = getRandItem(this.m_attackSkills);
    }
  }

  getCertainAttackSkill(): Row_SkillCfg | undefined {
    return this.m_certainSkill;
  }

  updateAttackEnergy(): void {
    this.m_attackEnergy += this.m_certainSkill?.energyRecoverByAttack ?? 0;
  }
}

export class LootDropNpcMonsterAct extends LootDropNpcAct<LootDropNpcMonster> {
  override attackCommand(): boolean {
    const skill = this.m_certainNpc.getCertainAttackSkill();
    if (!super.attackCommand() || this.__status__ !== IDLE || !skill) return false;
    this.m_certainNpc.updateAttackEnergy();
    this.moveToTarget(() => {
      this.switchStatus(ATTACK, skill.config.Act);
      this.updateSkillFuncList(skill, 0, false);
    });
    return true;
  }

  protected override animationCompleteDelegate(animation: string): void {
    super.animationCompleteDelegate(animation);
    if (animation === this.m_certainNpc.getCertainAttackSkill()?.config.Act) this.moveToBornPosition();
  }
}

/** The monster attacks every few seconds. Once an attack is due, hits no longer keep it from it. */
export class LootDropNpcMonsterTimer implements LootDropNpcTimer {
  /** Seconds until the next attack; 0 when it is due. */
  private m_attackTime: number | undefined;

  constructor(private readonly m_npc: LootDropNpcMonster) {}

  update(seconds: number): void {
    const npc = this.m_npc;
    const act = npc.__act__;
    if (!act || !roundRuns() || npc.__isDead__) return;
    if (act.__status__ === IDLE) {
      if (!act.isDNF() && this.m_attackTime === undefined) {
        const { min, max } = GlobalCFGUtils.get(EGlobalId.monsterAttackPauseSeconds);
        this.m_attackTime = randmonNum(min, max);
        npc.certainAttackSkill();
      } else if (this.m_attackTime === 0) {
        this.m_attackTime = undefined;
        act.attackCommand();
      }
    }
    if (this.m_attackTime === undefined) return;
    this.m_attackTime = Math.max(this.m_attackTime - seconds, 0);
    if (this.m_attackTime === 0) act.setDNF(true);
  }
}
