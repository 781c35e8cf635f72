import type { ContentRow } from '../content';
import { bosses, type Fighter, leaders, monsters, partners, pets, worldBoss } from './cast';
import {
  active,
  bullet,
  burn,
  change,
  type Effect,
  flourish,
  give,
  heal,
  hurt,
  type Impact,
  blows as inARow,
  joined,
  percent,
  poison,
  type Rows,
  recover,
  shake,
  steal,
  stun,
  value,
} from './recipes';

interface Kit {
  impact: Impact;
  /** What it spits or throws; without it the monster runs to its target. */
  shot?: string;
  name: string;
  icon: string;
  /** What its skill does besides the damage. */
  desc?: string;
  damage: number;
  /** Number of blows that share the damage. */
  blows?: number;
  also?: Effect[];
}

const bite = { name: '撕咬', icon: 'fangs', impact: 'blade' } as const;
const weaken = (attr: 'atk' | 'def', amount: number, name: string, icon: string) =>
  give({ name, icon, good: false, turns: 2, effects: [change(attr, -amount)] });

/** The skill of every monster and boss, by its place in the cast. */
const monsterKits: Kit[] = [
  {
    impact: 'magic',
    shot: 'spore',
    name: '孢子喷吐',
    icon: 'mushroom-cloud',
    damage: 150,
    desc: `使目标中毒${value('2')}回合`,
    also: [give(poison(2, 2))],
  },
  { impact: 'arrow', name: '蜂拥', icon: 'beehive', damage: 165, blows: 3 },
  {
    impact: 'blunt',
    name: '莽撞冲锋',
    icon: 'boar-tusks',
    damage: 170,
    desc: `${value('20%')}概率使目标眩晕`,
    also: [stun(20)],
  },
  { ...bite, name: '吸血', damage: 140, desc: `恢复${percent(60)}攻强的生命`, also: [heal(60)] },
  { ...bite, name: '死亡翻滚', icon: 'claw-slashes', damage: 190, blows: 2 },
  {
    ...bite,
    name: '毒牙',
    icon: 'snake-bite',
    damage: 140,
    desc: `使目标中毒${value('3')}回合`,
    also: [give(poison(2, 3))],
  },
  {
    impact: 'blunt',
    name: '大钳',
    icon: 'crab-claw',
    damage: 160,
    desc: `${value('2')}回合内降低目标${percent(15)}护甲`,
    also: [weaken('def', 15, '破甲', 'cracked-shield')],
  },
  { impact: 'blunt', name: '八连拍', icon: 'tentacle-strike', damage: 200, blows: 4 },
  { impact: 'arrow', shot: 'thorn', name: '飞刺', icon: 'cactus', damage: 180 },
  {
    impact: 'arrow',
    name: '蝎尾针',
    icon: 'scorpion-tail',
    damage: 150,
    desc: `使目标中毒${value('3')}回合`,
    also: [give(poison(2, 3))],
  },
  {
    ...bite,
    name: '狼嚎扑击',
    icon: 'wolf-howl',
    damage: 180,
    desc: `${value('2')}回合内攻强提高${percent(15)}`,
    also: [give({ name: '狼嚎', icon: 'wolf-howl', good: true, turns: 2, effects: [change('atk', 15)] })],
  },
  {
    impact: 'blunt',
    shot: 'snowball',
    name: '大雪球',
    icon: 'snowman',
    damage: 160,
    desc: `${value('25%')}概率使目标眩晕`,
    also: [stun(25)],
  },
  {
    impact: 'blunt',
    name: '熔岩重拳',
    icon: 'gorilla',
    damage: 185,
    desc: `使目标灼烧${value('2')}回合`,
    also: [give(burn(2, 2))],
  },
  { impact: 'blunt', name: '狼牙棒', icon: 'spiked-bat', damage: 200 },
  {
    impact: 'magic',
    shot: 'spark',
    name: '鬼火',
    icon: 'lantern-flame',
    damage: 160,
    desc: `使目标灼烧${value('3')}回合`,
    also: [give(burn(2, 3))],
  },
  {
    impact: 'magic',
    name: '阴风',
    icon: 'ghost',
    damage: 150,
    desc: `${value('2')}回合内降低目标${percent(12)}攻强`,
    also: [weaken('atk', 12, '胆怯', 'screaming')],
  },
  { impact: 'magic', shot: 'laser', name: '扫描光束', icon: 'laser-blast', damage: 200 },
  {
    impact: 'magic',
    shot: 'web',
    name: '缚丝',
    icon: 'spider-web',
    damage: 150,
    desc: `${value('30%')}概率使目标眩晕`,
    also: [stun(30)],
  },
  {
    impact: 'magic',
    shot: 'star',
    name: '星尘射线',
    icon: 'ringed-planet',
    damage: 170,
    desc: `夺取目标最高战斗属性的${value('15%')}`,
    also: [steal(15)],
  },
  { impact: 'magic', shot: 'laser', name: '像素风暴', icon: 'alien-stare', damage: 210, blows: 5 },
];

