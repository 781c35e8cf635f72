import type { Sample } from '../../gallery/sample';
import { BundleMgr } from '../../ui/assets/BundleMgr';

const objects = { angle: [-120, -100], chest: [75, -130], long: [325, -180] } as const;

export default {
  backdrop: 'UIMain/bg_main_nightafter',
  async after(page) {
    for (const [name, [x, y]] of Object.entries(objects)) {
      page.addChild(await BundleMgr.loadPreSync(`Drama/1001/${name}`)).setPosition(x, y);
    }
  },
} satisfies Sample;
