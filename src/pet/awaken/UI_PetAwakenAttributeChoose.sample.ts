import type { Sample } from '../../gallery/sample';
import { PetPassiveItem } from '../passives/PetPassiveItem';
import { enterSamplePets } from '../samples';

export default {
  before: () => enterSamplePets({ wakeLv: 20, wakePassiveArr: [1045, 1075, 1095].map(attId => ({ attId, level: 1 })) }),
  args: [1],
  after: node => node.first(PetPassiveItem)?.CallBack(),
} satisfies Sample;
