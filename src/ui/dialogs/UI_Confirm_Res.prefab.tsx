import { prefab } from '../../engine';
import { OpenButton, Popup, PrimaryButton } from '../kit';
import { DialogButtons, does, Question, ResCount } from './parts';
import { UI_Confirm_Res } from './UI_Confirm_Res';

export default prefab(() => (
  <Popup name="UI_Confirm_Res" use={UI_Confirm_Res} title="txt_message_hint" w={620} gap={28}>
    <Question name="desc" />
    <ResCount />
    <DialogButtons>
      <OpenButton name="btn_cancel" textName="cancelLb" click={does('B_cancel')} />
      <PrimaryButton name="btn_confirm" textName="confirmLb" click={does('B_confirm')} />
    </DialogButtons>
  </Popup>
));
