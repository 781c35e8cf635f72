import type { Sample } from '../../gallery/sample';
import { sampleAnswer } from '../../hero/detail/sampleDetail';
import { G_PetData } from '../PetData';
import { enterSamplePets } from '../samples';

export default {
  before: () => enterSamplePets(),
  get args() {
    const answer = sampleAnswer();
    answer.detail.helpPet = [4, 2].map(petId => G_PetData.getPetDataByPetId(petId)!);
    return [answer];
  },
} satisfies Sample;
