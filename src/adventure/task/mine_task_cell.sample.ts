import { TASK_STATE } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { showSampleTask } from './sampleTask';

export default { after: cell => showSampleTask(cell, 20001, TASK_STATE.TASK_STATE_COMPLETED, 30) } satisfies Sample;
