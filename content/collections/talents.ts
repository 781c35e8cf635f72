import { BASE_ATTR } from '../../src/core/Enums';
import { talents } from '../battle/collections';
import type { Content, ContentRow } from '../content';
import { give, range } from '../write';

const books = Object.entries(talents).map(([id, { name }]) => ({ id: Number(id), name }));
const typeOf = (book: number): number => Math.ceil((book - 700000) / 1800);
const LEVELS = 30;

/** Glyph slots open at these levels, and gain at those between. */
const slotLevels = [5, 10, 15, 20];
const bonusLevels = [8, 13, 18, 23];

const TalentLvCfg: ContentRow<'TalentLvCfg'>[] = books.flatMap(({ id }) =>
  range(1, LEVELS).map(level => {
    const bonus = bonusLevels.indexOf(level);
    return {
      Id: id + level,
      TalentId: id,
      Level: level,
      SlotNum: slotLevels.filter(from => level >= from).length,
      Effect: bonus >= 0 ? give([bonus + 1, 10]) : '',
      Skill: id + Math.ceil(level / 3),
      Cost: level < LEVELS ? 5 + 5 * Math.floor(level / 3) : 0,
      Attribute: Number((1 + (level - 1) * 0.5).toFixed(1)),
    };
  }),
);

/** Three attributes for each type of book. */
const glyphAttributes = [
  [121, 123, 127],
  [129, 133, 135],
  [122, 124, 128],
  [125, 131, 132],
];
const glyphNames = ['锋刃', '秘法', '壁垒', '共鸣'];
const GlyphsCfg: ContentRow<'GlyphsCfg'>[] = glyphAttributes.flatMap((attributes, type) =>
  attributes.flatMap((attribute, index) =>
    range(1, 9).map(level => ({
      Id: 790000 + (type * 3 + index) * 100 + level,
      Type: type + 1,
      Level: level,
      Attribute: give([attribute, 5 * level + level * level]),
      Cost: level < 9 ? 3 : 0,
    })),
  ),
);

/** Books that complete one another. */
const combos: [name: string, books: number[], attribute: BASE_ATTR][] = [
  ['攻守兼备', [700100, 701900], BASE_ATTR.multAtk],
  ['以静制动', [702000, 705600], BASE_ATTR.multDef],
  ['灵巧一击', [703700, 703800], BASE_ATTR.multAgi],
  ['生生不息', [700200, 705500], BASE_ATTR.multMaxHp],
];
const COMBO_LEVELS = 25;

export const talentContent: Content = {
  TalentCfg: books.map(({ id }) => ({
    Id: id,
    Type: typeOf(id),
    TalentPiece: id,
    Num: 50,
    Attribute: typeOf(id) % 2 ? give([BASE_ATTR.baseAtk, 49]) : give([BASE_ATTR.baseMaxHp, 330]),
  })),
  TalentLvCfg,
  GlyphsCfg,
  TalentComboCfg: combos.flatMap(([Name, members, attribute], index) =>
    range(1, COMBO_LEVELS).map(level => ({
      Id: 101 + index * COMBO_LEVELS + level - 1,
      ComboId: index + 1,
      ComboLv: level,
      Name,
      ComboTalent: give(...members.map(book => [book, level] as const)),
      Attribute: give([attribute, 30 * level]),
    })),
  ),
  ItemCfg: [
    ...books.map(({ id, name }) => ({
      Id: id,
      Name: name,
      ResType: 170,
      Quality: 3 + (id % 200 ? 0 : 1),
      Icon: `Talent/book_${id}`,
      MiniIcon: `TalentSmall/book_${id}`,
      Describe: `记载着“${name}”的书页，可领悟并提升专精`,
    })),
    ...GlyphsCfg.map(({ Id, Type = 1, Level = 1 }) => ({
      Id,
      Name: `${glyphNames[Type - 1]}印记·${Level}阶`,
      ResType: 171,
      Quality: Math.min(5, Math.ceil(Level / 2)),
      Icon: `Glyphs/glyph_${Math.floor((Id - 790000) / 100) + 1}`,
      MiniIcon: `Glyphs/glyph_${Math.floor((Id - 790000) / 100) + 1}`,
      Describe: '可镶嵌在专精的印记槽中，三枚相同的印记可融合为更高一阶',
    })),
  ],
};
