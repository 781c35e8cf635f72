import { Clips, register } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';

/** The chest of the extra reward. It shines and hops while it can be claimed. */
export class item_heroBox extends UIbase {
  static {
    register(item_heroBox, 'item_heroBox');
  }

  setFull(full: boolean): void {
    if (full) this.playAnim();
    else this.stopAnim();
  }

  playAnim(): void {
    this.part('light').active = true;
    const chest = this.part('chest', Clips);
    if (!chest.playing) chest.play('hero_box');
  }

  stopAnim(): void {
    this.part('light').active = false;
    const chest = this.part('chest', Clips);
    chest.stop();
    chest.node.angle = 0;
    chest.node.setScale(1);
  }
}
