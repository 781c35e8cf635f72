import { prefab } from '../../engine';
import { Bar, OpenButton, Panel, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { Token } from './item_luck_dice_reward';
import { UI_Luck_Auto_Move } from './UI_Luck_Auto_Move';

export default prefab(() => (
  <Popup name="UI_Luck_Auto_Move" use={UI_Luck_Auto_Move} title="自由移动" gap={22}>
    <Panel>
      <Text name="lb_tip" text="txt_luckydice_tips03" align="left" w={590} />
    </Panel>
    <Row justify="center">
      <Token />
      <Text text="积分" />
      <Bar name="ProgressBar" tone="gold" textName="lb_progress" w={420} h={34} />
    </Row>
    <Row justify="center" gap={40}>
      <OpenButton name="btn_close_left" text="txt_cancel" />
      <PrimaryButton name="btn_use" text="使用" />
    </Row>
  </Popup>
));
