import type { Sample } from '../../../gallery/sample';
import { SeasonPetData } from '../SeasonPetData';
import { enterSampleCrusade } from '../sampleCrusade';

const args: unknown[] = [];

export default {
  args,
  before() {
    enterSampleCrusade();
    args.splice(0, 2, SeasonPetData.getPetBossList()[0], 0);
  },
} satisfies Sample;
