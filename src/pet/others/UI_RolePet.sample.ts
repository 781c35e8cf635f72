import { petSample, samplePets } from '../samples';

export default petSample('7', 1, samplePets());
