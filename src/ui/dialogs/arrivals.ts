import { EItemId } from '../../core/Enums';
import { Clips, game, Node, type Point, Sprite, tween } from '../../engine';
import { flyTo } from '../effects/movements';
import { UI_TopEffect } from '../feedback/UI_TopEffect';
import { item_tools } from '../items/item_tools';
import { openWindow } from '../neighbours';
import { UIFramework } from '../page/UIFramework';
import { Effect_Enum, playSound } from '../sound/SoundMgr';
import type { UIbase } from '../window/UIbase';

/** Where the main screen counts what a player gets. All else goes home, where the bag is. */
const counters: Readonly<Record<number, string>> = {
  [EItemId.coin]: 'coin',
  [EItemId.spar]: 'spar',
  [EItemId.stamina]: 'canCut',
};
const home = 'homeBtn';

/** Icons of one currency, and the most that fly at a time. */
const handful = 5;
const most = 16;
/** Side of a flying icon, and how far a handful bursts apart. */
const size = 56;
const burst = 60;

interface Flight {
  picture: string;
  from: Point;
  target: string;
  /** Called when it arrives. */
  counted?: (() => void) | undefined;
}

/** Lets rewards fly from their icons to where the main screen counts them, also over other windows. */
export function sendRewards(icons: readonly Node[]): void {
  const main = UIFramework.instance.getOpen('UI_Main');
  // A page that fills the screen hides the main one.
  if (!main?.page?.node.opacity) return;
  const flights = icons.flatMap((icon): Flight[] => {
    const picture = icon.active && icon.find('icon')?.get(Sprite)?.path;
    if (!picture) return [];
    const { config, num = 0 } = icon.get(item_tools)?.item ?? {};
    const id = Number(config?.Id);
    const counter = counters[id];
    const flight = { picture, from: icon.worldPosition, target: counter ?? home };
    const first = { ...flight, counted: openWindow('UI_Main')?.replayGain(id, num) };
    return [first, ...Array.from({ length: counter ? handful - 1 : 0 }, () => flight)];
  });
  // The window is about to close. What it covered shows a frame later.
  if (flights.length) void game.nextFrame().then(() => take(main, flights));
}

function take(main: UIbase, flights: readonly Flight[]): void {
  const layer = UIFramework.instance.isUImain() ? main.node.find('MiddleSection') : UI_TopEffect.Instance?.node;
  flights.forEach(({ picture, from, target, counted }, i) => {
    const counter = main.node.find(target);
    if (!layer?.activeInHierarchy || !counter?.activeInHierarchy || i >= most) {
      counted?.();
      return;
    }
    const icon = layer.addChild(new Node('reward'));
    icon.add(Sprite, { path: picture });
    icon.setSize(size, size);
    const { x, y } = layer.toLocal(from.x, from.y);
    icon.setPosition(x, y);
    // Evenly around, whatever their number.
    const angle = i * 2.4;
    tween(icon)
      .to(0.16, { x: x + burst * Math.cos(angle), y: y + burst * Math.sin(angle) }, 'quadOut')
      .delay(i * 0.04)
      .call(() => {
        flyTo(icon, counter.worldPosition, 0.45, 'quadIn').call(() => {
          icon.destroy();
          swell(counter);
          if (!counted) return;
          counted();
          playSound(Effect_Enum.coin);
        });
      });
  });
}

function swell(counter: Node): void {
  if (!counter.valid) return;
  const clips = counter.get(Clips);
  if (clips) clips.play();
  else tween(counter).to(0.07, { scale: 1.16 }, 'quadOut').to(0.07, { scale: 1 }, 'quadIn');
}
