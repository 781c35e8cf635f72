import type { Sample } from '../../gallery/sample';
import { enterExampleRole } from '../main/exampleRole';
import type { item_textBubble } from './item_textBubble';

export default {
  backdrop: 'BattleBG/scene_meadow',
  before: () => enterExampleRole(true),
  last: node => node.get<item_textBubble>('item_textBubble')!.speak(),
} satisfies Sample;
