import { prefab } from '../../engine';
import { OpenButton, Popup, PrimaryButton } from '../kit';
import { DialogButtons, does, Question, TickRow } from './parts';
import { UI_CheckboxTips } from './UI_CheckboxTips';

export default prefab(() => (
  <Popup name="UI_CheckboxTips" use={UI_CheckboxTips} titleName="title" w={620} gap={30}>
    <Question name="desc" />
    <TickRow click={does('changeToggle')} />
    <DialogButtons name="buttons">
      <OpenButton name="btn_cancel" textName="cancelLabel" text="txt_cancel" click={does('close')} />
      <PrimaryButton name="btn_confirm" textName="confirmLabel" click={does('confirm')} />
    </DialogButtons>
  </Popup>
));
