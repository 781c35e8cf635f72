import { game, register } from '../../engine';
import { openWindow } from '../../ui/neighbours';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase } from '../../ui/window/UIbase';
import { RoleData } from '../RoleData';

/** Milliseconds after which the overlay goes, whatever became of the level that it was shown for. */
const longest = 5000;
/** Milliseconds that the light of a new level takes. */
const lightTime = 2000;

/** The light over the role panel while the role gains a level. Breaking down equipment waits for its end. */
export class item_LevelUp extends UIbase {
  static {
    register(item_LevelUp, 'item_LevelUp');
  }

  static override Instance: item_LevelUp | undefined;
  /** Lets the role panel show the level that the role has now. */
  static settle: () => void = () => {};

  private cb: (() => void) | undefined;
  private cancelClose: () => void = () => {};

  override _onLoad(): void {
    this.node.active = false;
  }

  override _onDestroy(): void {
    this.cancelClose();
    this.release();
  }

  /** Ends at once when no new level waits to be shown, else when it has been. */
  checkLevelUp(): Promise<void> {
    if (RoleData.Instance.addLevelTeam.length === 0) return Promise.resolve();
    return new Promise(done => this.preshow(done));
  }

  preshow(done: () => void): void {
    this.release();
    this.cb = done;
    this.node.active = true;
    openWindow('UI_GM')?.close();
    this.closeAfter(longest);
  }

  /** The bar of the old level is full. */
  show(): void {
    playSound(Effect_Enum.levelup);
    this.closeAfter(lightTime);
  }

  override close(): void {
    this.cancelClose();
    item_LevelUp.settle();
    this.release();
    this.node.active = false;
  }

  /** Closes the overlay after `milliseconds`, in place of an earlier time. */
  closeAfter(milliseconds: number): void {
    this.cancelClose();
    this.cancelClose = game.after(milliseconds, () => this.close());
  }

  private release(): void {
    const done = this.cb;
    this.cb = undefined;
    done?.();
  }
}
