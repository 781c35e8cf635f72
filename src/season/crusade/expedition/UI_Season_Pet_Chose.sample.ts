import type { Sample } from '../../../gallery/sample';
import { enterExampleCrusade } from '../exampleCrusade';
import { SeasonPetData } from '../SeasonPetData';

const args: unknown[] = [];

export default {
  args,
  before() {
    enterExampleCrusade();
    args.splice(0, 2, SeasonPetData.getPetBossList()[0], 0);
  },
} satisfies Sample;
