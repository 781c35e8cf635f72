import type { Element } from '../../engine';
import { Column, OpenButton, Popup, PrimaryButton } from '../kit';
import { DialogButtons, Question } from './parts';
import { UI_ConfirmDialog } from './UI_ConfirmDialog';

export function confirmDialog(name: string): Element {
  return (
    <Popup name={name} use={UI_ConfirmDialog} title="txt_message_hint" w={620} gap={34}>
      <Column name="root_content" gap={20} align="center">
        <Question name="rtxt" />
      </Column>
      <DialogButtons>
        <OpenButton name="btn_cancel" text="txt_cancel" />
        <PrimaryButton name="btn_confirm" text="txt_confirm" />
      </DialogButtons>
    </Popup>
  );
}
