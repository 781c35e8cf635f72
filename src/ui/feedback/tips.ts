import { COMMON_MSG, ROLE_MSG, SMALL_EFFECT, SMALL_PREFEB } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { i18nLanguage, type TextValues } from '../../core/language';
import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import { type Component, game, type Node } from '../../engine';
import { item_tipsNode } from './item_tipsNode';
import { UI_TopEffect } from './UI_TopEffect';

/** How many tips show at once. */
const maxTips = 3;

/** Puts a widget from its pool on the page for effects and shows it there at once. Without that page nothing happens. */
async function addWidget(url: string, add: (widget: Node, page: UI_TopEffect) => void): Promise<void> {
  if (!UI_TopEffect.Instance) return;
  const [node] = await getPoolNodeByUrl(url);
  const page = UI_TopEffect.Instance;
  if (!page) {
    nodeBackToPool(node);
    return;
  }
  node!.active = true;
  add(node!, page);
}

/** Shows a text, or that of a key, for a moment. Without the page for effects nothing is shown. */
export async function showTips(key: string, values?: TextValues): Promise<void> {
  const text = i18nLanguage(key, values);
  try {
    await addWidget(SMALL_PREFEB.MainUITips, (node, page) => {
      const { tips } = page;
      tips.addChild(node);
      page.clearHead();
      node.get(item_tipsNode)!.show(text);
      const older = tips.children.slice(0, -1).map(tip => tip.get(item_tipsNode)!);
      for (const tip of older.splice(0, tips.children.length - maxTips)) tip.display();
      for (const tip of older) tip.moveUp(node.height);
    });
  } catch (error) {
    logger.error(`The tip "${text}" cannot be shown`, error);
  }
}

/** The widget that rolls from the old fight power to the new one. */
interface PowerChange extends Component {
  init(oldPower: number, change: number): void;
}

/** Milliseconds in which several changes count as one. */
const powerDelay = 50;

let cancelPower: (() => void) | undefined;

/** Draws and battles under way whose worth is not told yet, and the change that they have brought. */
let secrets = 0;
const nothing = { oldPower: 0, change: 0 };
let secret = nothing;

/** The next player is not told what the former one has gained. */
function forgetPower(): void {
  cancelPower?.();
  cancelPower = undefined;
  secret = nothing;
}
EventMgr.Instance.GameEvent.Register(COMMON_MSG.CLEAR_DATA, forgetPower, {});

/** Keeps changes of the fight power back until what it returns is called. */
export function holdPower(): () => void {
  let held = true;
  secrets++;
  return () => {
    if (!held) return;
    held = false;
    if (--secrets) return;
    const { oldPower, change } = secret;
    secret = nothing;
    addPowerAni(oldPower, change);
    EventMgr.Instance.GameEvent.Dispatch(ROLE_MSG.POWER_RESET);
  };
}

/** How much of the fight power the player does not know of yet. */
export const untoldPower = (): number => secret.change;

/** The player watches how the fight power changes, or is about to. */
export const isPowerRolling = (): boolean =>
  Boolean(cancelPower ?? UI_TopEffect.Instance?.node.first('item_powerChange'));

/** Runs a draw. The change of the fight power that it brings is shown when it is over. */
export async function withoutTellingPower<T>(draw: () => Promise<T>): Promise<T> {
  const tell = holdPower();
  try {
    return await draw();
  } finally {
    tell();
  }
}

/** Shows how the fight power changes; of several changes in a row the last. */
export function addPowerAni(oldPower: number, change: number): void {
  if (!change) return;
  if (secrets) {
    secret = { oldPower: secret.change ? secret.oldPower : oldPower, change: secret.change + change };
    return;
  }
  cancelPower?.();
  const cancel = game.after(powerDelay, async () => {
    try {
      await addWidget(SMALL_EFFECT.item_powerChange, (node, page) => {
        page.node.addChild(node);
        (node.get('item_powerChange') as PowerChange).init(oldPower, change);
      });
    } catch (error) {
      logger.error('The change of the fight power cannot be shown', error);
    }
    if (cancelPower === cancel) cancelPower = undefined;
  });
  cancelPower = cancel;
}
