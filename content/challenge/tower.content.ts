import { type BASE_ATTR, EItemId, EJumpType, EUnlockId } from '../../src/core/Enums';
import { bosses, monsters, pets } from '../battle/cast';
import { enemyPack, withTags } from '../battle/strength';
import type { Content, ContentRow } from '../content';
import { give, neat, range } from '../write';

const { petexp, petrune, heroDrawTicket, mountManual } = EItemId;

type Attribute = keyof typeof BASE_ATTR;

const floors = range(1, 210);
/** The floors from which the third to the tenth buff slot is open. */
const slotFloors = [31, 51, 101, 151, 201, 204, 207, 210];

const isBox = (floor: number) => floor % 10 === 5;
const isGuarded = (floor: number) => floor % 10 === 0;
/** Up to this floor the tower keeps pace with the adventure. Beyond, players grow more slowly, and so do its guards. */
const LAST_STEEP = 160;
/** The step of the adventure whose strength a floor asks for. The tower opens at about step 17. */
const stepOf = (floor: number) => 4 + 0.6 * Math.min(floor, LAST_STEEP) + 0.25 * Math.max(0, floor - LAST_STEEP);

const tagsOf = (floor: number) => (isGuarded(floor) ? [floor / 10, floor / 10 + 3] : [floor]).map(n => (n % 6) + 1);

function monsterPack(floor: number): ContentRow<'AttributePackCfg'> {
  const build = isGuarded(floor) ? { maxHp: 1.4, atk: 0.7 } : { maxHp: 1.4, atk: 0.72 };
  return withTags(enemyPack(210000 + floor, stepOf(floor), { ...build, rate: 0.4 }), tagsOf(floor));
}

/**
 * The attribute by which a buff is named and preferred, and the value of its lowest quality in thousandths. Battles
 * raise the four basic attributes only through their multipliers, so those packs have both columns.
 */
const kinds: [attribute: Attribute, value: number, multiplier?: Attribute][] = [
  ['atk', 20, 'multAtk'],
  ['baseMaxHp', 20, 'multMaxHp'],
  ['baseDef', 40, 'multDef'],
  ['baseAgi', 30, 'multAgi'],
  ['stunRate', 10],
  ['critRate', 20],
  ['comboRate', 20],
  ['avoidRate', 15],
  ['counterRate', 20],
  ['vampRate', 10],
  ['reStunRate', 30],
  ['reCritRate', 30],
  ['reComboRate', 30],
  ['reAvoidRate', 30],
  ['reCounterRate', 30],
  ['reVampRate', 30],
  ['damAddRate', 15],
  ['damReRate', 15],
  ['critDamAddRate', 40],
  ['critDamReRate', 40],
  ['healAddRate', 40],
  ['healReRate', 40],
  ['partnerAddRate', 40],
  ['partnerReRate', 40],
];
const buffs = kinds.flatMap((kind, i) => range(1, 5).map(quality => ({ kind, type: i + 1, quality })));
const buffPack = (type: number, quality: number) => 250000 + type * 10 + quality;

/** Qualities with their weights: better ones come with height, and sooner for the later offers. */
function qualityWeights(floor: number, offer: number): string {
  const usual = 1 + floor / 70 + offer * 0.3;
  return give(...range(1, 5).map(quality => [quality, Math.ceil(100 / 3 ** Math.abs(quality - usual))] as const));
}

function floorRow(floor: number): ContentRow<'TowerCfg'> {
  const box = isBox(floor);
  const guarded = isGuarded(floor);
  const enemy = guarded ? bosses[(floor / 10 - 1) % bosses.length]! : monsters[(floor * 7) % monsters.length]!;
  return {
    Id: floor,
    BuffUnlock: 2 + slotFloors.filter(first => floor >= first).length,
    ...(!box && {
      EnemyID: enemy.id,
      label: tagsOf(floor).join(':'),
      AttributePackID: 210000 + floor,
    }),
    Pet: guarded ? `${pets[floor / 10 + 2]!.id}:${Math.round(stepOf(floor) / 2)}` : '',
    card: guarded && floor > 20 ? `${10000 * Math.ceil(floor / 60) + 1}:1;` : '',
    FirstReward: give({
      spar: box || guarded ? 50 : 20,
      exp: neat(10 + floor ** 2 / 20),
      ...(box && { heroDrawTicket: 1 }),
    }),
    LevelReward: give({
      petexp: 130 + 6 * floor,
      ...(box && { mountManual: 7 + Math.floor(floor / 16) }),
      ...(guarded && { petrune: 13 + Math.floor(floor / 4) }),
    }),
    ...(guarded && {
      BuffLevel: 1,
      // What matters in every fight comes twice as often. Life is not offered: battles begin without what a buff adds to it.
      BuffRandom: give(
        ...kinds.flatMap(([name], i) => (name === 'baseMaxHp' ? [] : [[i + 1, i < 10 ? 20 : 10] as const])),
      ),
      QualityRandom1: qualityWeights(floor, 0),
      QualityRandom2: qualityWeights(floor, 1),
      QualityRandom3: qualityWeights(floor, 2),
    }),
  };
}

const TOWER_SOURCE = 1301;

export default {
  ItemJump: [
    { Id: TOWER_SOURCE, Describe: '试炼塔', JumpType: EJumpType.guide, Guide: 13, FunUnlock: EUnlockId.tower },
  ],
  itemSources: [petexp, petrune, heroDrawTicket, mountManual].map(item => [item, TOWER_SOURCE] as const),
  TowerCfg: floors.map(floorRow),
  TowerBuffCfg: buffs.map(({ type, quality }) => ({
    Id: type * 10 + quality,
    BuffType: type,
    BuffQuality: quality,
    BuffLevelMax: 10,
    BuffAttributePack: buffPack(type, quality),
  })),
  AttributePackCfg: [
    ...floors.filter(floor => !isBox(floor)).map(monsterPack),
    ...buffs.map(({ kind: [attribute, lowest, multiplier], type, quality }) => {
      const value = Math.round((lowest * (quality + 1)) / 2);
      return { Id: buffPack(type, quality), [attribute]: value, ...(multiplier && { [multiplier]: value }) };
    }),
  ],
} satisfies Content;
