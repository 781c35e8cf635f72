import { BASE_ATTR, EItemId, EJumpType, EUnlockId } from '../../src/core/Enums';
import { attackRates, resistRates } from '../../src/equip/power';
import type { Content, ContentRow } from '../content';
import { give, neat, range } from '../write';
import { EQUIPMENT_SHARE, QUALITY_GROWTH, start } from './curve';

const { spar, ticket, runeCard, petexp } = EItemId;

type Equip = ContentRow<'EquipCfg'>;

/**
 * The twelve slots: their names, and the base attribute that the slot favours. Every piece gives all four base
 * attributes; a favoured one counts double.
 */
const slots: [name: string, favours: 'maxHp' | 'atk' | 'def' | 'agi'][] = [
  ['剑', 'atk'],
  ['盾', 'def'],
  ['衣', 'maxHp'],
  ['帽', 'maxHp'],
  ['护肩', 'def'],
  ['披风', 'agi'],
  ['手套', 'atk'],
  ['腰带', 'maxHp'],
  ['护腿', 'def'],
  ['靴', 'agi'],
  ['项链', 'atk'],
  ['戒指', 'agi'],
];

/** What a quality is made of, by its family: 1 to 8 have one step each, the later ones two to five. */
const noble = ['赤晶', '星金', '苍穹', '月华', '霞光', '龙魂', '星河'];
const hard = ['粗木', '兽骨', '青铜', '精钢', '秘银', ...noble];
const soft = ['粗布', '皮革', '绒布', '锁环', '银丝', ...noble];
const materialsOf = (slot: string) => (/[剑盾链指]/.test(slot) ? hard : soft);
const families = [1, 2, 3, 4, 5, 6, 7, 8, 9, 9, 10, 10, 10, 11, 11, 11, 11, 12, 12, 12, 12, 12];
const QUALITIES = families.length;

/** Ordinary equipment: 100000 + quality × 100 + slot. */
export const equipId = (quality: number, slot: number): number => 100000 + quality * 100 + slot;

const baseIds = {
  maxHp: BASE_ATTR.baseMaxHp,
  atk: BASE_ATTR.baseAtk,
  def: BASE_ATTR.baseDef,
  agi: BASE_ATTR.baseAgi,
} as const;

/** Twelve slots, of which three favour each attribute, share an attribute as fifteen. */
function baseValues(slot: number, quality: number): string {
  const better = QUALITY_GROWTH ** (quality - 3);
  return (['maxHp', 'atk', 'def', 'agi'] as const)
    .map(attribute => {
      const weight = slots[slot - 1]![1] === attribute ? 2 : 1;
      const value = (start[attribute] * EQUIPMENT_SHARE * weight * better) / 15;
      const shown = (factor: number) => Number((value * factor).toFixed(value < 10 ? 2 : 0));
      return `${baseIds[attribute]}:${shown(0.95)}:${shown(1.05)}`;
    })
    .join(';');
}

/** Dodging is worth most in battle, so pieces give less of it; and resistances are half as much as chances. */
const DODGE = 0.7;
const RESISTANCE = 0.5;

/** Special attributes, per mille, with the least and the most that each can roll. */
function specialValues(attributes: readonly number[], quality: number): string {
  return attributes
    .map(attribute => {
      const weight = resistRates.includes(attribute) ? RESISTANCE : attribute === BASE_ATTR.avoidRate ? DODGE : 1;
      return [attribute, ...[4 + 3 * quality, 8 + 5 * quality].map(value => Math.round(weight * value))].join(':');
    })
    .join(';');
}

/** Any chance from the second quality on, and any resistance from the fourth. */
const ordinarySpecials = (quality: number): number[] => [
  ...(quality < 2 ? [] : attackRates),
  ...(quality < 4 ? [] : resistRates),
];

/**
 * Ordinary equipment, written for level 1. A piece that drops at a higher level has its base attributes multiplied by
 * how much the same attribute of `RoleLvCfg` has grown from `EquipLv` to that level; its special attributes stay.
 * Both lists give each attribute with the least and the most that it can roll. Of the special ones, each piece has one
 * chance and one resistance.
 */
