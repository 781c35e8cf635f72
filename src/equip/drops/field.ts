import { SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl } from '../../core/pool/ObjectPool';
import type { Label, Node, Point } from '../../engine';
import { UIFramework } from '../../ui/page/UIFramework';
import type { UIbase } from '../../ui/window/UIbase';
import type { Piece } from '../worn/WornEquipment';
import type { item_dropEquip } from './item_dropEquip';

/** What dropped pieces need of the page on which they lie. */
interface Field extends UIbase {
  dropNodes: item_dropEquip[];
  /** Where pieces come out of the stake, in the world. */
  dropOrigin(): Point;
  setEquipPauseEnd(): void;
  teamPickEquip(first?: Piece): Promise<boolean>;
}

/** What they and the automatic mode need of the main screen. */
interface MainScreen extends UIbase {
  golds: Label;
  showAddPower(): void;
  startAutoMode(): void;
  stopAutoMode(): void;
}

export const field = (): Field | undefined => UIFramework.instance?.getOpen<Field>('Scene_main');
export const mainScreen = (): MainScreen | undefined => UIFramework.instance?.getOpen<MainScreen>('UI_Main');

/** The layer of the main screen on which icons fly. */
export const flightLayer = (): Node | undefined => mainScreen()?.get('MiddleSection');

/** The icon of a piece on the field. */
export const dropNodeOf = (id: number): item_dropEquip | undefined =>
  field()?.dropNodes.find(drop => drop.item?.id === id);

/** Icons out of a pool; none when their layout cannot be loaded, since the game goes on without them. */
export function pooledIcons(layout: keyof typeof SMALL_PREFEB, count = 1): Promise<Node[]> {
  return getPoolNodeByUrl(SMALL_PREFEB[layout], count).catch(error => {
    logger.error(`The icons ${layout} cannot be shown`, error);
    return [];
  });
}
