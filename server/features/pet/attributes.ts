import { CommonValueType, EGlobalId } from '../../../src/core/Enums';
import {
  helpLabels,
  helpStage,
  helpTotals,
  type Line,
  type PetLines,
  scaled,
  summedLines,
  tagsOf,
} from '../../../src/pet/petRules';
import type { Role } from '../../game/Role';
import { numberGroups, type Tables } from '../../game/Tables';
import { battlePetOf, helpersOf, kindOf, type Passive, type Pet, petsOf, ranksOf } from './state';

// All values here are as the tables write them: rates per mille.

const linesOf = (cell: string): Line[] => numberGroups(cell).map(([type = 0, value = 0]) => ({ type, value }));

function passiveLines(tables: Tables, { attId, level }: Passive): Line[] {
  const packId = tables.row('SysAttrBuffCfg', attId)?.BuffAttributePack ?? 0;
  const pack: Record<string, unknown> = tables.row('AttributePackCfg', packId) ?? {};
  return tables
    .rows('AttributeCfg')
    .filter(({ Name }) => pack[Name])
    .map(({ Id, Name }) => ({ type: Id, value: Number(pack[Name]) * level }));
}

const isRate = (tables: Tables, type: number) =>
  tables.row('AttributeCfg', type)?.IsPercent === CommonValueType.kpercent;

/** Growth is written in thousandths for every attribute alike. */
function petLines(tables: Tables, pet: Pet): PetLines {
  const { LvAttribute, LvUpAttribute, StageAttribute } = kindOf(tables, pet);
  const grown = LvUpAttribute * (pet.level - 1) + StageAttribute * pet.starLevel;
  return {
    own: linesOf(LvAttribute).map(({ type, value }) => ({
      type,
      value: value + (isRate(tables, type) ? grown : grown / 1000),
    })),
    passive: pet.passives.flatMap(passive => passiveLines(tables, passive)),
    awakened: ranksOf(tables, pet)
      .slice(0, pet.wakeLv)
      .flatMap(({ Attr }) => linesOf(Attr)),
  };
}

/** What the assisting pets pass on, and the bonuses of the traits that they share. */
function helpLines(tables: Tables, helpers: readonly Pet[]): Line[] {
  const shares = numberGroups(tables.global(EGlobalId.petHelpAwakenPercents));
  const each = helpers.map(pet => {
    const lines = petLines(tables, pet);
    const [, share = 100] = shares.find(([quality]) => quality === kindOf(tables, pet).Quality) ?? [];
    return { ...lines, awakened: scaled(lines.awakened, share) };
  });
  const stars = helpers.reduce((sum, { starLevel }) => sum + starLevel, 0);
  const tags = helpers.flatMap(pet => tagsOf(kindOf(tables, pet).Label));
  return [
    ...helpTotals(each, helpStage(tables.rows('PetStageCfg'), stars)?.Attribute ?? 100),
    ...helpLabels(tables.rows('PetLabelCfg'), tags).flatMap(({ Attribute }) => linesOf(Attribute)),
  ];
}

/** The battle pet's attributes, the share of the assisting pets, and every complete combo. */
export function petAttributes(role: Role, tables: Tables): [number, number][] {
  const { obtained } = petsOf(role);
  const fighter = battlePetOf(tables, role);
  const combos = tables
    .rows('PetComboCfg')
    .filter(({ ComboPet }) => numberGroups(ComboPet).every(([kind = 0]) => obtained.includes(kind)));
  const lines = [
    ...(fighter ? Object.values(petLines(tables, fighter)).flat() : []),
    ...helpLines(tables, helpersOf(tables, role)),
    ...combos.flatMap(({ Attribute }) => linesOf(Attribute)),
  ];
  return summedLines(lines).map(({ type, value }) => [type, Math.round(value)]);
}
