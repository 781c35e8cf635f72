import type { Sample } from '../../gallery/sample';
import { sampleAnswer } from '../../hero/detail/sampleDetail';
import { G_PetData } from '../PetData';
import { enterExamplePets } from '../samples';

export default {
  before: () => enterExamplePets(),
  get args() {
    const answer = sampleAnswer();
    answer.detail.helpPet = [4, 2].map(petId => G_PetData.getPetDataByPetId(petId)!);
    return [answer];
  },
} satisfies Sample;
