import type { Sample } from '../../gallery/sample';
import { item_role_head } from './item_role_head';

export default {
  backdrop: 'start/scene',
  after: node => node.get(item_role_head)!.Show('7', 404, undefined, 305),
} satisfies Sample;
