import { petSample } from '../samples';

export default petSample(1, 4000115);
