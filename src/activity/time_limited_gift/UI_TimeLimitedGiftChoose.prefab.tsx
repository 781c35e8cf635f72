import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Panel, Popup, PrimaryButton, Scroll, Section, Text } from '../../ui/kit';
import { UI_TimeLimitedGiftChoose } from './UI_TimeLimitedGiftChoose';

export default prefab(() => (
  <Popup name="UI_TimeLimitedGiftChoose" use={UI_TimeLimitedGiftChoose} title="txt_timelimit_gift_02">
    <sprite name="root_certain_choose" src="ui/tile_empty" w={104} h={106}>
      <Text role="note" size={56} text="?" />
      <ItemIcon active={false} />
    </sprite>
    <Section text="任选其一" />
    <Panel kind="inset" padding={12}>
      <Scroll name="root_list" maxHeight={420}>
        <grid name="content" w={610} gap={6} justify="center" />
      </Scroll>
    </Panel>
    <PrimaryButton name="btn_confirm" text="确定" />
  </Popup>
));
