import { ERoleHeadTab } from '../../core/Enums';
import { register, Toggle } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { ChooserPanel } from './ChooserPanel';

const tabs = [
  { tab: ERoleHeadTab.HEAD, toggle: 'tab_head', panel: 'RoleHeadContent' },
  { tab: ERoleHeadTab.FRAME, toggle: 'tab_frame', panel: 'RoleHeadFrameContent' },
];

/** Where the player unlocks and chooses heads and head frames. */
export class UI_RoleHead extends PopWindow {
  static {
    register(UI_RoleHead, 'UI_RoleHead');
  }

  private chosenTab: ERoleHeadTab | undefined;

  override InitUI(): void {
    super.InitUI();
    for (const { tab, toggle } of tabs) {
      this.part(toggle, Toggle).turned = () => this.switchTo(tab);
    }
  }

  /** Opens a tab with a head or frame chosen; by default the one in use. */
  override async Show(tab = ERoleHeadTab.HEAD, id?: number): Promise<void> {
    await super.Show();
    this.chosenTab = undefined;
    this.switchTo(tab, id);
  }

  private switchTo(chosen: ERoleHeadTab, id?: number): void {
    if (chosen === this.chosenTab) return;
    this.chosenTab = chosen;
    for (const { tab, toggle, panel } of tabs) {
      this.part(toggle, Toggle).setSilently(tab === chosen);
      this.part(panel).parent!.active = tab === chosen;
      if (tab === chosen) void this.part(panel).first(ChooserPanel)!.Show(id);
    }
  }
}
