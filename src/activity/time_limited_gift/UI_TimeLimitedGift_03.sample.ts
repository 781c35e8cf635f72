import { windowSample } from '../samples';

export default windowSample(8003);
