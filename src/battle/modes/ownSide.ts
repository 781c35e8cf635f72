import { EquipData } from '../../equip/EquipData';
import { HeroData } from '../../hero/heroes/HeroData';
import { RoleData } from '../../hero/RoleData';
import { BattleData } from '../BattleData';
import { battleSources } from '../battleSources';
import { type BattleSide, type BattleTables, talentSkills } from '../sim';

const idsOf = (rows: readonly ({ config: { Id: number } } | undefined)[]) => rows.flatMap(row => row?.config.Id ?? []);

/** The signed-in player with everything they bring to a battle. */
export function ownSide(tables: BattleTables): BattleSide {
  return {
    npcId: RoleData.Instance.npcId ?? 0,
    attributes: BattleData.Instance.attrs,
    skills: {
      cards: battleSources.cards(),
      fishSkills: battleSources.fishSkills(),
      heroSkills: idsOf(HeroData.Instance.heroSkill()),
      suitSkills: idsOf(EquipData.Instance.suitSkill()),
      ...talentSkills(tables, battleSources.talents()),
    },
    pet: battleSources.pet(),
    mountId: battleSources.mountId(),
  };
}
