import type { Sample } from '../../gallery/sample';
import { UIFramework } from '../../ui/page/UIFramework';
import type { Scene_main } from './Scene_main';
import { enterSampleRole } from './sampleRole';

export default {
  async before() {
    enterSampleRole(true);
    const field = await UIFramework.push<Scene_main>('Scene_main');
    await field?.showBg(10);
  },
} satisfies Sample;
