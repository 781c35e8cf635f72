import type { Sample } from '../../gallery/sample';
import { enterSampleChat } from './sampleChat';

export default { before: enterSampleChat } satisfies Sample;
