import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { Button, game, type Node, type TouchInfo, tween } from '../../engine';

const pressedScale = 0.9;
const pressSeconds = 0.1;

/** Taps the target of a forced step in the player's place, whose own tap the click mask has taken. */
export async function replayTap(target: Node, touch: TouchInfo): Promise<void> {
  const button = target.get(Button) ?? target.first(Button);
  const first = button?.clickEvents[0];
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLICK, first);
  if (button?.interactable && first && first.component !== 'item_funUnlockCtr') {
    logger.log('guide 触发了按钮事件,触发类型1');
    if (button.transition === 'scale') press(button.face ?? button.node);
    button.click(touch);
    return;
  }
  // Without a handler of its own the node listens to touches; a button presses itself then.
  logger.log('guide 触发了按钮事件,触发类型2');
  const node = button?.node ?? target;
  node.deliver('touch-start', touch, 'bubble');
  await game.nextFrame();
  if (node.valid) node.deliver('touch-end', touch, 'bubble');
}

const pressing = new WeakSet<Node>();

function press(face: Node): void {
  if (pressing.has(face)) return;
  pressing.add(face);
  const scale = face.scaleX;
  void tween(face)
    .to(pressSeconds, { scale: scale * pressedScale })
    .to(pressSeconds, { scale })
    .done.then(() => {
      pressing.delete(face);
      if (face.valid) face.setScale(scale);
    });
}
