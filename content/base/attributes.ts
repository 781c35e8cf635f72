import { BASE_ATTR } from '../../src/core/Enums';
import type { ContentRow } from '../content';

type Name = Exclude<keyof typeof BASE_ATTR, 'NONE'>;

/** Name for players and weight in the fight-power formula. Rates are per mille, so they weigh thousandths. */
const attributes: Record<Name, [name: string, power: number]> = {
  maxHp: ['生命', 1],
  atk: ['攻强', 7],
  def: ['护甲', 4],
  agi: ['敏捷', 33],
  maxMp: ['能量上限', 0],
  hp: ['当前生命', 0],
  mp: ['当前能量', 0],
  baseMaxHp: ['生命', 0],
  multMaxHp: ['生命', 0],
  baseAtk: ['攻强', 0],
  multAtk: ['攻强', 0],
  baseDef: ['护甲', 0],
  multDef: ['护甲', 0],
  baseAgi: ['敏捷', 0],
  multAgi: ['敏捷', 0],
  vampRate: ['吸血', 0.0012],
  critRate: ['暴击', 0.0012],
  avoidRate: ['闪避', 0.0012],
  comboRate: ['连击', 0.0012],
  counterRate: ['反击', 0.0012],
  stunRate: ['眩晕', 0.0012],
  reVampRate: ['抗吸血', 0.0008],
  reCritRate: ['抗暴击', 0.0008],
  reAvoidRate: ['抗闪避', 0.0008],
  reComboRate: ['抗连击', 0.0008],
  reCounterRate: ['抗反击', 0.0008],
  reStunRate: ['抗眩晕', 0.0008],
  damAddRate: ['最终增伤', 0.002],
  damReRate: ['最终减伤', 0.002],
  critDamAddRate: ['强化爆伤', 0.002],
  critDamReRate: ['弱化爆伤', 0.002],
  healAddRate: ['强化治疗', 0.0015],
  healReRate: ['弱化治疗', 0.0015],
  partnerAddRate: ['强化随从', 0.002],
  partnerReRate: ['弱化随从', 0.002],
  skillAddRate: ['强化技能', 0.002],
  skillReRate: ['弱化技能', 0.002],
  attrIgnoreRate: ['忽视战斗属性', 0.002],
  reAttrIgnoreRate: ['忽视战斗抗性', 0.002],
  comboDamAddRate: ['强化连击', 0.002],
  comboDamReRate: ['弱化连击', 0.002],
  counterDamAddRate: ['强化反击', 0.002],
  counterDamReRate: ['弱化反击', 0.002],
  reBornCount: ['复活次数', 0],
  IsComboStrength: ['连击必中', 0],
  IsCounterStrength: ['反击连击', 0],
};

const descriptions: Partial<Record<Name, string>> = {
  agi: '决定每回合谁先出手',
  vampRate: '按造成伤害的比例恢复生命',
  critRate: '造成双倍伤害的概率',
  avoidRate: '躲开攻击的概率',
  comboRate: '攻击后再次出手的概率',
  counterRate: '受击后立刻还手的概率',
  stunRate: '攻击使目标眩晕一回合的概率',
  reVampRate: '降低对手吸血的比例',
  reCritRate: '降低对手暴击的概率',
  reAvoidRate: '降低对手闪避的概率',
  reComboRate: '降低对手连击的概率',
  reCounterRate: '降低对手反击的概率',
  reStunRate: '降低被对手击晕的概率',
  damAddRate: '提高造成的一切伤害',
  damReRate: '降低受到的一切伤害',
  critDamAddRate: '提高暴击造成的伤害',
  critDamReRate: '降低受到的暴击伤害',
  healAddRate: '提高恢复的生命',
  healReRate: '降低对手恢复的生命',
  partnerAddRate: '提高随从造成的伤害',
  partnerReRate: '降低受到的随从伤害',
  skillAddRate: '提高技能造成的伤害',
  skillReRate: '降低受到的技能伤害',
  attrIgnoreRate: '降低对手的各项战斗概率',
  reAttrIgnoreRate: '降低对手的各项战斗抗性',
  comboDamAddRate: '提高连击造成的伤害',
  comboDamReRate: '降低受到的连击伤害',
  counterDamAddRate: '提高反击造成的伤害',
  counterDamReRate: '降低受到的反击伤害',
};

const plain: readonly Name[] = ['baseMaxHp', 'baseAtk', 'baseDef', 'baseAgi'];

export const AttributeCfg: ContentRow<'AttributeCfg'>[] = Object.entries(attributes).map(
  ([Name, [NameCn, FCParam]]) => {
    const Id = BASE_ATTR[Name as Name];
    const isNumber = Id < 20 || Id > 300 || plain.includes(Name as Name);
    return { Id, Name, NameCn, Des: descriptions[Name as Name] ?? '', IsPercent: isNumber ? 1 : 2, FCParam };
  },
);
