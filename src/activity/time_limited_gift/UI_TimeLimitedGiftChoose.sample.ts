import { windowSample } from '../samples';

export default windowSample(101, 2);
