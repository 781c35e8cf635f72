import type { Sample } from '../../../gallery/sample';
import { enterSampleChat } from '../../chat/sampleChat';

export default { before: enterSampleChat } satisfies Sample;
