import { DATA_CHANGE, EConfirmType } from '../../core/Enums';
import type { EventId } from '../../core/EventMgr';
import type { Cost } from '../../data/access/PetCFGUtils';
import type { Node, Prefab } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { showChildren } from '../../ui/items/cells';
import { setTone } from '../../ui/kit';
import { ScreenHeight } from '../../ui/kit/heights';
import { openUI } from '../../ui/page/opening';
import type { UIbase } from '../../ui/window/UIbase';

/** Shows one child for each entry and has `show` fill it. */
export function fill<T>(
  container: Node,
  layout: Prefab,
  entries: readonly T[],
  show: (node: Node, entry: T, index: number) => unknown,
): void {
  for (const [index, node] of showChildren(container, entries.length, layout).entries())
    show(node, entries[index]!, index);
}

/**
 * Redraws a window at once on these events, and shortly after any other change of the pet record, such as the one
 * that comes with a reconnect when a reply was lost.
 */
export function followPets(view: UIbase, redraw: () => void, ...events: EventId[]): void {
  const ifShown = () => view.node.activeInHierarchy && redraw.call(view);
  for (const event of events) view.on(event, ifShown);
  view.onChangeOf(DATA_CHANGE.PET_DATA, () => ifShown());
}

interface Matter {
  /** A layout for the dialog, which is shown with the pet. */
  content?: string;
  petId?: number;
  /** A yes cannot be undone. */
  loses?: boolean;
  /** What a yes costs: the caller then checks it with `canPay`. */
  costs?: readonly Cost[];
}

/** Asks the player. */
export async function confirmed(text: string, { content, petId, loses, costs = [] }: Matter = {}): Promise<boolean> {
  const dialog = await openUI('UI_ConfirmDialog', EConfirmType.cancel_and_confirm, text);
  if (loses && dialog) setTone(dialog.part('btn_confirm'), 'red');
  dialog?.showPrice(() => costs);
  if (content) void dialog?.SetContent(`UI/mainPage/window/pet/${content}`, petId);
  return answerOf(dialog);
}

export function answerOf(dialog: UIbase | null): Promise<boolean> {
  return new Promise(resolve => {
    if (dialog) dialog.CallBack = yes => resolve(Boolean(yes));
    else resolve(false);
  });
}

/** Whether the player holds all of these. If not, a popup tells where to get the first that is short. */
export function canPay(costs: readonly Cost[]): boolean {
  return costs.every(({ Id, num }) => GameMgr.Instance.checkItemEnough(Id, num, true));
}

/** For the `setup` of a popup as high as the screen: leaves only `room` above and below its panel. */
export const leaving = (room: number) => (frame: Node) => {
  frame.get(ScreenHeight)!.less = room;
};
