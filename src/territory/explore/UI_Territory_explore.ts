import { secToClock } from '../../core/common/durations';
import { HOME_MSG, SMALL_PREFEB } from '../../core/Enums';
import { Label, register, ScrollView } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { fillCells } from '../../ui/items/cells';
import { openWindow } from '../../ui/neighbours';
import { openUI } from '../../ui/page/opening';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { closeQuietly, collectNews, leadsBack } from '../navigation';
import { type HomeId, now } from '../records';
import { TerritoryData } from '../TerritoryData';
import { item_territory_explore } from './item_territory_explore';

/** The homes around the player's and those of enemies. It takes the place of the main window while it is open. */
export class UI_Territory_explore extends MiddleWindow {
  static {
    register(UI_Territory_explore, 'UI_Territory_explore');
  }

  /** The home that closing leads to. */
  private closeGoto: HomeId;

  override _onLoad(): void {
    const data = TerritoryData.Instance;
    this.on(HOME_MSG.TERRITORY, () => {
      void this.ask(() => data.explore(), { refused: 'quiet', reads: true, key: 'list' }).then(
        lists => lists && this.showList(),
      );
      collectNews(this);
    });
    this.schedule(() => {
      if (this.isClose) return;
      data.watch(data.homeInfo.homeId);
      this.showCooldown();
    }, 1);
  }

  override init(homeId?: HomeId): void {
    this.closeGoto = homeId ?? this.closeGoto;
    this.showCooldown();
    this.showList();
    this.part('scView', ScrollView).scrollToTop();
  }

  /** Players who leave a home for the lists come back to their own. */
  override _beforeOpen(): void {
    if (openWindow('UI_Territory')) this.closeGoto = TerritoryData.Instance.homeInfo.homeId;
    closeQuietly('UI_Territory');
  }

  override _afterOpen(): void {
    this.showList();
  }

  override _beforeClose(): void {
    TerritoryData.Instance.unWatch(TerritoryData.Instance.homeInfo.homeId);
  }

  override _afterClose(): void {
    const data = TerritoryData.Instance;
    if (leadsBack()) void openUI('UI_Territory', data.isMe(this.closeGoto) ? undefined : data.nowHomeInfo);
  }

  showList(): void {
    for (const [kind, name] of [
      ['nearby', 'near'],
      ['att', 'enemy'],
    ] as const) {
      const homes = () => TerritoryData.Instance.exploreInfo?.[kind] ?? [];
      this.part(`title_${name}`).active = homes().length > 0;
      void fillCells(
        this.part(`list_${name}`),
        SMALL_PREFEB.item_territory_explore,
        item_territory_explore,
        homes,
        (row, home) => row.init(home),
      );
    }
  }

  private showCooldown(): void {
    const left = Number(TerritoryData.Instance.base.exploreCd) - now();
    this.part('refreshNode').active = left <= 0;
    this.part('coldownNode').active = left > 0;
    this.part('coldownTime', Label).text = secToClock(Math.max(left, 0));
  }

  refresh(): void {
    const renew = async () => {
      if (await this.ask(() => TerritoryData.Instance.refreshExplore(), { refused: 'quiet' })) this.init();
    };
    void openUI('UI_CheckboxTips', undefined, renew, '确定要刷新探索吗？');
  }

  coldown(): void {
    void showTips('冷却中...');
  }
}
