import { prefab } from '../../engine';
import { ShareButton } from '../../guild_social/share/ShareButton';
import { Column, OpenButton, Panel, Popup, Text, Vista } from '../../ui/kit';
import { AnvilDta } from './AnvilDta';
import { UI_ReduceTime } from './UI_ReduceTime';

export default prefab(() => (
  <Popup name="UI_ReduceTime" use={UI_ReduceTime} title="减少时间" closeOutside w={620}>
    <Vista picture="scenery/smithy" w={568} h={178} />
    <Panel gap={8}>
      <Text name="lb_tip" text="观看视频或消耗晶石，可减少30分钟" />
      <Text role="note" text="月卡用户无需观看视频" />
    </Panel>
    <row gap={40} align="end">
      <Column gap={8}>
        <row gap={8} h={42}>
          <sprite src="Common/ic_res_spar" w={40} h={40} />
          <Text name="lb_num" />
        </row>
        <OpenButton name="reduce" text="立即减少" w={230} />
      </Column>
      <Column gap={8}>
        <Text name="lb_left" w={240} h={42} />
        <ShareButton name="shareBtnNode" funcId={AnvilDta.Instance.reduceFuncId} text="免费减少" remains={false} grey />
      </Column>
    </row>
  </Popup>
));
