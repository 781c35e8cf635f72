import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { Component, type Element, type NodeProps, register, Skeleton } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showSpine } from '../../ui/heroFigure';

/** Rider and mount together are drawn smaller, so that they need little more room than somebody on foot. */
const mountedScale = 0.69;
const petScale = 0.54;

/** The `NpcCfg` id of a hero's figure. */
export const npcOfHero = (heroId: number): number | undefined => TableHelper.getConfig('HeroCfg', heroId)?.NPCID;

/** Another player's figure standing idle, on its mount and beside its pet. */
export class PlayerFigureView extends Component {
  static {
    register(PlayerFigureView, 'PlayerFigureView');
  }

  private shown = '';

  /** Nothing is loaded again for the same three. Without an NPC the place stays empty. */
  show(npcId: number | undefined, mountId = 0, petId = 0): void {
    const key = `${npcId}/${mountId}/${petId}`;
    if (key === this.shown) return;
    this.shown = key;
    const hero = this.node.child('spine')!;
    hero.active = Boolean(npcId);
    if (npcId) void showSpine(hero.get(Skeleton)!, npcId, mountId, () => hero.setScale(mountId ? mountedScale : 1));
    this.showPet(npcId ? petId : 0).catch(error => logger.warn('A pet cannot be shown', error));
  }

  private async showPet(petId: number): Promise<void> {
    const node = this.node.child('petAvatar')!;
    const skeleton = node.get(Skeleton)!;
    const npc = TableHelper.getConfig('NpcCfg', TableHelper.getConfig('PetCfg', petId)?.PetImg);
    BundleMgr.setSpine(skeleton, null);
    if (!npc?.spinePath || !(await BundleMgr.loadSpine(npc.spinePath, skeleton))) return;
    node.setScale(petScale * (npc.UIScale || 1));
    skeleton.play('idle', true);
  }
}

/** The figure stands on the node's origin, about 210 high at scale 1, and looks to the right. */
export function PlayerFigure({ name = 'figure', ...props }: NodeProps): Element {
  return (
    <node name={name} {...props} use={PlayerFigureView}>
      <skeleton name="spine" />
      <skeleton name="petAvatar" x={-92} y={-8} />
    </node>
  );
}
