import { EAcitivityType } from '../../core/Enums';
import { register } from '../../engine';
import { UI_Activity } from '../shared/UI_Activity';

/** The rewards for the amount recharged and for the days with a recharge. */
export class UI_RechargeAccumulate extends UI_Activity {
  static {
    register(UI_RechargeAccumulate, 'UI_RechargeAccumulate');
  }

  protected readonly m_activityTypeList = [EAcitivityType.RECHARGE_ACCUMULATE, EAcitivityType.RECHARGE_ACCUMULATE_DAY];
}
