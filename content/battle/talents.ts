import { E_SKILL_TARGET } from '../../src/battle/sim/definitions';
import { always, type Recipe } from './collections';
import {
  active,
  blows,
  burn,
  callPet,
  change,
  type Effect,
  EVENT,
  flourish,
  give,
  heal,
  hurt,
  joined,
  passive,
  percent,
  poison,
  type Rows,
  recover,
  steal,
  stun,
  value,
} from './recipes';

/** A book's skill has this many levels. */
const TALENT_TIERS = 6;
const BOOKS_OF_A_TYPE = 18;
/** How many of the 18 books of a type have each of the qualities 1 to 4. */
const qualityCounts = [6, 5, 4, 3];
/** Mana from which a divine skill takes the place of the normal attack: less than any hero's own skill costs. */
const DIVINE_MANA = 3500;

/** A divine skill: blows after an effect, with something on top. */
interface Strike {
  look: string;
  damage: number;
  times?: number;
  extra?: [desc: string, effect: Effect];
}

/** Name, glyph, and the skill by its strength `p`, which grows with the book's quality and the skill's level. */
type Entry = [name: string, icon: string, recipe: (p: number) => Omit<Recipe, 'icon'> | Strike];
type Attribute = Parameters<typeof change>[0];

const whole = Math.round;
const isPlain = (attribute: Attribute) => ['atk', 'def', 'agi'].includes(attribute);
const shift = (attribute: Attribute, by: number, target?: E_SKILL_TARGET) =>
  change(attribute, isPlain(attribute) ? by : whole(by * 10), target);

const strike = (look: string, damage: number, times = 1, extra?: Strike['extra']): Strike => ({
  look,
  damage: whole(damage),
  times,
  extra,
});
const rises = (words: string, attribute: Attribute, by: number) =>
  always('', `${words}${percent(by)}`, shift(attribute, by));
const falls = (words: string, attribute: Attribute, by: number) =>
  always('', `对手的${words}降低${percent(by)}`, shift(attribute, -by, E_SKILL_TARGET.OTHER));
const when = (on: EVENT, words: string, [desc, effect]: Outcome, more: { chance?: number; hp?: number } = {}) => ({
  desc: `${words}${more.chance ? `有${percent(more.chance)}概率` : ''}${desc}`,
  on,
  effects: [effect],
  ...more,
});
const onAttack = (outcome: Outcome, chance?: number) =>
  when(EVENT.ON_NORMAL_SKILL, '普通攻击时', outcome, chance ? { chance: whole(chance) } : {});

type Outcome = [desc: string, effect: Effect];
const damage = (share: number): Outcome => [`追加${percent(share)}攻强的伤害`, hurt(share, 'magic')];
const healing = (share: number): Outcome => [`恢复${percent(share)}攻强的生命`, heal(share)];
const recovery = (share: number): Outcome => [`恢复${percent(share)}最大生命`, recover(share)];
const mana = (amount: number): Outcome => [`获得${value(whole(amount))}点能量`, change('mp', whole(amount))];
const burning = (): Outcome => [`使目标灼烧${value(2)}回合`, give(burn(3, 2))];
const poisoning = (): Outcome => [`使目标中毒${value(2)}回合`, give(poison(3, 2))];
const stunning = (chance: number): Outcome => [`有${percent(chance)}概率使目标眩晕`, stun(chance)];
const weakening = (name: string, icon: string, words: string, attribute: Attribute, by: number): Outcome => [
  `使目标的${words}降低${percent(by)}，持续${value(2)}回合`,
  give({ name, icon, good: false, turns: 2, effects: [shift(attribute, -by)] }),
];
const boost = (name: string, icon: string, words: string, attribute: Attribute, by: number): Outcome => [
  `使自己的${words}提高${percent(by)}，持续${value(2)}回合`,
  give({ name, icon, good: true, turns: 2, effects: [shift(attribute, by)] }),
];

