import { COMMON_MSG } from '../../core/Enums';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { register, Sprite } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { openUINoTeam } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { isWanted, presentLevel } from './privilegeLevels';
import { EXPERIENCE_CARD } from './privilegeRules';

/** A privilege card's button on the main screen. It glows while the card is at work. */
export class item_privilegeCard extends UIbase {
  static {
    register(item_privilegeCard, 'item_privilegeCard');
  }

  private row!: CellsOf<'PrivilegeCardCfg'>;

  override init(row: CellsOf<'PrivilegeCardCfg'>): void {
    this.row = row;
    this.node.active = (!row.Fun || player.isFunUnlock(row.Fun)) && isWanted(row.Type);
    if (!this.node.active) return;
    this.part('icon', Sprite).path = row.EntIcon;
    this.on(COMMON_MSG.PRIVILEGE_CHANGE, this.showGlow);
    this.showGlow();
  }

  B_click(): void {
    void openUINoTeam('UI_LvUpRights', this.row.Id);
  }

  private showGlow(): void {
    const { Type } = this.row;
    const level = presentLevel(Type);
    const gains = RoleData.Instance.GetPrivilegeCardbyType(Type)?.benefitCount ?? 0;
    this.part('effect').active = level !== undefined && (Type !== EXPERIENCE_CARD || gains < level.Limit);
  }
}
