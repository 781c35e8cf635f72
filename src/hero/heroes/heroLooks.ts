import { type Node, Sprite } from '../../engine';
import { HeroData } from './HeroData';

/** The head of a hero, or an empty one. */
export const heroHead = (heroId: number): string => HeroData.Instance.getHeroIcon(heroId) || 'Heads/frame_head_bg';

/** Shows a stage on a row of five stars. */
export function showStars(stars: Node, stage: number): void {
  const { num, color } = HeroData.Instance.starInfo(stage);
  for (const [i, star] of stars.children.entries()) {
    const sprite = star.get(Sprite)!;
    sprite.path = color;
    sprite.grey = i >= num;
  }
}
