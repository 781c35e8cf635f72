import type { Sample } from '../../gallery/sample';
import { enterActivities } from '../samples';

export default {
  backdrop: 'BattleBG/scene_meadow',
  before: enterActivities,
  after: column => column.setPosition(-260, 200),
} satisfies Sample;
