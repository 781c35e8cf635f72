import { type Node, register } from '../../engine';
import { UIbase } from '../window/UIbase';

/** Blocks the whole screen while a request or a change of scene is under way. Its caller hides it again. */
export class UI_Wait extends UIbase {
  static {
    register(UI_Wait, 'UI_Wait');
  }

  static override Instance: UI_Wait | undefined;

  private aniNode!: Node;
  private bg!: Node;
  private blocks = true;
  /** The animation tells of the block. */
  private tells = true;
  /** It tells that an answer is late. */
  private late = false;
  private readonly showLater = () => this.showAni();

  override _onLoad(): void {
    this.aniNode = this.part('aniNode');
    this.bg = this.part('bg');
  }

  /** Whether it darkens the screen. */
  get covers(): boolean {
    return this.blocks && this.bg.opacity > 0;
  }

  /** The screen is blocked at once. The animation comes after `delay` seconds; never when that is negative. */
  toggle(show = true, delay = 0, visuals = true): void {
    this.unschedule(this.showLater);
    this.blocks = show;
    this.bg.opacity = visuals ? 255 : 0;
    this.tells = show && visuals && delay === 0;
    this.refresh();
    if (show && visuals && delay > 0) this.scheduleOnce(this.showLater, delay);
  }

  /** The animation alone, which keeps nobody from going on. */
  showLate(late: boolean): void {
    this.late = late;
    this.refresh();
  }

  private refresh(): void {
    this.node.active = this.blocks || this.late;
    this.bg.active = this.blocks;
    this.aniNode.active = this.tells || this.late;
  }

  /** Blocks the screen without a sign of it. */
  stopAll(): void {
    this.toggle(true, -1, false);
  }

  showAni(): void {
    this.tells = true;
    this.refresh();
  }
}
