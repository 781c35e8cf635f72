import { EAcitivityType } from '../../core/Enums';
import { register } from '../../engine';
import { UI_Activity } from '../shared/UI_Activity';

const { PASS_MONTH, PASS_WEEK, TASK, SIGNIN, GIFT } = EAcitivityType;

/** The battle pass: two passes, the tasks that bring their points, a sign-in and gift bags. */
export class UI_FearlessRoad extends UI_Activity {
  static {
    register(UI_FearlessRoad, 'UI_FearlessRoad');
  }

  protected readonly m_activityTypeList = [PASS_MONTH, PASS_WEEK, TASK, SIGNIN, GIFT];
}
