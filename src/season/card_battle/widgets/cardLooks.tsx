import { TableHelper } from '../../../core/TableHelper';
import type { Element, NodeProps } from '../../../engine';
import { CardsData } from '../../../mount_card/card/CardsData';
import { Text } from '../../../ui/kit';
import type { BattleCard } from '../cardBattleRules';
import { SeasonCardCFGUtils } from '../SeasonCardCFGUtils';

/** The boss of the round `id`. */
export interface BossCard {
  id: number;
  isBoss: true;
}

/** A card whose pieces are complete, but which the player has not activated yet. */
export interface NewCard {
  id: number;
  isNew: true;
}

export type ShownCard = BattleCard | BossCard;

export const hpColors = { alive: '#67F058', dead: '#FF0000' };

/** The large and small picture of a card or boss, and the small one's frame. */
export function picturesOf(card: ShownCard | NewCard): { image: string; head: string; frame: string } {
  if ('isBoss' in card) {
    const { CardImg = '', CardHead = '' } = SeasonCardCFGUtils.getCFGById(card.id) ?? {};
    return { image: CardImg, head: CardHead, frame: 'frame/frame_card_boss_mini_bg' };
  }
  const { CardImg = '', CardHead = '', Quality = 1 } = TableHelper.getConfig('CardCfg', card.id) ?? {};
  return { image: CardImg, head: CardHead, frame: CardsData.Instance.getColorImg(Quality) };
}

/** Marks a card that hits the boss's weak point. */
export function DamageUp({ w, ...props }: NodeProps & { w: number }): Element {
  return (
    <sprite name="sp_damage_up" src="UIMainWin/UI_Season/ic_damage_up" w={w} h={w} active={false} {...props}>
      <Text role="count" size={w * 0.46} text="x2" y={1} />
    </sprite>
  );
}
