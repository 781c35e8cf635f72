import { findData } from '../core/DataMgr';
import { COMMON_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { WS } from '../net/WS';
import { openWindow } from '../ui/neighbours';

/** Data that a role leaves behind, since its owners do not drop it by themselves. */
const leftBehind = [
  'LootDropAdventureMgr',
  'LootDropNpcMgr',
  'ChatData',
  'ActivityData',
  'PetData',
  'AnvilDta',
] as const;

/** Ends the role's game and goes back to the choice of servers, with the same account. */
export function leaveGame(): void {
  for (const name of leftBehind) (findData(name) as { clear?(): void } | undefined)?.clear?.();
  WS.end();
  openWindow('UI_guide')?.over();
  const { GameEvent } = EventMgr.Instance;
  GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
  GameEvent.Dispatch(COMMON_MSG.RE_LOGIN);
}
