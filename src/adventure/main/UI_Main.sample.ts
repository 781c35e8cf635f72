import type { Sample } from '../../gallery/sample';
import { UIFramework } from '../../ui/page/UIFramework';
import { enterExampleRole } from './exampleRole';
import type { Scene_main } from './Scene_main';

export default {
  async before() {
    enterExampleRole(true);
    const field = await UIFramework.push<Scene_main>('Scene_main');
    await field?.showBg(10);
  },
} satisfies Sample;
