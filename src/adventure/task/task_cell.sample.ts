import { TASK_STATE } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { showSampleTask } from './sampleTask';

export default { after: cell => showSampleTask(cell, 20004, TASK_STATE.TASK_STATE_NONE, 0) } satisfies Sample;
