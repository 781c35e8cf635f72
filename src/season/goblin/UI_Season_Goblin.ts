import { ESeasonType } from '../../core/Enums';
import { Label, register } from '../../engine';
import { UIFramework } from '../../ui/page/UIFramework';
import { SeasonPetRankCFGUtils } from '../core/SeasonCFGUtils';
import { SeasonIns } from '../core/SeasonIns';
import { UI_Season } from '../window/UI_Season';

const BLACK_MARKET = 1;
const RANK = 2;

/** The window of the goblin season. It opens with a page number from 1. */
export class UI_Season_Goblin extends UI_Season {
  static {
    register(UI_Season_Goblin, 'UI_Season_Goblin');
  }

  private firstPage = 1;
  private wanted: number | undefined;

  override InitUI(): void {
    super.InitUI();
    this.tabs.argsOf = () => [this.m_seasonId, this.wanted];
    this.schedule(() => SeasonIns.seasonOverTime <= 0 && UIFramework.instance.closeAllPop(), 1);
  }

  /** `wanted` is an item to bring into view in the black market. */
  override init(page = 1, wanted?: number): void {
    const seasonId = SeasonIns.getActivityIdByType(ESeasonType.GOBLIN) ?? 0;
    this.firstPage = page;
    this.wanted = wanted;
    // The tab of last time is shown anew.
    this.tabs.index = -1;
    super.init(seasonId);
    this.part('txt_title', Label).text = '地精狂欢';
    this.part(`tab_${RANK}`).active = SeasonPetRankCFGUtils.getCFGBySeasonId(seasonId).length > 0;
  }

  protected override get firstTab(): number {
    return this.firstPage - 1;
  }

  /** Every purchase brings a season notice, which must not send the black market or the ranking back to its start. */
  override SwitchTab(index: number, force = false): void {
    super.SwitchTab(index, force && index !== BLACK_MARKET && index !== RANK);
  }
}
