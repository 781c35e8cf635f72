import { prefab } from '../../engine';
import { OpenButton, Popup, PrimaryButton } from '../kit';
import { calls } from '../window/buttons';
import { DialogButtons, Question, TickRow } from './parts';
import { UI_CheckboxTips } from './UI_CheckboxTips';

export default prefab(() => (
  <Popup name="UI_CheckboxTips" use={UI_CheckboxTips} titleName="title" w={620} gap={30}>
    <Question name="desc" />
    <TickRow click={calls('changeToggle')} />
    <DialogButtons name="buttons">
      <OpenButton name="btn_cancel" textName="cancelLabel" text="txt_cancel" click={calls('close')} />
      <PrimaryButton name="btn_confirm" textName="confirmLabel" click={calls('confirm')} />
    </DialogButtons>
  </Popup>
));
