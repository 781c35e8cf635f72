import { register } from '../../engine';
import type { FishInfo } from '../FishRecord';
import { FishCard } from './FishCard';

/** A tank fish in the carousel of the compare popup. */
export class item_fish_oldfish extends FishCard {
  static {
    register(item_fish_oldfish, 'item_fish_oldfish');
  }

  private chosen: (() => void) | undefined;

  init(fish: FishInfo, chosen: () => void): void {
    this.chosen = chosen;
    this.showFish(fish);
  }

  showSelected(on: boolean): void {
    this.part('selected').active = on;
  }

  chose(): void {
    this.chosen?.();
  }
}
