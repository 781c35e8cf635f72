import type { Sample } from '../../gallery/sample';
import { enterSampleRole } from '../main/sampleRole';
import type { item_textBubble } from './item_textBubble';

export default {
  backdrop: 'BattleBG/scene_meadow',
  before: () => enterSampleRole(true),
  last: node => node.get<item_textBubble>('item_textBubble')!.speak(),
} satisfies Sample;
