import { ETransmitDataKey } from '../../core/Enums';
import { UserTransmitData } from '../../core/UserTransmitData';
import type { Sample } from '../../gallery/sample';
import { enterActivities } from '../samples';

export default {
  backdrop: 'BattleBG/scene_meadow',
  before() {
    enterActivities();
    UserTransmitData.datas.set(ETransmitDataKey.NO_DAILY_POPUPS, '1');
  },
  after: column => column.setPosition(-260, 200),
} satisfies Sample;
