import type { Sample } from '../../gallery/sample';
import { showSamplePlayer } from '../samplePlayer';

export default { before: showSamplePlayer, backdrop: 'UIMain/bg_main_dayafter' } satisfies Sample;
