import { prefab } from '../../engine';
import { PetSkillPanel, pet_roleskill } from '../collection/PetSkill';

export default prefab(() => <PetSkillPanel name="pet_roleskill" use={pet_roleskill} />);
