import { RoleData } from '../../hero/RoleData';

/** The cards whose owners get what a rewarded video gives without watching it. */
export class SpeicalRight {
  static get lifeTimeRight(): boolean {
    return RoleData.Instance.lifeCard;
  }

  static get monthTimeRight(): boolean {
    return RoleData.Instance.monthCard;
  }
}
