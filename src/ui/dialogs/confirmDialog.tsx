import type { Element } from '../../engine';
import { Column, OpenButton, Popup, PrimaryButton } from '../kit';
import { DialogButtons, Question } from './parts';
import { UI_ConfirmDialog } from './UI_ConfirmDialog';

const keys = { title: 'txt_message_hint', cancel: 'txt_cancel', confirm: 'txt_confirm' };

export function confirmDialog(name: string, { title, cancel, confirm } = keys): Element {
  return (
    <Popup name={name} use={UI_ConfirmDialog} title={title} w={620} gap={34}>
      <Column name="root_content" gap={20} align="center">
        <Question name="rtxt" />
      </Column>
      <DialogButtons>
        <OpenButton name="btn_cancel" text={cancel} />
        <PrimaryButton name="btn_confirm" text={confirm} />
      </DialogButtons>
    </Popup>
  );
}
