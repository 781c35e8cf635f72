import { SMALL_EFFECT } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import { type Node, register, Skeleton } from '../../engine';
import { item_dropRes } from '../../equip/drops/item_dropRes';
import { RoleData } from '../../hero/RoleData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { playEffect } from '../../ui/effects/effects';
import { showSpine } from '../../ui/heroFigure';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase } from '../../ui/window/UIbase';
import { FishData } from '../FishData';
import { type FishRow, fishRow } from '../FishRecord';
import { E_FISH_TYPE, E_Rod_Animaions } from '../fishRules';
import { item_fish_rodNode } from '../rod/item_fish_rodNode';
import { item_fish_pondExp } from './item_fish_pondExp';

const effects = SMALL_EFFECT.item_fish_water1.replace(/[^/]+$/, '');
/** How large a catch hangs on the hook, by its type. */
const catchScales: Record<number, number> = {
  [E_FISH_TYPE.type_2]: 1.35,
  [E_FISH_TYPE.type_3]: 1.9,
  [E_FISH_TYPE.type_4]: 1.15,
};
/** Seconds after which the experience has reached the bar. */
const flightTime = 1;

/** The angler needs both hands for the rod. */
function disarm(hero: Skeleton): void {
  const { data } = hero;
  if (!data) return;
  const slots = data.slots.map(slot =>
    ['weapon', 'second'].includes(slot.name) ? { name: slot.name, bone: slot.bone } : slot,
  );
  hero.data = { ...data, slots };
}

/** The part of the fishing window that moves: angler, rod, catch, splashes and flying experience. */
export class PondScene extends UIbase {
  static {
    register(PondScene, 'PondScene');
  }

  get rodComp(): item_fish_rodNode {
    return this.part('rod', item_fish_rodNode);
  }

  protected get pondExp(): item_fish_pondExp {
    return this.part('item_fish_pondExp', item_fish_pondExp);
  }

  override InitUI(): void {
    // The stage is scaled with the scenery; flying icons pass over the buttons.
    const scene = this.node.child('scene')!;
    scene.addChild(this.part('stage'));
    scene.addChild(this.part('water')).siblingIndex = 0;
    this.node.addChild(this.part('fishExpEffect'));
    this.part('rod', Skeleton).follow('line_point', this.part('fishPoint'));
  }

  protected showAngler(): void {
    const { npcId } = RoleData.Instance;
    if (npcId) void showSpine(this.part('angler', Skeleton), npcId, 0, disarm);
  }

  idle(): void {
    this.rodComp.playLoop(E_Rod_Animaions.idle);
  }

  /** Fetches the figure of the pending catch while it is still under water. */
  preLoadFish(): void {
    this.loadCatch().catch(error => logger.warn('A catch cannot be loaded', error));
  }

  /** Hangs the pending catch on the hook; without one the hook is empty. */
  setRodFish(): void {
    const shown = FishData.Instance.pendingCatch !== undefined;
    this.part('item_fish_spine').opacity = shown ? 255 : 0;
    if (shown) this.preLoadFish();
  }

  clearRodFish(): void {
    this.part('item_fish_spine').opacity = 0;
  }

  waterEffect({ config }: FishRow): void {
    playSound(Effect_Enum.fish_water_2);
    void playEffect(this.part(config.WaterAnim), effects + config.WaterAnim);
  }

  expFlyEffect(count = 10): void {
    const from = this.part('fishPoint').worldPosition;
    const layer = this.part('fishExpEffect');
    const bar = this.pondExp;
    const fly = (icons: Node[]) => {
      if (!layer.activeInHierarchy) {
        icons.forEach(nodeBackToPool);
        return;
      }
      for (const icon of icons) {
        icon.active = true;
        layer.addChild(icon);
        icon.get(item_dropRes)!.dropAni(from, bar.node, 0.8, -150);
      }
      this.scheduleOnce(() => bar.showAddExp(), flightTime);
    };
    getPoolNodeByUrl(SMALL_EFFECT.item_fishingexp, count)
      .then(fly)
      .catch(error => logger.error('The experience icons cannot be shown', error));
  }

  /** Every picture has a skeleton of its own, so no texture is swapped in shared data. */
  private async loadCatch(): Promise<void> {
    const fish = FishData.Instance.pendingCatch;
    const config = fish && fishRow(fish)?.config;
    if (!config) return;
    const figure = this.part('item_fish_spine', Skeleton);
    if (!(await BundleMgr.loadSpine(`Fish/${config.BiteSpine}`, figure))) return;
    figure.node.setScale(catchScales[config.Type] ?? 1);
    figure.play('animation', true);
  }
}
