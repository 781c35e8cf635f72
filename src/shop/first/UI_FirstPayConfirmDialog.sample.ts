import { EConfirmType } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';

export default { args: [EConfirmType.cancel_and_confirm, '', { RMB: 6 }] } satisfies Sample;
