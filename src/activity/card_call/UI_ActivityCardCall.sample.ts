import { windowSample } from '../samples';

export default windowSample(3001, 9002);
