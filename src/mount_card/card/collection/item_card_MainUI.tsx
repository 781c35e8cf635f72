import { CARD_MSG, COMMON_MSG, EUnlockId } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import { player } from '../../../data/player';
import { type Element, register } from '../../../engine';
import { strongest } from '../../../ui/redpoint/checks';
import { showRedPoint } from '../../../ui/redpoint/showRedPoint';
import { UIbase } from '../../../ui/window/UIbase';
import { CardsData } from '../CardsData';
import { CardHead, showHead } from '../cardFace';

/** The player's first card, in place of the picture "palce" of the main screen's card button, and its red point. */
export class item_card_MainUI extends UIbase {
  static {
    register(item_card_MainUI, 'item_card_MainUI');
  }

  override start(): void {
    // A frame later: a new slot is announced before the role has its level, and the button's lock takes the grey
    // from all its pictures when it opens.
    for (const event of [CARD_MSG.CHANGE, COMMON_MSG.FUN_UNLOCK])
      this.on(event, () => this.scheduleOnce(() => this.refresh(), 0));
    this.refresh();
  }

  private refresh(): void {
    const cards = CardsData.Instance;
    const btn = this.node.parent!;
    const lowest = Math.min(...cards.ownedCards.map(({ configId }) => configId));
    const row = TableHelper.getTableRow('CardCfg', cards.nowLineUp[0] ?? lowest);
    const open = player.isFunUnlock(EUnlockId.cards);
    const shown = open && row !== undefined;
    this.part('head').active = shown;
    btn.child('palce')!.active = !shown;
    const grows = cards.canLevelUp() || cards.canAddCard();
    showRedPoint(btn, open && strongest([cards.canCall(), grows && 'hint']));
    if (shown) showHead(this, row);
  }
}

export function CardBadge(): Element {
  return (
    <node name="item_card_MainUI" y={13} use={item_card_MainUI}>
      <CardHead name="head" size={76} active={false} />
    </node>
  );
}
