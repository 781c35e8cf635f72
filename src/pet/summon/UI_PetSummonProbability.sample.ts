import { petSample } from '../samples';

export default petSample();
