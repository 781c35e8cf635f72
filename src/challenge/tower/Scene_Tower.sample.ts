import type { Sample } from '../../gallery/sample';
import { item_towerBox } from './item_towerBox';
import { enterSampleTower } from './sampleTower';

export default {
  before: () => enterSampleTower(55),
  after: node => node.find('item_towerBox')!.get(item_towerBox)!.init(),
} satisfies Sample;
