import { prefab } from '../../engine';
import { Row } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { PriceButton } from '../../ui/widgets/PriceButton';
import { TabWindow } from '../../ui/widgets/TabWindow';

const tabs = ['月战令', '周战令', '挑战任务', '签到', '无畏礼包'].map(text => ({ text, page: 'KitTasks' }));

export default prefab(() => (
  <TabWindow name="KitTabs" title="活动" tabs={tabs}>
    <Countdown name="txt_timer" rich role="body" template="本期活动<color=#00AB65>{time}</color>后结束" />
    <Row justify="between">
      {[0, 1, 2, 3].map(i => (
        <PriceButton name={`price_${i}`} small w={150} />
      ))}
    </Row>
  </TabWindow>
));
