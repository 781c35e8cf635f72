import { prefab } from '../../../engine';
import { Panel, PlaceHead, Popup, RoundButton, Text } from '../../../ui/kit';
import { item_scroll_dc } from '../../../ui/lists/item_scroll_dc';
import { calls } from '../../../ui/window/buttons';
import { UI_CardProbability } from './UI_CardProbability';

export default prefab(() => (
  <Popup name="UI_CardProbability" title="召唤概率" use={UI_CardProbability} height="screen" gap={12}>
    <PlaceHead place="scenery/band_stars" keeper="Spine/Partner/scholar" says={<Text role="heading" name="title" />} />
    <Panel kind="well" grow h={10} padding={4}>
      <scroll name="scView" w={10} h={10} grow stretch use={item_scroll_dc}>
        <column name="list" w={630} gap={10} padding={{ top: 8, bottom: 8 }} />
      </scroll>
    </Panel>
    <node w={638} h={72}>
      <RoundButton name="btn_prev" tone="blue" icon="ui/arrow_left" x={-150} click={calls('B_prev')} />
      <Text role="heading" name="poolLv" />
      <RoundButton name="btn_next" tone="blue" icon="ui/arrow_right" x={150} click={calls('B_next')} />
    </node>
  </Popup>
));
