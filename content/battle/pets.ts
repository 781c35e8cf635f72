import { entryOf } from '../write';
import { pets } from './cast';
import {
  active,
  burn,
  change,
  type Effect,
  give,
  heal,
  hurt,
  type Impact,
  joined,
  percent,
  poison,
  type Rows,
  recover,
  stun,
  value,
} from './recipes';

interface Kit {
  name: string;
  icon: string;
  impact: Impact;
  /** What the skill does besides the damage, at a tier from 1 to 5. */
  also?: (tier: number) => { desc: string; effect: Effect };
}

const soothe = (base: number) => (tier: number) => ({
  desc: `为主人恢复${percent(base + tier)}攻强的生命`,
  effect: heal(base + tier),
});
const rouse = (name: string, icon: string, amount: (tier: number) => number) => (tier: number) => ({
  desc: `在${value('2')}回合内提高主人${percent(amount(tier))}攻强`,
  effect: give({ name, icon, good: true, turns: 2, effects: [change('atk', amount(tier))] }),
});
const daze = (base: number) => (tier: number) => ({
  desc: `有${percent(base + tier)}概率使目标眩晕`,
  effect: stun(base + tier),
});
const guard = (name: string, amount: (tier: number) => number) => (tier: number) => ({
  desc: `在${value('2')}回合内提高主人${percent(amount(tier))}护甲`,
  effect: give({ name, icon: 'shield', good: true, turns: 2, effects: [change('def', amount(tier))] }),
});
const weaken = (name: string, icon: string, amount: (tier: number) => number) => (tier: number) => ({
  desc: `在${value('2')}回合内降低目标${percent(amount(tier))}攻强`,
  effect: give({ name, icon, good: false, turns: 2, effects: [change('atk', -amount(tier))] }),
});
const sting = (share: number, turns: number) => () => ({
  desc: `使目标中毒${value(turns)}回合`,
  effect: give(poison(share, turns)),
});

