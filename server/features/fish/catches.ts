import { BASE_ATTR, EGlobalId } from '../../../src/core/Enums';
import { attackRates, resistRates } from '../../../src/equip/power';
import { E_FISH_TYPE } from '../../../src/fish/fishRules';
import { drawBy, pick, type Random, randomInt } from '../../game/chance';
import type { Role } from '../../game/Role';
import { refuse } from '../../game/requests';
import { numberGroups, type Tables } from '../../game/Tables';
import { amounts } from '../items';
import { type Fish, fishingOf, kindOf } from './state';

/** In place of a fish type, baits and weathers name mutated fish by this number. */
const MUTATED = 5;
const MUTATION_CHANCE = 0.05;
const MUTATION_BONUS = 1.25;

/** The main attribute of small, medium and large fish. Aquatic creatures have any of the four. */
const mainAttributes = ['baseMaxHp', 'baseDef', 'baseAtk', 'baseAgi'] as const;
/** A fish has a share of what a role level gives; for a fish of level 1, that is the level at which fishing opens. */
const FIRST_ROLE_LEVEL = 40;
/** The role levels that a daily angler gains for each level of the pond; after the adventure they are fewer. */
const ROLE_LEVELS = 7;
const LATE_ROLE_LEVELS = 1.9;
const LATE = 18;
/** Small fish bite most, and would bring far more life than attack: theirs counts less, and that of large ones more. */
const SHARE = { baseMaxHp: 0.23, baseDef: 0.3, baseAtk: 0.38, baseAgi: 0.3 };
const QUALITY_GROWTH = 1.12;

const { damAddRate, damReRate, critDamAddRate, critDamReRate, healAddRate, partnerAddRate } = BASE_ATTR;
/** What each of the four secondary attributes is drawn from. */
const secondaryPools = [
  attackRates,
  resistRates,
  [critDamAddRate, healAddRate, partnerAddRate],
  [damAddRate, damReRate, critDamReRate],
];

const FIRST_SKILL = 81001;
const SKILLS = 10;
/** For each quality above the first. Mutated fish always have a skill. */
const SKILL_CHANCE = 0.08;

/** A fish of a kind and level, with its size, attributes and skill drawn. */
function rollFish(tables: Tables, random: Random, role: Role, cfgId: number, level: number, mutation = 0): Fish {
  const { Type, Quality, Size } = kindOf(tables, { cfgId });
  const id = ++fishingOf(role).lastId;
  const plain = { id, cfgId, level, fishSize: 0, variation: false, attrList: [], exAttrList: [], skillList: [] };
  if (Type === E_FISH_TYPE.type_5) return plain;

  const variation = random() < mutation;
  const [least = 1, most = least] = numberGroups(Size)[0] ?? [];
  const grown = random();
  const main = Type === E_FISH_TYPE.type_4 ? pick(random, mainAttributes)! : mainAttributes[Type - 1]!;
  const roleLevels = ROLE_LEVELS * Math.min(level - 1, LATE) + LATE_ROLE_LEVELS * Math.max(0, level - 1 - LATE);
  const roleLevel = tables.row('RoleLvCfg', FIRST_ROLE_LEVEL + Math.round(roleLevels));
  const strength =
    SHARE[main] * QUALITY_GROWTH ** (Quality - 1) * (0.9 + 0.2 * grown) * (variation ? MUTATION_BONUS : 1);
  const lines = numberGroups(tables.global(EGlobalId.fishAttributeLevels)).filter(([from = 0]) => level >= from).length;
  const skilled = variation || random() < SKILL_CHANCE * (Quality - 1);
  return {
    ...plain,
    variation,
    fishSize: Number((least + (most - least) * grown).toFixed(2)),
    attrList: [{ key: BASE_ATTR[main], value: Math.ceil((roleLevel?.[main] ?? 0) * strength) }],
    exAttrList: secondaryPools
      .slice(0, lines)
      .map(pool => ({ key: pick(random, pool)!, value: randomInt(random, 1 + Quality, 3 + 2 * Quality) })),
    skillList: skilled ? [FIRST_SKILL + randomInt(random, 0, SKILLS - 1)] : [],
  };
}

/** Four types of fish share the bites evenly. To bite more often by `more`, one of them counts this many times. */
const weightFor = (more: number) => (3 * (1 + more)) / (3 - more);

/** What bites: the rod decides the quality, bait and weather favour a type, and the pond decides the level. */
export function drawCatch(tables: Tables, random: Random, role: Role, baitId: number): Fish {
  const { rodLevel, pondLevel, weather, planted } = fishingOf(role);
  const [fixed] = planted.splice(0, 1);
  if (fixed) return rollFish(tables, random, role, ...fixed);

  const lures = [
    ...amounts(tables.find('FishBaitCfg', { ItemId: baitId })?.FishingAttr ?? ''),
    ...amounts(tables.row('FishWeatherCfg', weather)?.Effect ?? ''),
  ];
  const more = (type: number) => lures.reduce((sum, { key, value }) => sum + (key === type ? value / 100 : 0), 0);
  const draw = (cell: string | undefined, weightOf: (entry: readonly number[]) => number) =>
    drawBy(random, numberGroups(cell ?? ''), weightOf) ?? refuse();

  const [, , group = 0] = draw(tables.levelRow('FishRodCfg', rodLevel).Drop, ([, weight = 0]) => weight);
  const [, cfgId = 0] = draw(
    tables.row('DropCfg', group)?.Drop1,
    ([weight = 0, id = 0]) => weight * weightFor(more(kindOf(tables, { cfgId: id }).Type)),
  );
  const [, level = 1] = draw(tables.levelRow('FishPondLvCfg', pondLevel).FishLv, ([weight = 0]) => weight);
  return rollFish(tables, random, role, cfgId, level, MUTATION_CHANCE * (1 + more(MUTATED)));
}

/** Notes a catch in the collection. */
export function collect(tables: Tables, role: Role, fish: Fish): void {
  const { Breed, Quality } = kindOf(tables, fish);
  const { collection } = fishingOf(role);
  const { fishSize = 0, quality = 0 } = collection[Breed] ?? {};
  collection[Breed] = { fishSize: Math.max(fishSize, fish.fishSize), quality: Math.max(quality, Quality) };
}
