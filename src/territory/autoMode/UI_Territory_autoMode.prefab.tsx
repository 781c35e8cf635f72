import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import {
  Column,
  DangerButton,
  GoButton,
  OpenButton,
  Panel,
  Popup,
  PrimaryButton,
  RichText,
  Row,
  Text,
} from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { CardButtons } from './CardWindow';
import { UI_Territory_autoMode } from './UI_Territory_autoMode';

export default prefab(() => (
  <Popup name="UI_Territory_autoMode" use={UI_Territory_autoMode} title="自动采集">
    <Row gap={14} h={120}>
      <node w={110} h={120}>
        <skeleton src="Spine/NPC/kugong" play="idle" scale={0.56} y={-58} />
      </node>
      <Text size={26} lineHeight={38} w={370} align="left" text="工头能够派遣苦工采集大于等于设定等级的道具" />
      <node grow h={10} />
      <RulesButton name="btn_info" rule="txt_homeauto_rule" />
    </Row>
    <Panel kind="well" padding={10}>
      <column name="list" gap={4} />
    </Panel>
    <RichText name="info" />
    <CardButtons />
    <Row name="switches" justify="center" align="end" gap={16}>
      <Column name="trial" gap={4}>
        <Text name="trialDays" />
        <GoButton name="btn_free" w={200} text="免费试用" click={calls('B_free')} />
      </Column>
      <OpenButton name="btn_addtime" w={200} text="续时" click={calls('B_addtime')} />
      <PrimaryButton name="btn_start" w={200} text="开始" click={calls('B_start')} />
      <DangerButton name="btn_stop" w={200} text="停止" click={calls('B_stop')} />
    </Row>
    <node name="listRoot" floating />
  </Popup>
));
