import type { Sample } from '../../gallery/sample';
import { UIFramework } from '../../ui/page/UIFramework';
import { enterSampleRole } from '../main/sampleRole';
import { UI_guide } from './UI_guide';

export default {
  async before() {
    enterSampleRole(false);
    await UIFramework.push('Scene_main');
    await UIFramework.push('UI_Main');
  },
  after: () => UI_guide.Instance!.showMask(UIFramework.getTop()!.node.find('Btn_Stake')!),
} satisfies Sample;
