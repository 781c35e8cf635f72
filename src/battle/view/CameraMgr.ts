import { game } from '../../engine';

/** Decides which layers are in the picture. "DEFAULT", "UI_2D" and "LOOT_NPC" are until somebody removes them. */
export class CameraMgr {
  static readonly instance = new CameraMgr();

  addLayer(layer: string): void {
    game.showLayer(layer, true);
  }

  removeLayer(layer: string): void {
    game.showLayer(layer, false);
  }
}
