import type { Sample } from '../../gallery/sample';
import { enterExampleCollector } from '../samples';

export default { before: enterExampleCollector } satisfies Sample;
