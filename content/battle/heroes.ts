import { E_SKILL_FUNC } from '../../src/battle/sim/definitions';
import type { ContentRow } from '../content';
import { type Hero, heroes } from './cast';
import type { Kit } from './heroKits/kit';
import { travellers } from './heroKits/travellers';
import { wanderers } from './heroKits/wanderers';
import { active, bullet, type Effect, hurt, joined, passive, percent, type Rows } from './recipes';

const kits = { ...travellers, ...wanderers };

/** The levels that the three stage skills reach: they are raised in turn, one level a stage. */
export function stageLevels(quality: number, stage = 5 * (quality - 1)): [number, number, number] {
  return [0, 1, 2].map(place => Math.ceil((stage - place) / 3)) as [number, number, number];
}

/**
 * The attacks of a hero: the one that counts, the stronger one of a guild's boss, and four that are only shown, the
 * last of which finishes a monster or a combo.
 */
function attacks({ id, name, ranged }: Hero, { impact, shot }: Kit): Rows {
  const strike = (number: number, act: string, percentage: number, more: Partial<Effect> = {}) => {
    const timeline: [number, Effect][] = [[300, hurt(percentage, impact, more)]];
    if (shot) timeline.unshift([150, bullet(shot)]);
    const texts = {
      name: '普通攻击',
      icon: 'crossed-swords',
      desc: `${name}的普通攻击，造成${percent(percentage)}攻强的伤害`,
    };
    return active({ id: id * 100 + number, ...texts, ranged, act, timeline });
  };
  const shown = { FuncType: E_SKILL_FUNC.LOOT_DROP_ADVENTURE };
  return joined([
    strike(1, 'attack', 100),
    strike(9, 'attack', 130),
    strike(11, 'attack', 100, shown),
    strike(12, 'attack2', 100, shown),
    strike(13, 'attack3', 100, shown),
    strike(14, 'finish', 100),
  ]);
}

function skills(hero: Hero): Rows {
  const kit = kits[hero.id]!;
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
