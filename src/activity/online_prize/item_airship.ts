import { between } from '../../core/common/values';
import { Clips, Component, register, Skeleton, stopTweens, tween } from '../../engine';
import { openUI } from '../../ui/page/opening';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { OnlinePrizeData } from './OnlinePrizeData';

/** Units a second. */
const FULL_SPEED = 1000 / 30;
const TURNING_POINT = 360;
/** It pauses only this near to the middle. */
const PAUSE_RANGE = 300;

/** Flies to and fro over the main screen while a prize is due. */
export class item_airship extends Component {
  static {
    register(item_airship, 'item_airship');
  }

  static Instance: item_airship | undefined;

  private readonly motion = { speed: 0 };
  /** 1 to the right, -1 to the left. */
  private heading = 1;
  /** Taken up when the running animation completes. */
  private animation: 'move' | 'idle' = 'move';

  private get skeleton(): Skeleton {
    return this.node.first(Skeleton)!;
  }

  private get bobbing(): Clips {
    return this.node.first(Clips)!;
  }

  override onLoad(): void {
    item_airship.Instance = this;
    this.skeleton.events.on('complete', () => this.skeleton.play(this.animation, true));
  }

  override onDestroy(): void {
    stopTweens(this.motion);
    if (item_airship.Instance === this) item_airship.Instance = undefined;
  }

  init(): void {
    this.disappear();
    this.node.active = true;
    this.node.setPosition(-TURNING_POINT, 200);
    this.turn(1);
    this.motion.speed = FULL_SPEED;
    this.bobbing.play();
    this.skeleton.play('move', true);
    this.fly();
  }

  disappear(): void {
    this.unscheduleAll();
    stopTweens(this.motion);
    this.node.active = false;
  }

  onClick(): void {
    if (!OnlinePrizeData.Instance.getCanGet()) return;
    playSound(Effect_Enum.click);
    void openUI('UI_OnlinePrize');
  }

  override update(seconds: number): void {
    this.node.x += this.heading * this.motion.speed * seconds;
    if (this.node.x * this.heading < TURNING_POINT) return;
    // A long frame must not carry it off the screen.
    this.node.x = this.heading * TURNING_POINT;
    this.turn(-this.heading);
  }

  /** It is drawn looking to the right. */
  private turn(heading: number): void {
    this.heading = this.bobbing.node.scaleX = heading;
  }

  private fly(): void {
    this.animation = 'move';
    this.scheduleOnce(() => this.pause(), between(3, 7));
  }

  private pause(): void {
    if (Math.abs(this.node.x) > PAUSE_RANGE) {
      this.scheduleOnce(() => this.pause(), 1);
      return;
    }
    this.bobbing.speed = 0.1;
    this.animation = 'idle';
    tween(this.motion).to(1, { speed: FULL_SPEED / 10 });
    this.scheduleOnce(() => this.resume(), between(7, 12));
  }

  private resume(): void {
    this.bobbing.speed = 1;
    this.motion.speed = 0;
    tween(this.motion).to(1, { speed: FULL_SPEED });
    this.fly();
  }
}
