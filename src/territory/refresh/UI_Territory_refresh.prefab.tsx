import { prefab } from '../../engine';
import { Question, TickRow } from '../../ui/dialogs/parts';
import { Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { PricePill, ResIcon } from '../parts';
import { UI_Territory_refresh } from './UI_Territory_refresh';

export default prefab(() => (
  <Popup name="UI_Territory_refresh" use={UI_Territory_refresh} title="刷新" w={620}>
    <Question name="lb_desc" text="HomeTips02" />
    <Row justify="center" gap={0}>
      <Text role="note" size={26} text="今日剩余次数：" />
      <Text role="gain" name="num" />
    </Row>
    <Text name="freeNode" role="gain" size={34} text="免费" />
    <PricePill name="costNode" icon={<ResIcon name="item_resType" />} textName="lb_costnum" />
    <PrimaryButton name="btn_confirm" text="刷新" click={calls('confim')} />
    <TickRow text="本次登录不再提示" click={calls('changeToggle')} />
  </Popup>
));
