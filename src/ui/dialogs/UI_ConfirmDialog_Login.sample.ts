import { EConfirmType } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import type { Sample } from '../../gallery/sample';

export default {
  args: [EConfirmType.confirm, i18nLanguage('txt_server_choose_08')],
  backdrop: 'start/scene',
} satisfies Sample;
