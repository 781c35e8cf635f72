import { prefab } from '../../engine';
import { DialogButtons, Question } from '../../ui/dialogs/parts';
import { Check, Column, OpenButton, Popup, PrimaryButton, Row } from '../../ui/kit';
import { UI_PetPassiveWashConfirm } from './UI_PetPassiveWashConfirm';

export default prefab(() => (
  <Popup name="UI_PetPassiveWashConfirm" use={UI_PetPassiveWashConfirm} title="txt_message_hint" w={620} gap={30}>
    <Column name="root_content">
      <Question name="rtxt" />
    </Column>
    <Row padding={{ left: 136 }}>
      <Check name="btn_check_tips" text="Pet_Tips23" />
    </Row>
    <DialogButtons>
      <OpenButton name="btn_cancel" text="txt_cancel" />
      <PrimaryButton name="btn_confirm" text="txt_confirm" />
    </DialogButtons>
  </Popup>
));
