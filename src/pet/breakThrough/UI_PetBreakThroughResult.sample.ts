import { petSample } from '../samples';

export default petSample(1, { level: 86, starLevel: 19 });