const divine: Entry[] = [
  ['破军', 'broadsword', p => strike('starslash', 130 + 6 * p)],
  ['连环拳', 'punch-blast', p => strike('fists', 70 + 3 * p, 2)],
  ['穿云', 'arrow-flights', p => strike('pierce', 120 + 6 * p, 1, mana(300))],
  ['裂爪', 'claw-slashes', p => strike('claws', 50 + 2 * p, 3)],
  ['回春击', 'flowers', p => strike('bloom', 115 + 5 * p, 1, healing(20 + p))],
  [
    '碎岩',
    'stone-sphere',
    p => strike('quake', 115 + 5 * p, 1, weakening('破甲', 'cracked-shield', '护甲', 'def', 20)),
  ],
  ['焚野', 'fire-wave', p => strike('flames', 110 + 5 * p, 1, burning())],
  ['蛇吻', 'snake-bite', p => strike('venom', 110 + 5 * p, 1, poisoning())],
  ['霜刃', 'frostfire', p => strike('frost', 120 + 5 * p, 1, weakening('迟缓', 'snowflake-1', '敏捷', 'agi', 15))],
  ['怒涛', 'big-wave', p => strike('tide', 72 + 3 * p, 2, mana(300))],
  ['影袭', 'ninja-star', p => strike('shadow', 120 + 5 * p, 1, boost('残影', 'two-shadows', '闪避率', 'avoidRate', 8))],
  ['撼地', 'earth-crack', p => strike('quake', 120 + 5 * p, 1, stunning(12 + p))],
  ['烟花乱舞', 'firework-rocket', p => strike('fireworks', 42 + 2 * p, 4)],
  ['噬魂', 'ghost', p => strike('shadow', 125 + 5 * p, 1, recovery(3 + 0.2 * p))],
  ['战神一击', 'sword-clash', p => strike('starslash', 125 + 5 * p, 1, boost('战意', 'biceps', '攻强', 'atk', 10))],
  ['烈日审判', 'sun', p => strike('sun', 130 + 6 * p, 1, burning())],
  ['星河坠落', 'galaxy', p => strike('galaxy', 54 + 2 * p, 3, stunning(10 + p))],
  ['万象归一', 'yin-yang', p => strike('galaxy', 140 + 6 * p, 1, weakening('衰弱', 'broken-bone', '攻强', 'atk', 12))],
];

const orbs: Entry[] = [
  ['火花法球', 'fireball', p => onAttack(damage(16 + 2 * p))],
  ['清泉法球', 'water-drop', p => onAttack(healing(4 + p))],
  ['灵光法球', 'sparkles', p => onAttack(mana(120 + 20 * p))],
  ['碎甲法球', 'cracked-shield', p => onAttack(weakening('破甲', 'cracked-shield', '护甲', 'def', 12 + 2 * p), 50)],
  ['泥沼法球', 'swamp', p => onAttack(weakening('迟缓', 'snowflake-1', '敏捷', 'agi', 5 + p), 50)],
  ['荆棘法球', 'thorny-vine', p => when(EVENT.HIT_EACH_TIME, '受到攻击时', damage(18 + 2 * p), { chance: 50 })],
  ['烈焰法球', 'flame', p => onAttack(burning(), 18 + 2 * p)],
  ['剧毒法球', 'poison-bottle', p => onAttack(poisoning(), 18 + 2 * p)],
  ['疾风法球', 'whirlwind', p => when(EVENT.SELF_COMBO, '连击时', damage(24 + 3 * p))],
  ['镜影法球', 'mirror-mirror', p => when(EVENT.SELF_AVOID, '闪避后', damage(24 + 3 * p))],
  ['反震法球', 'shield-reflect', p => when(EVENT.SELF_COUNTER, '反击时', damage(24 + 3 * p))],
  ['寒冰法球', 'frozen-orb', p => when(EVENT.ON_NORMAL_SKILL, '普通攻击时', stunning(2 + 0.7 * p))],
  ['爆裂法球', 'bright-explosion', p => when(EVENT.SELF_CRIT, '暴击时', damage(28 + 3 * p))],
  ['血月法球', 'moon', p => when(EVENT.SELF_CRIT, '暴击时', recovery(1.5 + 0.2 * p))],
  ['共鸣法球', 'paw-print', p => when(EVENT.ON_PET_SKILL, '随从出手时', damage(14 + 2 * p))],
  ['雷霆法球', 'lightning-trio', p => when(EVENT.ON_ROUND_START, '每回合开始时', damage(16 + 2 * p))],
  [
    '湮灭法球',
    'vortex',
    p => when(EVENT.TARGET_HP_BELOW_PERCENT, '目标生命低于一半时，攻击', damage(30 + 4 * p), { hp: 50 }),
  ],
  ['奥术法球', 'magic-swirl', p => when(EVENT.USE_SKILL, '使用技能时', damage(30 + 3 * p))],
];

