import { examplePets, petSample } from '../samples';

export default petSample('7', 1, examplePets());
