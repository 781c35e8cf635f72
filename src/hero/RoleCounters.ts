import { EItemId } from '../core/Enums';
import { emptyRole, type RoleRecord } from './roleRecord';

/** The role's record, and the resources that it counts in one list. */
export class RoleCounters {
  rolebase: RoleRecord = emptyRole();

  /** A counter of the role's own list. */
  resource(itemId: number): number {
    return Number(this.rolebase.resList.find(({ key }) => key === itemId)?.value ?? 0);
  }

  get dustNum(): number {
    return this.resource(EItemId.dust);
  }

  get iron(): number {
    return this.resource(EItemId.iron);
  }

  get fishingcoin(): number {
    return this.resource(EItemId.fishingcoin);
  }

  get fishPondExp(): number {
    return this.resource(EItemId.fishPondExp);
  }

  get heroCoin(): number {
    return this.resource(EItemId.heroCoin);
  }

  get heroCoinSenior(): number {
    return this.resource(EItemId.heroCoinSenior);
  }

  /** Tickets of the hero summon. */
  get heroTicket(): number {
    return this.resource(EItemId.heroDrawTicket);
  }

  /** The item that levels heroes. */
  get roleExp(): number {
    return this.resource(EItemId.fame);
  }

  get galacoin(): number {
    return this.resource(EItemId.galacoin);
  }

  /** The counter of the role; `getCurrency` gives that of the dice activity. */
  get luckDice(): number {
    return this.resource(EItemId.luckDice);
  }

  get seasonTalentBattle(): number {
    return this.resource(EItemId.seasonTalentBattle);
  }
}
