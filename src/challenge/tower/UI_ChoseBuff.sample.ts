import type { Sample } from '../../gallery/sample';
import { enterSampleTower } from './sampleTower';

export default { before: () => enterSampleTower(51, [13, 65, 172]) } satisfies Sample;
