import { prefab } from '../../engine';
import { OpenButton, Popup, PrimaryButton } from '../kit';
import { calls } from '../window/buttons';
import { DialogButtons, Question, ResCount, TickRow } from './parts';
import { UI_Confirm_Res_Toggle } from './UI_Confirm_Res_Toggle';

export default prefab(() => (
  <Popup name="UI_Confirm_Res_Toggle" use={UI_Confirm_Res_Toggle} title="txt_message_hint" w={620} gap={28}>
    <Question name="desc" />
    <ResCount />
    <TickRow text="本次登录不再提示" click={calls('changeToggle')} />
    <DialogButtons>
      <OpenButton name="btn_cancel" textName="cancelLb" click={calls('B_cancel')} />
      <PrimaryButton name="btn_confirm" textName="confirmLb" click={calls('B_confirm')} />
    </DialogButtons>
  </Popup>
));