const ordinary: Equip[] = range(1, QUALITIES).flatMap(quality =>
  slots.map(([name], index) => {
    const family = families[quality - 1]!;
    const look = String(family).padStart(2, '0');
    return {
      Id: equipId(quality, index + 1),
      Name: `${materialsOf(name)[family - 1]}${name}`,
      Quality: quality,
      EquipType: index + 1,
      Icon: `Equip/ic_equip${look}_${String(index + 1).padStart(2, '0')}`,
      EquipLv: 1,
      IsBaseAttrDynamic: '1',
      BaseAttrValue: baseValues(index + 1, quality),
      AddAttrValue: specialValues(ordinarySpecials(quality), quality),
    };
  }),
);

/** The suits: eight pieces each, given by the summoned bosses. Their effects are the skills 60000 + suit × 10 + pieces. */
const suits: { name: string; quality: number; effects: [attribute: BASE_ATTR, value: number][] }[] = [
  {
    name: '旅者',
    quality: 5,
    effects: [
      [BASE_ATTR.multDef, 50],
      [BASE_ATTR.multMaxHp, 80],
      [BASE_ATTR.comboDamAddRate, 100],
    ],
  },
  {
    name: '星辉',
    quality: 8,
    effects: [
      [BASE_ATTR.multAtk, 80],
      [BASE_ATTR.multAgi, 60],
      [BASE_ATTR.critDamAddRate, 150],
    ],
  },
  {
    name: '龙鳞',
    quality: 11,
    effects: [
      [BASE_ATTR.multDef, 120],
      [BASE_ATTR.multMaxHp, 150],
      [BASE_ATTR.damReRate, 80],
    ],
  },
];

/** A suit's pieces: 200000 + suit × 100 + slot, for the slots 1 to 8. */
export const suitPiece = (suit: number, slot: number): number => 200000 + suit * 100 + slot;

const suitPieces: Equip[] = suits.flatMap(({ name, quality }, suit) =>
  range(1, 8).map(slot => ({
    Id: suitPiece(suit + 1, slot),
    Name: `${name}之${slots[slot - 1]![0]}`,
    Quality: quality,
    EquipType: slot,
    Icon: `Equip/ic_suit${String(suit + 1).padStart(2, '0')}_${String(slot).padStart(2, '0')}`,
    IsSpecial: 1,
    EquipLv: 1,
    IsBaseAttrDynamic: '1',
    BaseAttrValue: baseValues(slot, quality + 1),
    AddAttrValue: specialValues([attackRates[slot % 6]!, resistRates[slot % 6]!], quality + 1),
    SuitId: suit + 1,
  })),
);

export const EquipCfg: Equip[] = [...ordinary, ...suitPieces];

export const SuitCfg: ContentRow<'SuitCfg'>[] = suits.flatMap(({ name, effects }, suit) =>
  [3, 5, 8].map((pieces, index) => ({
    Id: (suit + 1) * 10 + pieces,
    SUitID: suit + 1,
    SuitNum: pieces,
    SuitName: `${name}套装`,
    SuitAtt: effects[index]!.join(':'),
    TypeAtt: slots
      .slice(0, 8)
      .map(([, favours]) => give([baseIds[favours], 20 * (suit + 1)]))
      .join(';'),
    SuitSkill: `${60000 + (suit + 1) * 10 + pieces}`,
    TypeIcon: range(1, 8)
      .map(slot => suitPiece(suit + 1, slot))
      .join(';'),
    SuitIcon: `suit_${suit + 1}`,
  })),
);

