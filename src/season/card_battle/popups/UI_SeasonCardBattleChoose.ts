import { COMMON_MSG, DATA_CHANGE, ESeasonType, EUnlockId } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import { register } from '../../../engine';
import { CardsData } from '../../../mount_card/card/CardsData';
import { orTip } from '../../../ui/feedback/failure';
import { showTips } from '../../../ui/feedback/tips';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { inRows } from '../../../ui/lists/inRows';
import { openUI } from '../../../ui/page/opening';
import { PopWindow } from '../../../ui/window/PopWindow';
import { SeasonIns } from '../../core/SeasonIns';
import { openIfUnlocked } from '../../window/pageParts';
import { slots } from '../CardBattleSeason';
import type { BattleCard } from '../cardBattleRules';
import type { NewCard } from '../widgets/cardLooks';
import { SeasonCardBattleHead } from '../widgets/SeasonCardBattleHead';

export const CARDS_A_ROW = 5;

type Entry = BattleCard | NewCard;

/** Cards that were just drawn come first: nothing else in a season tells that they must be activated. */
function currentEntries(): Entry[] {
  const cards = CardsData.Instance;
  const drawn = cards.rows.filter(row => cards.canCardActive(row));
  return [
    ...drawn.map(({ config }): NewCard => ({ id: config.Id, isNew: true })),
    ...(SeasonIns.curSeasonIns?.getCardChooseList() ?? []),
  ];
}

const idsOf = (entries: readonly Entry[]) =>
  entries
    .map(entry => ('isNew' in entry ? -entry.id : entry.id))
    .sort()
    .join();

/** A row of cards. `CallBack` hears of the one that was tapped. */
export class SeasonCardBattleChooseCell extends InfiniteCell {
  static {
    register(SeasonCardBattleChooseCell, 'SeasonCardBattleChooseCell');
  }

  override UpdateContent(cards: readonly Entry[]): void {
    this.part('root').children.forEach((node, i) => {
      const card = cards[i];
      node.active = card !== undefined;
      if (!card) return;
      const head = node.get(SeasonCardBattleHead)!;
      head.CallBack = () => this.CallBack(card);
      void head.Show(card);
    });
  }
}

/**
 * All owned cards; a tap puts one into the first free slot or takes it out of the lineup. Cards that can be activated
 * lead to their activation.
 */
export class UI_SeasonCardBattleChoose extends PopWindow {
  static {
    register(UI_SeasonCardBattleChoose, 'UI_SeasonCardBattleChoose');
  }

  /** In the order of the opening, which stays while the player chooses. */
  private cards: Entry[] = [];

  override InitUI(): void {
    super.InitUI();
    this.part('root_list', InfiniteList).CallBack = (card: Entry) => {
      if ('isNew' in card) void openUI('UI_CardDetail', TableHelper.getTableRow('CardCfg', card.id));
      else this.choose(card);
    };
    this.bindTouchEnd('btn_card_draw', () => openIfUnlocked('UI_CardCall', EUnlockId.cards, EUnlockId.cardBattles));
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      if (idsOf(currentEntries()) !== idsOf(this.cards)) this.init();
      else if (kind === DATA_CHANGE.SEASON_UPDATE) this.showSlots();
    });
  }

  override init(_slot?: number): void {
    this.cards = currentEntries();
    this.part('root_list', InfiniteList).setRows(inRows(this.cards, CARDS_A_ROW), true);
    this.part('root_card_empty').active = !this.cards.length;
    this.part('ic_bubble_red').active = !SeasonIns.getActivityIsStarting(ESeasonType.SEASON5);
  }

  /** Each tap counts at once, however late the answers are. */
  private choose({ id, hp }: BattleCard): void {
    const data = SeasonIns.curSeasonIns;
    if (!data) return;
    const own = data.getBattleCardPosById(id);
    const slot = own ?? slots.find(slot => !data.getBattleCardByPos(slot));
    if (own === undefined && hp <= 0) void showTips('txt_season_cardbattle_18');
    else if (slot === undefined) void showTips('txt_season_cardbattle_19');
    else void orTip(data.requestUpdateLineup(slot, id));
  }

  private showSlots(): void {
    for (const card of this.cards) {
      if ('hp' in card) card.lineupPos = SeasonIns.curSeasonIns?.getBattleCardPosById(card.id);
    }
    this.part('root_list', InfiniteList).Refresh();
  }
}
