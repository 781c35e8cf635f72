import { Component, register, Skeleton } from '../../engine';
import { HeroData } from '../../hero/heroes/HeroData';
import { RoleData } from '../../hero/RoleData';
import { showSpine } from '../../ui/heroFigure';

/** Seconds between two shows of the rider's attack. */
const ATTACK_EVERY = 5;

/** The player's hero on a mount, who now and then swings a weapon. This component belongs on a skeleton's node. */
export class Rider extends Component {
  static {
    register(Rider, 'Rider');
  }

  private hero: Skeleton | undefined;

  /** With 0 the hero is on foot. */
  show(mountId: number): void {
    this.unscheduleAll();
    this.hero = undefined;
    const npcId = HeroData.Instance.heroId2NpcId(RoleData.Instance.rolebase.fashionId);
    if (!npcId) return;
    void showSpine(this.node.get(Skeleton)!, npcId, mountId, hero => {
      if (!mountId) return;
      this.hero = hero;
      this.unscheduleAll();
      this.schedule(() => void this.attack(hero), ATTACK_EVERY);
      void this.attack(hero);
    });
  }

  private async attack(hero: Skeleton): Promise<void> {
    if ((await hero.playOnce('ride_attack')) && this.hero === hero) hero.play('ride_idle', true);
  }
}
