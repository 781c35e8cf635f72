import { prefab } from '../../engine';
import { DialogButtons, Question } from '../../ui/dialogs/parts';
import { Column, OpenButton, Popup, Text } from '../../ui/kit';
import { BundleBadge } from './BundleBadge';
import { UI_FirstPayConfirmDialog } from './UI_FirstPayConfirmDialog';

export default prefab(() => (
  <Popup name="UI_FirstPayConfirmDialog" use={UI_FirstPayConfirmDialog} title="txt_message_hint" w={660} gap={52}>
    <Column name="root_content" padding={{ top: 16 }}>
      <Question name="rtxt" w={590} />
    </Column>
    <DialogButtons gap={24}>
      <OpenButton name="btn_cancel" w={190} textName="txt_price" />
      <OpenButton name="btn_confirm" w={340} textName="txt_discount_price">
        <Text role="smallButton" text="txt_rechargefirst_buy" />
        <BundleBadge />
      </OpenButton>
    </DialogButtons>
  </Popup>
));
