import type { Sample } from '../../gallery/sample';
import { G_PetData } from '../PetData';
import { enterSamplePets, samplePets } from '../samples';

export default {
  before() {
    enterSamplePets();
    G_PetData.otherRolePet = samplePets();
  },
  args: ['7'],
} satisfies Sample;