const passives: Entry[] = [
  ['灵巧', 'sprint', p => rises('闪避率提高', 'avoidRate', 2 + 0.5 * p)],
  ['致命', 'bullseye', p => rises('暴击伤害提高', 'critDamAddRate', 6 + 2 * p)],
  ['蛮力', 'biceps', p => rises('攻强提高', 'atk', 2 + 0.5 * p)],
  ['厚甲', 'breastplate', p => rises('护甲提高', 'def', 6 + 2 * p)],
  ['轻身', 'feather', p => rises('敏捷提高', 'agi', 2 + 0.5 * p)],
  ['汲取', 'bleeding-heart', p => rises('吸血率提高', 'vampRate', 2 + 0.5 * p)],
  ['鹰眼', 'eagle-head', p => rises('暴击率提高', 'critRate', 2 + 0.6 * p)],
  ['追击', 'crossed-swords', p => rises('连击率提高', 'comboRate', 2 + 0.6 * p)],
  ['还击', 'sword-break', p => rises('反击率提高', 'counterRate', 2 + 0.6 * p)],
  ['重锤', 'warhammer', p => rises('眩晕率提高', 'stunRate', 1 + 0.4 * p)],
  ['安神', 'meditation', p => when(EVENT.ON_ROUND_START, '每回合开始时', healing(3 + 1.5 * p))],
  ['铁壁', 'shield', p => rises('受到的伤害降低', 'damReRate', 2 + 0.6 * p)],
  ['妙手', 'healing', p => rises('治疗效果提高', 'healAddRate', 6 + 2 * p)],
  ['精研', 'spell-book', p => rises('连击伤害提高', 'comboDamAddRate', 6 + 2 * p)],
  ['绝境', 'heart-beats', p => when(EVENT.HP_BELOW_FIRST, '生命首次低于四成时', recovery(5 + p), { hp: 40 })],
  ['无双', 'crown', p => rises('造成的伤害提高', 'damAddRate', 3 + 0.7 * p)],
  ['生生不息', 'tree-growth', p => when(EVENT.ON_ROUND_START, '每回合开始时', recovery(0.8 + 0.12 * p))],
  ['洞悉', 'all-seeing-eye', p => falls('抗暴击', 'reCritRate', 3 + 0.8 * p)],
];

