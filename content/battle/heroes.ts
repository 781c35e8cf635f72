import { E_SKILL_FUNC } from '../../src/battle/sim/definitions';
import type { ContentRow } from '../content';
import { entryOf } from '../write';
import { type Hero, heroes } from './cast';
import type { Kit } from './heroKits/kit';
import { travellers } from './heroKits/travellers';
import { wanderers } from './heroKits/wanderers';
import { active, bullet, type Effect, hurt, joined, passive, percent, type Rows } from './recipes';

const kits: Record<number, Kit> = { ...travellers, ...wanderers };

/** The levels that the three stage skills reach: they are raised in turn, one level a stage. */
export function stageLevels(quality: number, stage = 5 * (quality - 1)): [number, number, number] {
  return [0, 1, 2].map(place => Math.ceil((stage - place) / 3)) as [number, number, number];
}

/**
 * A normal attack may land a second, stronger blow, so that luck decides between equals, and not who strikes first:
 * its chance in percent, and both blows as shares of what the attack does on average.
 */
const SecondBlow = { chance: 20, share: 1.5, first: 0.7 };

/**
 * The attacks of a hero: the one that counts, the stronger one of a guild's boss, and four that are only shown, the
 * last of which finishes a monster or a combo.
 */
function attacks({ id, name, ranged }: Hero, { impact, shot }: Kit): Rows {
  const strike = (number: number, act: string, desc: string, ...blows: [number, Effect][]) => {
    const timeline = shot ? [[150, bullet(shot)] as [number, Effect], ...blows] : blows;
    return active({ id: id * 100 + number, name: '普通攻击', icon: 'crossed-swords', desc, ranged, act, timeline });
  };
  const attack = (number: number, percentage: number) => {
    const first = percentage * SecondBlow.first;
    const second = percentage * SecondBlow.share;
    const luck = `有${percent(SecondBlow.chance)}概率追加${percent(second)}攻强的伤害`;
    return strike(
      number,
      'attack',
      `${name}的普通攻击，造成${percent(first)}攻强的伤害，${luck}`,
      [300, hurt(first, impact)],
      [450, hurt(second, impact, { Probability: SecondBlow.chance })],
    );
  };
  const show = (number: number, act: string, more: Partial<Effect> = {}) =>
    strike(number, act, `${name}的普通攻击`, [300, hurt(100, impact, more)]);
  const onField = { FuncType: E_SKILL_FUNC.LOOT_DROP_ADVENTURE };
  return joined([
    attack(1, 100),
    attack(9, 130),
    show(11, 'attack', onField),
    show(12, 'attack2', onField),
    show(13, 'attack3', onField),
    show(14, 'finish'),
  ]);
}

function skills(hero: Hero): Rows {
  const kit = entryOf(kits, hero.id, 'content/battle/heroKits');
  const { own } = kit;
  const group = 23000 + (hero.id % 100) * 10;
  const parts = [
    attacks(hero, kit),
    active({ id: hero.id * 100 + 2, ...own, ranged: hero.ranged, act: 'skill' }),
    ...stageLevels(hero.quality).flatMap((top, place) =>
      Array.from({ length: top }, (_, index) => {
        const level = index + 1;
        return passive({ id: (group + place + 1) * 100 + level, level, ...kit.stages[place]!(level) });
      }),
    ),
  ];
  return joined(parts);
}

export const heroSkills = joined(heroes.map(skills));

export const heroNpcs: ContentRow<'NpcCfg'>[] = heroes.map(({ id, name, figure }) => ({
  Id: id,
  name,
  Head: `head_${id}`,
  spinePath: figure,
  UIScale: 1,
  FightScale: 1.15,
  TrainScale: 1,
  width: 220,
  moveSpd: 600,
  Attack: `${id}:1`,
  MappingAttack: `${id}:9`,
  AttackCombo: [11, 12, 13, 14].map(number => id * 100 + number).join(':'),
  Skill: `${id}:2`,
}));