const bossKits: Kit[] = [
  {
    impact: 'magic',
    name: '菇王孢雾',
    icon: 'super-mushroom',
    damage: 170,
    desc: `使目标中毒${value('3')}回合`,
    also: [give(poison(3, 3))],
  },
  {
    impact: 'blunt',
    name: '獠牙冲阵',
    icon: 'tusks-flag',
    damage: 190,
    desc: `${value('30%')}概率使目标眩晕`,
    also: [stun(30)],
  },
  { ...bite, name: '吞沼', icon: 'croc-jaws', damage: 200, desc: `恢复${percent(4)}最大生命`, also: [recover(4)] },
  { impact: 'blunt', name: '深湾怒涛', icon: 'giant-squid', damage: 220, blows: 4 },
  {
    impact: 'arrow',
    name: '女王之针',
    icon: 'queen-crown',
    damage: 190,
    desc: `使目标中毒${value('3')}回合`,
    also: [give(poison(3, 3))],
  },
  {
    impact: 'blunt',
    name: '雪原咆哮',
    icon: 'bear-face',
    damage: 200,
    desc: `${value('2')}回合内降低目标${percent(15)}攻强`,
    also: [weaken('atk', 15, '胆怯', 'screaming')],
  },
  {
    ...bite,
    name: '熔岩巨口',
    icon: 'dinosaur-rex',
    damage: 210,
    desc: `使目标灼烧${value('3')}回合`,
    also: [give(burn(3, 3))],
  },
  {
    impact: 'magic',
    shot: 'card',
    name: '最后一张牌',
    icon: 'card-joker',
    damage: 200,
    desc: `夺取目标最高战斗属性的${value('25%')}`,
    also: [steal(25)],
  },
  {
    impact: 'magic',
    shot: 'laser',
    name: '天工炮',
    icon: 'robot-golem',
    damage: 230,
    desc: `${value('30%')}概率使目标眩晕`,
    also: [stun(30)],
  },
  {
    impact: 'magic',
    name: '噬星龙息',
    icon: 'dragon-breath',
    damage: 240,
    blows: 3,
    desc: `使目标灼烧${value('3')}回合`,
    also: [give(burn(3, 3))],
  },
];

const worldBossKit: Kit = {
  impact: 'magic',
  name: '古龙吐息',
  icon: 'dragon-head',
  damage: 220,
  blows: 2,
};

const byAilment: Record<string, string> = { 中毒: 'venom', 灼烧: 'flames' };
const byImpact: Record<Impact, string> = { blade: 'claws', blunt: 'quake', arrow: 'pierce', magic: 'galaxy' };

/** A skill looks like what it leaves on its target, or else like its kind of blow. */
const effectOf = ({ also, impact }: Kit): string => byAilment[also?.[0]?.buff?.name ?? ''] ?? byImpact[impact];

/** A normal attack and one skill. */
function skills({ id, name }: Fighter, kit: Kit, heavy: boolean): Rows {
  const { impact, shot, blows = 1 } = kit;
  const ranged = shot !== undefined;
  const each = Math.round(kit.damage / blows);
  const also = (kit.also ?? []).map((effect): [number, Effect] => [500 + (blows - 1) * 120, effect]);
  const damage =
    blows > 1 ? `连续攻击${value(blows)}次，每次造成${percent(each)}攻强的伤害` : `造成${percent(each)}攻强的伤害`;
  const flight = (ms: number): [number, Effect][] => (shot ? [[ms, bullet(shot)]] : []);
  return joined([
    active({
      id: id * 100 + 1,
      name: '普通攻击',
      icon: 'crossed-swords',
      desc: `${name}的普通攻击，造成${percent(100)}攻强的伤害`,
      ranged,
      act: 'attack',
      timeline: [...flight(150), [300, hurt(100, impact)]],
    }),
    active({
      id: id * 100 + 2,
      name: kit.name,
      icon: kit.icon,
      cost: heavy ? 6000 : 7000,
      desc: kit.desc ? `${damage}，并${kit.desc}` : damage,
      ranged,
      act: 'skill',
      timeline: [
        ...flight(350),
        [500, flourish(effectOf(kit))],
        ...inARow(blows, 500, 120, hurt(each, impact)),
        ...(heavy ? [[500, shake] as [number, Effect]] : []),
        ...also,
      ],
    }),
  ]);
}

export const monsterSkills = joined([
  ...monsters.map((monster, index) => skills(monster, monsterKits[index]!, false)),
  ...bosses.map((boss, index) => skills(boss, bossKits[index]!, true)),
  skills(worldBoss, worldBossKit, true),
]);

/** @param size of the figure on the idle field and, unless `fightSize` differs, in battles; a boss towers over the hero */
function npc(
  { id, name, figure, uiScale = 1 }: Fighter,
  size: number,
  width: number,
  fightSize = size,
): ContentRow<'NpcCfg'> {
  return {
    Id: id,
    name,
    Head: `head_${id}`,
    spinePath: figure,
    UIScale: uiScale,
    FightScale: fightSize,
    TrainScale: size,
    width,
    moveSpd: 500,
  };
}

const fighting = (row: ContentRow<'NpcCfg'>): ContentRow<'NpcCfg'> => ({
  ...row,
  Attack: `${row.Id}:1`,
  Skill: `${row.Id}:2`,
});

export const monsterNpcs: ContentRow<'NpcCfg'>[] = [
  ...monsters.map(monster => fighting(npc(monster, 1, 220, 1.15))),
  ...leaders.map(({ kind, ...leader }) => ({ ...fighting(npc({ ...leader, id: kind }, 1.5, 250)), Id: leader.id })),
  ...bosses.map(boss => fighting(npc(boss, 1.5, 280))),
  fighting(npc(worldBoss, 1.8, 330)),
  ...pets.map(pet => npc(pet, 0.7, 130, 0.6)),
  ...partners.map(partner => npc(partner, 1, 110)),
];
