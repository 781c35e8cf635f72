import type { Sample } from '../../gallery/sample';
import { EConfirmType } from '../../core/Enums';

export default { args: [EConfirmType.cancel_and_confirm, '', { RMB: 6 }] } satisfies Sample;
