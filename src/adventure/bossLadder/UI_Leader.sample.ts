import type { Sample } from '../../gallery/sample';
import { exampleLadder } from './exampleLadder';

export default { before: () => exampleLadder() } satisfies Sample;
