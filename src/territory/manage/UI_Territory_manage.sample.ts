import type { Sample } from '../../gallery/sample';
import { sampleHome } from '../sampleHome';

export default { before: sampleHome } satisfies Sample;
