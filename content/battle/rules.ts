import {
  BUFF_STUN_ID,
  E_SKILL_FUNC,
  E_SKILL_TARGET,
  SKILL_COMBO_ID,
  SKILL_COUNTER_ID,
} from '../../src/battle/sim/definitions';
import { E_BUF_COUNTER_TYPE } from '../../src/data/rows/buffCounter';
import type { Content } from '../content';
import { active, hurt, joined } from './recipes';

const constants: [key: string, value: number][] = [
  ['constAvoidDecline', 0.1],
  ['constMaxAvoidRate', 0.8],
  ['constCritDecline', 0.1],
  ['constMaxCritRate', 1],
  ['constMaxCritDam', 5],
  ['constMaxSkillParam', 10],
  ['constMaxStunRate', 0.8],
  ['constMaxVampRate', 5],
  ['constMaxHealRate', 500],
  ['constMaxCounterRate', 1],
  ['constComboDecline', 0.2],
  ['constMaxComboRate', 1],
  ['constFCPressParam1', 0.33],
  ['constFCPressParam2', 0.42],
  ['constDefaultCritDamage', 1],
  ['constMinComboDam', 0.5],
  ['constMaxComboDam', 10],
  ['constMinCtounterDam', 0.5],
  ['constMaxCtounterDam', 10],
];

const STUN_FUNCTION = 1;

const common = joined([
  active({
    id: SKILL_COMBO_ID,
    name: '连击',
    icon: 'fist',
    desc: '乘势再攻一次',
    act: 'attack',
    timeline: [[300, hurt(100)]],
  }),
  active({
    id: SKILL_COUNTER_ID,
    name: '反击',
    icon: 'punch',
    desc: '受击后立刻还手',
    act: 'attack',
    timeline: [[300, hurt(100)]],
  }),
]);

/** What holds for every battle: the formula's constants, the places on the field, counterattacks and the stun. */
export const rules: Required<
  Pick<Content, 'BattleFormulaParamCfg' | 'BattleCfg' | 'SkillCfg' | 'FunctionCfg' | 'BuffCfg'>
> = {
  BattleFormulaParamCfg: Object.fromEntries(
    constants.map(([Key, Value], index) => [`${index + 1}`, { ID: index + 1, Key, Value }]),
  ),
  // Points of the field as x;y;order. Row 2 is the tower's field.
  BattleCfg: [
    {
      Id: 1,
      Self_RolePoint: '-257;-245;2',
      Self_PetPoint: '-309;-290;3',
      Target_RolePoint: '224;-245;2',
      Target_PetPoint: '306;-290;3',
    },
    {
      Id: 2,
      Self_RolePoint: '-197;-34;1',
      Self_PetPoint: '-282;-56;2',
      Target_RolePoint: '190;-34;1',
      Target_PetPoint: '278;-56;2',
    },
  ],
  SkillCfg: common.SkillCfg,
  FunctionCfg: [
    { Id: STUN_FUNCTION, FuncType: E_SKILL_FUNC.STUN, TargetType: E_SKILL_TARGET.SELF, Probability: 100 },
    ...common.FunctionCfg,
  ],
  BuffCfg: [
    // Counted at the ends of rounds: a stunned hero starts no turn that could count.
    {
      Id: BUFF_STUN_ID,
      Name: '眩晕',
      Icon: 'knocked-out-stars',
      Function: `${STUN_FUNCTION}`,
      Turns: 1,
      MaxNum: 1,
      BuffType: 2,
      TurnType: E_BUF_COUNTER_TYPE.ON_ADD,
      ClearType: E_BUF_COUNTER_TYPE.ON_ROUND_END,
    },
  ],
};
