import type { Sample } from '../../gallery/sample';
import { GiftCell, giftEntries } from './GiftCell';

export default { after: cell => cell.get(GiftCell)!.UpdateContent(giftEntries(9002, () => 2)[2]!) } satisfies Sample;
