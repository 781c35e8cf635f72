import { SEASON_MSG } from '../../core/Enums';
import { Label, register, Sprite } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { SeasonCFGUtils } from '../core/SeasonCFGUtils';
import { seasonPicture } from './pageParts';

/** The poster of the next season. */
export class UI_SeasonPreview extends PopWindow {
  static {
    register(UI_SeasonPreview, 'UI_SeasonPreview');
  }

  override InitUI(): void {
    super.InitUI();
    this.on(SEASON_MSG.SEASON_CHANGE, () => this.Close());
  }

  override init(seasonId: number): void {
    const preview = SeasonCFGUtils.getCFGActivityBannerPreview(seasonId);
    if (preview) this.part('sp_banner', Sprite).path = seasonPicture(preview);
    this.part('txt_name', Label).text = SeasonCFGUtils.getCFGActivityTitle(seasonId);
  }
}
