import { TableHelper } from '../../core/TableHelper';
import type { Sample } from '../../gallery/sample';
import { UI_Story } from './UI_Story';

export default {
  backdrop: 'start/scene',
  get args() {
    return [TableHelper.getTableRows('StoryCfg', 100001, 'StoryId').map(row => row.config)];
  },
  last: () => UI_Story.Instance!.isRuning && UI_Story.Instance!.onClickContent(),
} satisfies Sample;
