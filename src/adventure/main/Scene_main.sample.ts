import type { Sample } from '../../gallery/sample';
import type { Scene_main } from './Scene_main';
import { enterSampleRole } from './sampleRole';

export default {
  before: () => enterSampleRole(true),
  after: node => node.get<Scene_main>('Scene_main')!.showBg(20),
} satisfies Sample;
