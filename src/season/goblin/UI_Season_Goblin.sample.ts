import type { Sample } from '../../gallery/sample';
import { enterExampleGoblin } from './exampleGoblin';

export default { before: enterExampleGoblin } satisfies Sample;
