import { petSample } from '../samples';

export default petSample([2, 5]);
