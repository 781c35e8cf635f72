import { TASK_STATE } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { showExampleTask } from './exampleTask';

export default { after: cell => showExampleTask(cell, 20001, TASK_STATE.TASK_STATE_COMPLETED, 30) } satisfies Sample;