const ANVIL_LEVELS = 36;
/** How many pieces a stroke may bring at once, by the anvil level from which it may. */
export const strokes: Record<number, number> = { 8: 2, 12: 3, 16: 4, 20: 5, 24: 6 };
/** Items that join the drops from a level on. */
const extras: Record<number, number> = { 3: ticket, 5: EItemId.partnerToken, 7: petexp, 9: runeCard, 20: spar };
const FIRST_WAY = 17001;
/** The ways to get those items name the anvil's level. */
export const extraSources: Content = {
  ItemJump: Object.keys(extras).map((level, index) => ({
    Id: FIRST_WAY + index,
    Describe: `切磋掉落（铁砧${level}级起）`,
    JumpType: EJumpType.page,
    Path: 'UI_Anvil',
    FunUnlock: EUnlockId.anvil,
  })),
  itemSources: Object.values(extras).flatMap((item, index) =>
    [item, ...(item === EItemId.partnerToken ? range(110, 117) : [])].map(id => [id, FIRST_WAY + index] as const),
  ),
};
/** A new look of the anvil. */
const models: Record<number, number> = { 1: 1, 10: 2, 20: 3, 30: 4 };
const firstTimes = [300, 900, 1800, 2700, 7200, 21600, 43200, 57600, 86400, 108000];

/** All pieces of one quality, each as likely as the others. */
const dropPack = (quality: number): number => 1000 + quality;

/** The plainest quality drops below this anvil level. */
const PLAIN_UNTIL = 9;
/** How far the chances reach to either side of the likeliest quality, as a standard deviation. */
const SPREAD = 1.3;

/**
 * The qualities that an anvil level brings: up to eight in a row around the likeliest, which every level moves up.
 * Weights add up to 10000.
 */
function qualityOdds(level: number): string {
  if (level === 1) return [7000, 2000, 900, 100].map((weight, i) => `${i + 1}:${weight}:${dropPack(i + 1)}`).join(';');
  const risen = Math.floor(((level - PLAIN_UNTIL) * (QUALITIES - 9)) / (ANVIL_LEVELS - PLAIN_UNTIL));
  const lowest = level < PLAIN_UNTIL ? 1 : 2 + risen;
  const likeliest = 1.5 + (16 * (level - 1)) / (ANVIL_LEVELS - 1);
  const qualities = range(lowest, Math.min(lowest + 7, level + 3));
  const shares = qualities.map(quality => Math.exp(-(((quality - likeliest) / SPREAD) ** 2) / 2));
  const total = shares.reduce((sum, share) => sum + share, 0);
  const weights = shares.map(share => Math.max(5, 5 * Math.round((share * 2000) / total)));
  weights[shares.indexOf(Math.max(...shares))]! += 10000 - weights.reduce((sum, weight) => sum + weight, 0);
  return qualities.map((quality, i) => `${quality}:${weights[i]}:${dropPack(quality)}`).join(';');
}

/** The anvil. Its level decides the quality of what drops. */
export const ChestLvCfg: ContentRow<'ChestLvCfg'>[] = range(1, ANVIL_LEVELS).map(level => {
  const top = level === ANVIL_LEVELS;
  const best = 1 + Math.round(((level - 1) * (QUALITIES - 8)) / (ANVIL_LEVELS - 1)) + 5;
  return {
    Id: level,
    CostItem: top ? '' : give({ coin: level === 1 ? 150 : neat(150 * 100000 ** ((level - 1) / (ANVIL_LEVELS - 2))) }),
    CostTime: top ? 0 : (firstTimes[level - 1] ?? 3600 * Math.round(30 * 32.8 ** ((level - 10) / (ANVIL_LEVELS - 11)))),
    ExtraItem: `${extras[level] ?? ''}`,
    ChestModel: models[level] ?? '',
    EquipDrop: qualityOdds(level),
    BOSSExtraDrop: `${Math.min(best, QUALITIES)}:100:${dropPack(Math.min(best, QUALITIES))}`,
    AutoRate: strokes[level] ?? 0,
  };
});

export const equipDrops: ContentRow<'DropCfg'>[] = range(1, QUALITIES).map(quality => ({
  Id: dropPack(quality),
  Drop1: slots.map((_, index) => `100:${equipId(quality, index + 1)}:1:1`).join(';'),
}));
