import { BASE_ATTR, EItemId, EItemType, EJumpType, EUnlockId } from '../../src/core/Enums';
import { fromLevel } from '../adventure/unlocks';
import { talents } from '../battle/talents';
import type { Content, ContentRow } from '../content';
import { give, range } from '../write';

const LEVELS = 25;

/** Glyph slots open at these levels, and each gains once at the later ones. */
const slotLevels = [1, 5, 10, 15];
const bonusLevels = [18, 20, 22, 24];

/** What a book gives for each of its levels, by quality. */
const attack = [49, 59, 78, 98];
const life = [700, 840, 1120, 1400];

const TalentLvCfg: ContentRow<'TalentLvCfg'>[] = talents.flatMap(({ id }) =>
  range(1, LEVELS).map(level => {
    const bonus = bonusLevels.indexOf(level);
    return {
      Id: id + level,
      TalentId: id,
      Level: level,
      SlotNum: slotLevels.filter(from => level >= from).length,
      Effect: bonus >= 0 ? give([bonus + 1, 10]) : '',
      Skill: id + 1 + Math.floor(level / 5),
      Cost: level < LEVELS ? 10 * level : 0,
      Attribute: level,
    };
  }),
);

/** Three attributes for each type of book. */
const glyphAttributes = [
  [121, 123, 127],
  [126, 133, 135],
  [122, 124, 128],
  [125, 113, 115],
];
const glyphNames = '锋刃 爆裂 驭兽 秘法 连环 回击 壁垒 坚韧 镇兽 甘霖 洞察 破障'.split(' ');
const runOf = (glyphId: number) => Math.floor((glyphId - 790000) / 100);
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

/**
 * Books that complete one another. The first 18 combos take the books at one place of each type; the three legendary
 * ones among them and one more leave a book each to the last combo.
 */
const comboNames =
  '初出茅庐 拳脚功夫 百步穿杨 披荆斩棘 春风化雨 稳如磐石 星火燎原 以毒攻毒 踏雪寻梅 乘风破浪 如影随形 地动山摇 火树银花 月下游魂 百战不殆 雷霆万钧 斗转星移 天人合一 四海宗师'.split(
    ' ',
  );
const masters = [14, 18 + 15, 36 + 16, 54 + 17].map(index => talents[index]!);
const comboBooks = [
  ...range(0, 17).map(place => talents.filter((book, index) => index % 18 === place && !masters.includes(book))),
  masters,
];
const comboAttributes = [BASE_ATTR.multMaxHp, BASE_ATTR.multAtk, BASE_ATTR.multDef];
const COMBO_LEVELS = 25;

const { glyphBag } = EItemId;
const Jump = { summon: 12001, glyphBag: 12002 };

export const talentContent: Content = {
  TalentCfg: talents.map(({ id, type, quality }) => ({
    Id: id,
    Type: type,
    TalentPiece: id,
    Num: 50,
    Attribute: give(type % 2 ? [BASE_ATTR.baseAtk, attack[quality - 1]!] : [BASE_ATTR.baseMaxHp, life[quality - 1]!]),
  })),
  TalentLvCfg,
  GlyphsCfg,
  TalentComboCfg: comboNames.flatMap((Name, index) =>
    range(1, COMBO_LEVELS).map(level => ({
      Id: 101 + index * COMBO_LEVELS + level - 1,
      ComboId: index + 1,
      ComboLv: level,
      Name,
      ComboTalent: give(...comboBooks[index]!.map(({ id }) => [id, level] as const)),
      Attribute: give([comboAttributes[index % 3]!, 30 * level]),
    })),
  ),
  ItemCfg: [
    ...talents.map(({ id, name, quality }) => ({
      Id: id,
      Name: name,
      ResType: EItemType.talent,
      Quality: quality,
      Icon: `Talent/book_${id}`,
      MiniIcon: `Talent/book_${id}`,
      Describe: `记载着“${name}”的书页，可领悟并提升专精，满级后会在领悟时转化为星空墨水`,
      ItemJump: `${Jump.summon}`,
    })),
    ...GlyphsCfg.map(({ Id, Level = 1 }) => ({
      Id,
      Name: `${Level}阶${glyphNames[runOf(Id)]}印记`,
      ResType: EItemType.glyph,
      Quality: Math.min(5, Math.ceil(Level / 2)),
      Icon: `Glyphs/glyph_${runOf(Id) + 1}`,
      MiniIcon: `Glyphs/glyph_${runOf(Id) + 1}`,
      Describe: '可镶嵌在专精的印记槽中，三枚相同的印记可融合为更高一阶',
      ItemJump: `${Jump.glyphBag}`,
    })),
    {
      Id: glyphBag,
      Name: '印记福袋',
      ResType: EItemType.random_bag,
      NeedRP: '1',
      Quality: 4,
      Icon: 'Items/item_glyph_bag',
      MiniIcon: 'Items/item_glyph_bag',
      Describe: `打开后可随机获得一枚1至3阶的印记，${fromLevel(EUnlockId.talents)}可用`,
      DropId: glyphBag,
    },
  ],
  DropCfg: [
    {
      Id: glyphBag,
      Drop1: GlyphsCfg.flatMap(({ Id, Level = 1 }) => (Level > 3 ? [] : `${[700, 110, 20][Level - 1]}:${Id}:1:1`)).join(
        ';',
      ),
    },
  ],
  ItemJump: [
    {
      Id: Jump.summon,
      Describe: '专精获取',
      JumpType: EJumpType.page,
      Path: 'UI_Talent_Get',
      FunUnlock: EUnlockId.talents,
    },
    { Id: Jump.glyphBag, Describe: '印记福袋', JumpType: EJumpType.bagItems, ItemId: `${glyphBag}` },
  ],
};
