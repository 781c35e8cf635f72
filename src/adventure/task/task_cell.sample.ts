import { TASK_STATE } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { showExampleTask } from './exampleTask';

export default { after: cell => showExampleTask(cell, 20004, TASK_STATE.TASK_STATE_NONE, 0) } satisfies Sample;
