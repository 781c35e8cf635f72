import { prefab } from '../../engine';
import { EmptyState, OpenButton, Panel, Popup, Text } from '../../ui/kit';
import { UI_Season_Talent_Preview } from './UI_Season_Talent_Preview';

export default prefab(() => (
  <Popup name="UI_Season_Talent_Preview" title="专精库" use={UI_Season_Talent_Preview}>
    <Panel kind="well" padding={10}>
      <scroll w={618} h={620}>
        <grid name="list" w={618} columns={5} gap={8} padding={{ left: 13, top: 6, bottom: 6 }} />
      </scroll>
      <EmptyState name="empty" text="当前没有专精，请想先前往抽取" floating active={false} />
    </Panel>
    <Text role="note" text="txt_season_talent_tab_07" />
    <OpenButton name="B_call" text="专精获取" w={240} />
  </Popup>
));
