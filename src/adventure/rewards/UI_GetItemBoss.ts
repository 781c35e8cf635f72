import { register, ScrollView } from '../../engine';
import { bindItems, type ItemEntry, joyOf, lightOf } from '../../ui/items/bindItems';
import { Festivity, Joy } from '../../ui/kit';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { G_LootDropAdventureMgr } from '../field/LootDropAdventureMgr';

/** Width of an icon, the room between two, and the most that the strip takes before it scrolls. */
export const strip = { icon: 116, gap: 10, widest: 680 };

/** All that a summoned boss has left, in one strip. */
export class UI_GetItemBoss extends MiddleWindow {
  static {
    register(UI_GetItemBoss, 'UI_GetItemBoss');
  }

  private cb: (() => void) | undefined;

  override init(list: readonly ItemEntry[], closed?: () => void): void {
    playSound(Effect_Enum.getitem);
    this.cb = closed;
    const revealed = this.part('aniNode', Festivity).celebrate(Math.max(Joy.large, joyOf(list)), lightOf(list));
    const width = strip.gap * Math.max(list.length - 1, 0) + strip.icon * list.length;
    const view = this.part('scView', ScrollView);
    this.part('prizeList').width = width;
    view.node.width = Math.min(strip.widest, width);
    view.scrollToLeft();
    void revealed.then(() => bindItems(this.part('prizeList'), list));
  }

  override _beforeClose(): void {
    const { cb } = this;
    this.cb = undefined;
    cb?.();
  }

  /** However it closes, the stake button takes taps again. */
  override OnDisable(): void {
    G_LootDropAdventureMgr.m_drop = [];
  }
}
