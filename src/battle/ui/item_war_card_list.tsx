import { BATTLE_EFFECT, SMALL_PREFEB } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { type Element, type NodeProps, register } from '../../engine';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { UIbase } from '../../ui/window/UIbase';
import { BattleMode } from '../BattleMode';
import { type BattleCard, battleSources } from '../battleSources';
import { item_war_card } from './item_war_card';

/** How far the descriptions of the cards nearest to the edge of the screen move inwards, to stay on it. */
const tipShifts = [110, 32];

/** The cards of both sides. One lights up whenever its skill acts. */
export class item_war_card_list extends UIbase {
  static {
    register(item_war_card_list, 'item_war_card_list');
  }

  override _onLoad(): void {
    this.on(BATTLE_EFFECT.CARD, this.cardEffect);
  }

  /** Shows the player's lineup and the cards of the running battle's opponent. */
  override async init(): Promise<void> {
    await Promise.all([this.fill(true, battleSources.cards()), this.fill(false, BattleMode.manager?.enemyCards ?? [])]);
  }

  cardEffect(cardId: number, isSelf = true): void {
    for (const card of this.rowOf(isSelf).all(item_war_card)) card.light(cardId);
  }

  private rowOf(isSelf: boolean) {
    return this.part(isSelf ? 'selfCards' : 'enemyCards');
  }

  private async fill(isSelf: boolean, cards: readonly BattleCard[]): Promise<void> {
    const known = cards.flatMap(({ key, val }) => {
      const row = TableHelper.getTableRow('CardCfg', key);
      return row ? [{ row, stage: val }] : [];
    });
    const container = this.rowOf(isSelf);
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_war_card, container, known.length))) return;
    for (const [index, { row, stage }] of known.entries()) {
      const x = isSelf ? (tipShifts[index] ?? 0) : -(tipShifts[known.length - 1 - index] ?? 0);
      container.children[index]?.get(item_war_card)?.init(row, { x, y: -50 }, stage);
    }
  }
}

/** Both rows of cards, each at its edge of the screen. */
export function WarCards(props: NodeProps): Element {
  return (
    <node h={84} margins={{ left: 0, right: 0 }} {...props} use={item_war_card_list}>
      <row name="selfCards" gap={10} margins={{ left: 22 }} />
      <row name="enemyCards" gap={10} margins={{ right: 22 }} />
    </node>
  );
}