const kits: Record<number, Kit> = {
  2101: { name: '瓜子飞弹', icon: 'acorn', impact: 'arrow' },
  2102: { name: '啄啄', icon: 'chicken', impact: 'arrow' },
  2103: { name: '弹舌', icon: 'frog', impact: 'blunt' },
  2104: { name: '奶酪砸', icon: 'cheese-wedge', impact: 'blunt' },
  2105: { name: '拱一拱', icon: 'pig', impact: 'blunt' },
  2201: { name: '猫抓', icon: 'claw-slashes', impact: 'blade', also: soothe(3) },
  2202: { name: '护主', icon: 'sitting-dog', impact: 'blunt', also: rouse('鼓劲', 'biceps', tier => 2 + tier) },
  2203: { name: '雪球踢', icon: 'rabbit', impact: 'blunt', also: daze(1) },
  2204: { name: '龟壳弹', icon: 'turtle-shell', impact: 'blunt', also: guard('坚壳', tier => 8 + 2 * tier) },
  2205: { name: '瞌睡叶', icon: 'falling-leaf', impact: 'magic', also: weaken('犯困', 'sleepy', tier => 1 + tier) },
  2301: {
    name: '狐火',
    icon: 'fox-tail',
    impact: 'magic',
    also: () => ({ desc: `使目标灼烧${value('2')}回合`, effect: give(burn(1, 2)) }),
  },
  2302: { name: '滑冰撞', icon: 'penguin', impact: 'blunt', also: daze(2) },
  2303: {
    name: '刺球',
    icon: 'hedgehog',
    impact: 'arrow',
    also: sting(1, 2),
  },
  2304: { name: '香蕉皮', icon: 'banana-peel', impact: 'arrow', also: daze(2) },
  2305: { name: '鲜奶泡泡', icon: 'milk-carton', impact: 'magic', also: soothe(4) },
  2306: { name: '小蹄飞踢', icon: 'horse-head', impact: 'blunt', also: rouse('奔腾', 'sprint', tier => 3 + tier) },
  2307: { name: '月下嚎', icon: 'wolf-howl', impact: 'blade', also: weaken('胆怯', 'wolf-howl', tier => 3 + tier) },
  2308: { name: '花粉针', icon: 'bee', impact: 'arrow', also: sting(1, 2) },
  2401: { name: '踏云角', icon: 'stag-head', impact: 'blunt', also: rouse('云步', 'sprint', tier => 3 + tier) },
  2402: { name: '夜瞳凝视', icon: 'owl', impact: 'magic', also: daze(3) },
  2403: { name: '熊抱', icon: 'bear-head', impact: 'blunt', also: soothe(5) },
  2404: { name: '青竹扫', icon: 'bamboo', impact: 'blunt', also: guard('竹甲', tier => 20 + 5 * tier) },
  2405: {
    name: '猛虎扑',
    icon: 'tiger-head',
    impact: 'blade',
    also: weaken('虎威', 'tiger-head', tier => 3 + tier),
  },
  2406: { name: '铁角冲锋', icon: 'rhinoceros-horn', impact: 'blunt', also: daze(3) },
  2407: { name: '夜曲', icon: 'evil-bat', impact: 'magic', also: sting(1, 3) },
  2501: {
    name: '小龙息',
    icon: 'dragon-breath',
    impact: 'magic',
    also: () => ({ desc: `使目标灼烧${value('3')}回合`, effect: give(burn(1, 3)) }),
  },
  2502: { name: '星角', icon: 'unicorn', impact: 'magic', also: rouse('星辉', 'star-swirl', tier => 4 + tier) },
  2503: {
    name: '浴火羽',
    icon: 'feathered-wing',
    impact: 'magic',
    also: tier => ({ desc: `为主人恢复${percent(0.5 + 0.1 * tier)}最大生命`, effect: recover(0.5 + 0.1 * tier) }),
  },
  2504: { name: '王者怒吼', icon: 'lion', impact: 'blade', also: daze(4) },
  2505: {
    name: '冰河践踏',
    icon: 'mammoth',
    impact: 'blunt',
    also: weaken('冻僵', 'snowflake-2', tier => 4 + tier),
  },
  2506: { name: '月华', icon: 'moon', impact: 'magic', also: soothe(7) },
};

/** Tiers begin at the pet levels 1, 30, 60, 90 and 120. */
const TIERS = [1, 2, 3, 4, 5];

/**
 * A pet strikes every round. Its skill grows with its level; the awakened ones of the two highest qualities are
 * stronger by a step each.
 */
function skill(petId: number, id: number, tier: number, awakened: number): Rows {
  const kit = entryOf(kits, petId, '`kits` of content/battle/pets.ts');
  const quality = Math.floor(petId / 100) % 10;
  const damage = 16 + 2 * quality + 3 * tier + 5 * awakened;
  const also = kit.also?.(tier + awakened);
  const text = `造成相当于主人攻强${percent(damage)}的伤害`;
  const timeline: [number, Effect][] = [[300, hurt(damage, kit.impact)]];
  if (also) timeline.push([300, also.effect]);
  return active({
    id,
    name: awakened ? `${kit.name}·${'觉醒,真觉,极意,归一'.split(',')[awakened - 1]}` : kit.name,
    level: tier,
    icon: kit.icon,
    desc: also ? `${text}，并${also.desc}` : text,
    pet: true,
    act: 'attack',
    timeline,
  });
}

export const petSkills = joined(
  pets.flatMap(({ id }) => {
    const plain = TIERS.map(tier => skill(id, id * 100 + tier, tier, 0));
    if (id < 2400) return plain;
    const awakened = [1, 2, 3, 4].flatMap(index =>
      TIERS.map(tier => skill(id, id * 100 + index * 10 + tier, tier, index)),
    );
    return [...plain, ...awakened];
  }),
);
