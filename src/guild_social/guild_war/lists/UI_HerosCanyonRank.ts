import { DATA_CHANGE } from '../../../core/Enums';
import { register } from '../../../engine';
import { PopWindow } from '../../../ui/window/PopWindow';
import { HerosCanyonRankSelf, HerosCanyonRankTab, HerosCanyonRankTarget } from './rankPanels';

/** What the members of both guilds have won. Tab 0 is the player's guild. */
export class UI_HerosCanyonRank extends PopWindow {
  static {
    register(UI_HerosCanyonRank, 'UI_HerosCanyonRank');
  }

  private chosen = 0;

  override _onLoad(): void {
    this.onChangeOf(DATA_CHANGE.HEROS_CANYON, () => this.isClose || this.init(this.chosen));
  }

  override init(chosen = 0): void {
    this.chosen = chosen;
    const panels = [
      this.part('HerosCanyonRankSelf', HerosCanyonRankSelf),
      this.part('HerosCanyonRankTarget', HerosCanyonRankTarget),
    ];
    for (const [index, panel] of panels.entries()) {
      const tab = this.part(`tab_${index}`, HerosCanyonRankTab);
      tab.CallBack = (tapped: number) => this.init(tapped);
      void tab.Show(index, index === chosen);
      panel.node.active = index === chosen;
    }
    void panels[chosen]?.Show();
  }
}
