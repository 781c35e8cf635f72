import type { Sample } from '../../gallery/sample';
import { G_PetData } from '../PetData';
import { enterExamplePets, examplePets } from '../samples';

export default {
  before() {
    enterExamplePets();
    G_PetData.otherRolePet = examplePets();
  },
  args: ['7'],
} satisfies Sample;
