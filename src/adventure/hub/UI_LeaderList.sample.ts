import type { Sample } from '../../gallery/sample';
import { exampleLadder } from '../bossLadder/exampleLadder';

export default { before: () => exampleLadder() } satisfies Sample;