const orders: Entry[] = [
  ['冲锋令', 'hunting-horn', p => rises('随从的伤害提高', 'partnerAddRate', 6 + 2 * p)],
  ['戒备令', 'watchtower', p => rises('受到的随从伤害降低', 'partnerReRate', 6 + 2 * p)],
  ['补给令', 'knapsack', p => when(EVENT.ON_PET_SKILL, '随从出手时', healing(4 + p))],
  ['先锋令', 'flying-flag', p => when(EVENT.ENTER_BATTLE, '开战时', mana(600 + 150 * p))],
  ['破阵令', 'battle-axe', p => falls('护甲', 'def', 6 + 2 * p)],
  ['绊马令', 'wolf-trap', p => falls('敏捷', 'agi', 2 + 0.5 * p)],
  ['鼓舞令', 'drum', p => when(EVENT.ON_PET_SKILL, '随从出手时', mana(100 + 20 * p))],
  ['坚守令', 'castle', p => rises('抗暴击提高', 'reCritRate', 3 + 0.8 * p)],
  ['锁敌令', 'crosshair', p => rises('抗闪避提高', 'reAvoidRate', 3 + 0.8 * p)],
  ['清醒令', 'ringing-bell', p => rises('抗眩晕提高', 'reStunRate', 3 + 0.8 * p)],
  ['断粮令', 'wheat', p => rises('对手的治疗效果降低', 'healReRate', 6 + 2 * p)],
  ['威慑令', 'lion', p => falls('攻强', 'atk', 2 + 0.5 * p)],
  [
    '协击令',
    'wolf-howl',
    p => when(EVENT.SELF_CRIT, '暴击时', ['令随从再次出手', callPet], { chance: whole(14 + 2 * p) }),
  ],
  ['护驾令', 'templar-shield', p => when(EVENT.HIT_BY_PET, '双方随从攻击时', healing(3 + 0.5 * p))],
  ['封魔令', 'interdiction', p => rises('受到的连击伤害降低', 'comboDamReRate', 6 + 2 * p)],
  ['总攻令', 'war-pick', p => onAttack(['令随从再次出手', callPet], 8 + 1.5 * p)],
  [
    '夺势令',
    'grab',
    p => when(EVENT.ENTER_BATTLE, '开战时', [`夺取对手最高战斗属性的${percent(10 + 2 * p)}`, steal(10 + 2 * p)]),
  ],
  [
    '王者令',
    'queen-crown',
    p => when(EVENT.USE_SKILL, '使用技能时', boost('王威', 'queen-crown', '攻强', 'atk', 4 + p)),
  ],
];

const qualities = qualityCounts.flatMap((count, index) => Array<number>(count).fill(index + 1));

/** The talent books: 18 of each of the four types, from the plain to the legendary. */
export const talents = [divine, orbs, passives, orders].flatMap((entries, type) =>
  entries.map(([name, icon, recipe], place) => ({
    id: 700100 + (type * BOOKS_OF_A_TYPE + place) * 100,
    type: type + 1,
    quality: qualities[place]!,
    name,
    icon,
    recipe,
  })),
);

function describe(made: ReturnType<Entry[2]>): string {
  if (!('look' in made)) return made.desc;
  const times = made.times === 1 ? '' : `${value(made.times ?? 1)}次`;
  const extra = made.extra ? `，并${made.extra[0]}` : '';
  return `能量达到${value(DIVINE_MANA)}时代替普通攻击，造成${times}${percent(made.damage)}攻强的伤害${extra}`;
}

function skillOf({ id, name, icon, quality, recipe }: (typeof talents)[number], tier: number): Rows {
  const at = (level: number) => recipe(2 * (quality - 1) + level);
  const made = at(tier);
  const next = tier < TALENT_TIERS ? describe(at(tier + 1)) : undefined;
  const common = { id: id + tier, name, icon, level: tier, desc: describe(made), next };
  if (!('look' in made)) return passive({ ...made, ...common });
  const { look, times = 1, extra } = made;
  const timeline: [number, Effect][] = [[200, flourish(look)], ...blows(times, 500, 140, hurt(made.damage, 'magic'))];
  if (extra) timeline.push([500 + 140 * times, extra[1]]);
  // It leaves as much mana as a normal attack would; otherwise the hero's own skill would never be reached.
  return active({ ...common, cost: DIVINE_MANA, gain: DIVINE_MANA + 2000, act: 'skill', timeline });
}

export const talentSkills = joined(
  talents.flatMap(book => Array.from({ length: TALENT_TIERS }, (_, index) => skillOf(book, index + 1))),
);
