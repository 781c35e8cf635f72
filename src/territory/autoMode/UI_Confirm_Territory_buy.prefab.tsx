import { prefab } from '../../engine';
import { Question } from '../../ui/dialogs/parts';
import { Panel, Popup, RichText } from '../../ui/kit';
import { CardButtons } from './CardWindow';
import { UI_Confirm_Territory_buy } from './UI_Confirm_Territory_buy';

export default prefab(() => (
  <Popup name="UI_Confirm_Territory_buy" use={UI_Confirm_Territory_buy} title="续时" w={640} gap={22}>
    <Question name="question" text="txt_territory_auto_5" />
    <Panel kind="inset">
      <RichText name="info" />
    </Panel>
    <CardButtons />
  </Popup>
));
