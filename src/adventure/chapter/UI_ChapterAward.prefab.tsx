import { prefab } from '../../engine';
import { ListWell, PlaceHead, Popup } from '../../ui/kit';
import { UI_ChapterAward } from './UI_ChapterAward';

export default prefab(() => (
  <Popup name="UI_ChapterAward" title="章节奖励" use={UI_ChapterAward} height="screen">
    <PlaceHead place="scenery/band_hills" keeper="Spine/Partner/captain" says="闯过的每一程，都有奖励" />
    <ListWell name="rewardNode" cell="item_chapterAward" />
  </Popup>
));
