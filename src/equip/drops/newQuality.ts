import { ELocalStorage } from '../../core/ELocalStorage';
import { SMALL_EFFECT } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import { Clips, Label, type Node, type Point, parseColor, Sprite } from '../../engine';
import { UI_TopEffect } from '../../ui/feedback/UI_TopEffect';
import { headlineOver } from '../../ui/kit/headline';
import { inkOnPlate } from '../../ui/kit/inks';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { EquipData } from '../EquipData';
import type { Piece } from '../worn/WornEquipment';

/** Purple: from this quality on, the first piece is announced in words, too. */
const leastAnnounced = 4;

/** The highest of some qualities and of a remembered one, which is brought up to date. */
function best(key: ELocalStorage, ...qualities: number[]): number {
  const known = Number(LocalStorage.get(key) ?? 0);
  const highest = Math.max(known, ...qualities);
  if (highest > known) LocalStorage.set(key, highest);
  return highest;
}

async function playOnce(url: string, layer: Node | undefined, place: (node: Node) => void): Promise<void> {
  try {
    const [node] = await getPoolNodeByUrl(url);
    if (node && layer?.valid) {
      node.active = true;
      layer.addChild(node);
      place(node);
      await node.get(Clips)!.playOnce();
    }
    nodeBackToPool(node);
  } catch (error) {
    logger.error(`${url} cannot be shown`, error);
  }
}

/**
 * Celebrates a dropped piece whose quality the player has never worn: a beam where it comes from, and words for the
 * first one that ever dropped. Nothing waits for it.
 */
export function celebrateQuality({ quality }: Piece, layer: Node, from: Point): void {
  const equipment = EquipData.Instance;
  const worn = best(ELocalStorage.bestWornQuality, ...equipment.equips.map(piece => piece.quality));
  if (quality <= Math.max(1, worn)) return;
  const color = equipment.getQualityColor(quality);
  void playOnce(SMALL_EFFECT.newQuality, layer, beam => {
    beam.setWorldPosition(from.x, from.y);
    for (const light of beam.all(Sprite)) light.color = color;
  });
  if (quality < leastAnnounced || quality <= best(ELocalStorage.bestDroppedQuality)) return;
  best(ELocalStorage.bestDroppedQuality, quality);
  void announce(quality, layer);
}

/** In words, once no other great news is on the screen: the field goes on under it. */
async function announce(quality: number, field: Node): Promise<void> {
  await headlineOver();
  if (!field.valid) return;
  const equipment = EquipData.Instance;
  const color = equipment.getQualityColor(quality);
  playSound(Effect_Enum.getitem);
  await playOnce(SMALL_EFFECT.item_firstQuality, UI_TopEffect.Instance?.node, words => {
    words.find('rays')!.get(Sprite)!.color = color;
    const label = words.first(Label)!;
    label.text = i18nLanguage('txt_equip_firstQuality', { quality: equipment.getQualityLabel(quality) });
    label.color = inkOnPlate(parseColor(color));
  });
}
