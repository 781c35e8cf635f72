import type { Sample } from '../../gallery/sample';
import { enterExampleRole } from './exampleRole';
import type { Scene_main } from './Scene_main';

export default {
  before: () => enterExampleRole(true),
  after: node => node.get<Scene_main>('Scene_main')!.showBg(20),
} satisfies Sample;
