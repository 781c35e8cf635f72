import { EConfirmType } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';

export default {
  args: [
    EConfirmType.cancel_and_confirm,
    '放生<color=#C154C8>焰尾灵狐</color>后将返还全部养成材料，确定要和它道别吗？',
  ],
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
