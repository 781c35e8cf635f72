import { EFreeUse } from '../../core/Enums';
import { prefab } from '../../engine';
import { ShareButton } from '../../guild_social/share/ShareButton';
import { Question } from '../../ui/dialogs/parts';
import { Popup, Row, Text } from '../../ui/kit';
import { UI_Territory_refresh_ad } from './UI_Territory_refresh_ad';

export default prefab(() => (
  <Popup name="UI_Territory_refresh_ad" use={UI_Territory_refresh_ad} title="高级刷新" w={620}>
    <Question name="lb_desc" />
    <Row justify="center" gap={0}>
      <Text role="note" size={26} text="今日剩余次数：" />
      <Text role="gain" name="num" />
    </Row>
    <ShareButton name="refresh_ad" funcId={EFreeUse.cartRefresh} text="刷新" grey remains={false} />
    <Text name="tips" role="note" text="月卡用户可跳过广告" />
  </Popup>
));
