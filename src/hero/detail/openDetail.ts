import type { serverproto } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import type { UIbase } from '../../ui/window/UIbase';

type Detail = serverproto.OtherPlayerDetailInfo;

let latest = '';

/**
 * Shows a player whose details come by an event's own request. `owner` is the part that was tapped. Of several heads that
 * were tapped before the first answer came, the last one counts.
 */
export async function openDetail(
  owner: UIbase,
  uid: string,
  load: () => Promise<Detail | null | undefined>,
): Promise<void> {
  latest = uid;
  const detail = await owner.ask(load, { reads: true });
  if (detail && uid === latest) void openUI('UI_RoleInfo', uid, detail);
}
