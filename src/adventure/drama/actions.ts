import { SpinePlayer } from '../../battle/view/SpinePlayer';
import { logger } from '../../core/Logger';
import type { DramaActRecord } from '../../data/store/cells';
import { Button, Clips, type Node, type Point, Skeleton, type Tween, tween } from '../../engine';
import { SoundMgr } from '../../ui/sound/SoundMgr';
import { StoryMgr } from '../story/StoryMgr';
import { DramaAction, DramaHelper, type Milliseconds } from './DramaAction';
import type { DramaContext } from './DramaContext';

/** Seconds in which an object vanishes. */
const fadeTime = 0.2;

interface OnObject {
  objName: string;
  delay?: Milliseconds;
}

class DramaAction_Show extends DramaAction<OnObject & { position?: string; scale?: string; hideDelay?: Milliseconds }> {
  protected async _exec(): Promise<void> {
    const { objName, delay, position, scale, hideDelay } = this.data;
    await this.wait(delay);
    const node = this.context.findObject(objName);
    if (scale) {
      const { x, y } = DramaHelper.toVec3(scale);
      node.setScale(x, y);
    }
    if (position) {
      const { x, y } = this.worldPoint(position);
      node.setWorldPosition(x, y);
    }
    node.active = true;
    if (!hideDelay) return;
    await this.wait(hideDelay);
    node.active = false;
  }
}

class DramaAction_Hide extends DramaAction<OnObject> {
  protected async _exec(): Promise<void> {
    await this.wait(this.data.delay);
    const node = this.context.findObject(this.data.objName);
    await tween(node).to(fadeTime, { opacity: 0 }).done;
    node.active = false;
    node.opacity = 255;
  }
}

class DramaAction_Delay extends DramaAction<{ delay: Milliseconds }> {
  protected _exec(): Promise<void> {
    return this.wait(this.data.delay);
  }
}

class DramaAction_Dialog extends DramaAction<{ id: number | string }> {
  protected _exec(): Promise<void> {
    return StoryMgr.Instance.runStory(Number(this.data.id), undefined, true);
  }

  override onSkip(): void {
    StoryMgr.Instance.closeStory();
  }
}

function moveInWorld(node: Node, end: Point, seconds: number): Tween<Node> {
  const { x, y } = node.parent!.toLocal(end.x, end.y);
  return tween(node).to(Number(seconds), { x, y });
}

/** `dura` is in seconds. */
class DramaAction_Move extends DramaAction<{ objName: string; end: string; dura: number }> {
  protected _exec(): Promise<unknown> {
    const { objName, end, dura } = this.data;
    return moveInWorld(this.context.findObject(objName), this.worldPoint(end), dura).done;
  }
}

class DramaAction_MoveTo extends DramaAction<{ objName: string; targetName: string; dura: number; offset?: string }> {
  private movement: Tween<Node> | undefined;

  protected _exec(): Promise<unknown> {
    const { objName, targetName, dura, offset = '0,0' } = this.data;
    const target = this.context.findObject(targetName).worldPosition;
    const origin = this.worldPoint('0,0');
    const shifted = this.worldPoint(offset);
    const end = { x: target.x + shifted.x - origin.x, y: target.y + shifted.y - origin.y };
    this.movement = moveInWorld(this.context.findObject(objName), end, dura);
    return this.movement.done;
  }

  override onSkip(): void {
    this.movement?.stop();
  }
}

class DramaAction_PlaySpine extends DramaAction<OnObject & { aniName: string; loop: boolean; autoIdle?: boolean }> {
  protected async _exec(): Promise<void> {
    const { objName, delay, aniName, loop, autoIdle = true } = this.data;
    await this.wait(delay);
    const skeleton = this.context.findObject(objName).first(Skeleton);
    if (!skeleton?.has(aniName)) return;
    SpinePlayer.PlayAnimation(skeleton, aniName, loop, undefined, true);
    await this.wait(skeleton.length(aniName) * 1000);
    // Another action may have begun its own animation meanwhile.
    if (autoIdle && skeleton.valid && [aniName, ''].includes(skeleton.animation)) {
      SpinePlayer.PlayAnimation(skeleton, 'idle', true);
    }
  }
}

class DramaAction_PlayAnim extends DramaAction<OnObject & { dura?: Milliseconds }> {
  protected async _exec(): Promise<void> {
    const { objName, delay, dura } = this.data;
    await this.wait(delay);
    const clips = this.context.findObject(objName).first(Clips);
    clips?.play();
    await this.wait(dura || (clips?.length() ?? 0) * 1000);
  }
}

class DramaAction_PlaySound extends DramaAction<{ path: string; delay?: Milliseconds }> {
  protected async _exec(): Promise<void> {
    await this.wait(this.data.delay);
    if (!this.context.ended) void SoundMgr.Instance.PlaySound(this.data.path);
  }
}

/** Shakes the object's parent. `setting`: milliseconds of half a swing, its height, milliseconds of the return, swings. */
class DramaAction_ShakeScreen extends DramaAction<OnObject & { setting: string }> {
  protected async _exec(): Promise<void> {
    const { objName, delay, setting } = this.data;
    const [half = 0, height = 0, reset = 0, swings] = setting.split(':').map(Number);
    await this.wait(delay);
    const stage = this.context.findObject(objName).parent!;
    const { y } = stage;
    await tween(stage)
      .repeat(swings || 3, swing => swing.to(half / 1000, { y: y + height }).to(half / 1000, { y }))
      .to(reset / 1000, { y }).done;
  }
}

class DramaAction_Click extends DramaAction<{ objName: string }> {
  protected async _exec(): Promise<void> {
    const button = this.context.findObject(this.data.objName).get(Button);
    if (!button) return;
    await new Promise<void>(tapped => {
      button.dramaClick = tapped;
    });
  }
}

const kinds: Record<string, new (context: DramaContext, data: never) => DramaAction> = {
  Show: DramaAction_Show,
  Dialog: DramaAction_Dialog,
  Move: DramaAction_Move,
  MoveTo: DramaAction_MoveTo,
  PlaySpine: DramaAction_PlaySpine,
  Click: DramaAction_Click,
  Hide: DramaAction_Hide,
  Delay: DramaAction_Delay,
  PlaySound: DramaAction_PlaySound,
  ShakeScreen: DramaAction_ShakeScreen,
  PlayAnim: DramaAction_PlayAnim,
};

export class DramaActionFactory {
  /** Nothing, and a line in the log, for an unknown kind of action. */
  static get(context: DramaContext, { action, params }: DramaActRecord['actions'][number]): DramaAction | undefined {
    logger.log(`drama action ${action}`);
    const Kind = kinds[action];
    if (!Kind) logger.error(`There is no drama action "${action}"`);
    return Kind && new Kind(context, params as never);
  }
}
