import { prefab } from '../../engine';
import { List, Panel, Popup } from '../../ui/kit';
import { UI_ChapterAward } from './UI_ChapterAward';

export default prefab(() => (
  <Popup name="UI_ChapterAward" title="章节奖励" use={UI_ChapterAward} height="screen">
    <Panel kind="inset" grow padding={10}>
      <List name="rewardNode" cell="item_chapterAward" />
    </Panel>
  </Popup>
));
