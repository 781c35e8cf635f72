import type { Sample } from '../../gallery/sample';
import { UIFramework } from '../../ui/page/UIFramework';
import { enterExampleRole } from '../main/exampleRole';
import { UI_guide } from './UI_guide';

export default {
  async before() {
    enterExampleRole(false);
    await UIFramework.push('Scene_main');
    await UIFramework.push('UI_Main');
  },
  after: () => UI_guide.Instance!.showMask(UIFramework.getTop()!.node.find('Btn_Stake')!),
} satisfies Sample;
