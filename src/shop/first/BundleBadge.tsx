import type { Element } from '../../engine';
import { colors, Text } from '../../ui/kit';

/** The discount of the bundle, on the corner of its button. */
export function BundleBadge(): Element {
  return (
    <sprite src="UIMainWin/UI_Pay_Res/seal" w={76} h={76} angle={-12} margins={{ right: -26, top: -36 }}>
      <Text role="count" size={20} lineHeight={21} color={colors.shine} text="txt_rechargefirst_count" />
    </sprite>
  );
}
