import { change, EVENT, hurt, joined, type PassiveSpec, passive, percent, recover, value } from './recipes';

export type Recipe = Omit<PassiveSpec, 'id' | 'name' | 'level'>;

/** A bonus for the whole battle. */
export const always = (icon: string, desc: string, ...effects: PassiveSpec['effects']): Recipe => ({
  icon,
  desc,
  on: EVENT.ENTER_BATTLE,
  effects,
});

/** The effects of three suits with 3, 5 and 8 pieces. */
const suitSkills: PassiveSpec[] = [
  { id: 60013, name: '旅者三件', ...always('walking-boot', `攻强提高${percent(5)}`, change('atk', 5)) },
  { id: 60015, name: '旅者五件', ...always('sprint', `连击率提高${percent(5)}`, change('comboRate', 50)) },
  {
    id: 60018,
    name: '旅者八件',
    icon: 'broadsword',
    desc: `每次连击追加${percent(20)}攻强的伤害`,
    on: EVENT.SELF_COMBO,
    effects: [hurt(20)],
  },
  { id: 60023, name: '星辉三件', ...always('sparkles', `暴击率提高${percent(5)}`, change('critRate', 50)) },
  { id: 60025, name: '星辉五件', ...always('star-swirl', `暴击伤害提高${percent(25)}`, change('critDamAddRate', 250)) },
  {
    id: 60028,
    name: '星辉八件',
    icon: 'falling-star',
    desc: `暴击后追加${percent(25)}攻强的伤害`,
    on: EVENT.SELF_CRIT,
    effects: [hurt(25, 'magic')],
  },
  { id: 60033, name: '龙鳞三件', ...always('scales', `护甲提高${percent(20)}`, change('def', 20)) },
  { id: 60035, name: '龙鳞五件', ...always('dragon-shield', `受到的伤害降低${percent(8)}`, change('damReRate', 80)) },
  {
    id: 60038,
    name: '龙鳞八件',
    icon: 'dragon-head',
    desc: `生命首次低于${value('50%')}时，恢复${percent(20)}最大生命`,
    on: EVENT.HP_BELOW_FIRST,
    hp: 50,
    effects: [recover(20)],
  },
];

/** What fish in the tank give their keeper. */
const fishSkills: PassiveSpec[] = [
  { id: 81001, name: '小溪之力', ...always('fishbone', `攻强提高${percent(1)}`, change('atk', 1)) },
  { id: 81002, name: '小溪之鳞', ...always('fish-scales', `护甲提高${percent(3)}`, change('def', 3)) },
  { id: 81003, name: '灵动', ...always('tropical-fish', `敏捷提高${percent(1)}`, change('agi', 1)) },
  { id: 81004, name: '跃水', ...always('wave-surfer', `闪避率提高${percent(1)}`, change('avoidRate', 10)) },
  { id: 81005, name: '利齿', ...always('shark-jaws', `暴击率提高${percent(1.5)}`, change('critRate', 15)) },
  { id: 81006, name: '成群', ...always('fish-escape', `连击率提高${percent(1.5)}`, change('comboRate', 15)) },
  { id: 81007, name: '硬壳', ...always('sea-turtle', `受到的伤害降低${percent(1.5)}`, change('damReRate', 15)) },
  { id: 81008, name: '深潜', ...always('angler-fish', `造成的伤害提高${percent(1.5)}`, change('damAddRate', 15)) },
  { id: 81009, name: '回流', ...always('jellyfish', `治疗效果提高${percent(4)}`, change('healAddRate', 40)) },
  { id: 81010, name: '鲸歌', ...always('whale-tail', `随从的伤害提高${percent(5)}`, change('partnerAddRate', 50)) },
];

export const collectionSkills = joined([...suitSkills.map(passive), ...fishSkills.map(passive)]);
