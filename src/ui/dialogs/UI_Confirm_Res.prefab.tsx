import { prefab } from '../../engine';
import { OpenButton, Popup, PrimaryButton } from '../kit';
import { calls } from '../window/buttons';
import { DialogButtons, Question, ResCount } from './parts';
import { UI_Confirm_Res } from './UI_Confirm_Res';

export default prefab(() => (
  <Popup name="UI_Confirm_Res" use={UI_Confirm_Res} title="txt_message_hint" w={620} gap={28}>
    <Question name="desc" />
    <ResCount />
    <DialogButtons>
      <OpenButton name="btn_cancel" textName="cancelLb" click={calls('B_cancel')} />
      <PrimaryButton name="btn_confirm" textName="confirmLb" click={calls('B_confirm')} />
    </DialogButtons>
  </Popup>
));
