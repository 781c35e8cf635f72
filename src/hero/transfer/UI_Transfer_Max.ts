import { Label, register, Sprite } from '../../engine';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { RoleData } from '../RoleData';
import { rankOf, rankPicture, showRankAttributes } from './ranks';

/** Takes the place of the promotion window on the last rank. */
export class UI_Transfer_Max extends MiddleWindow {
  static {
    register(UI_Transfer_Max, 'UI_Transfer_Max');
  }

  override init(): void {
    const { stage, rolebase } = RoleData.Instance;
    const rank = rankOf(stage);
    if (!rank) return;
    this.part('nowName', Label).text = rank.Name;
    this.part('job_name_bg', Sprite).path = rankPicture(rank.VerticalBg);
    this.part('ic_level', Sprite).path = rankPicture(rank.Icon);
    showRankAttributes(this.part('attrList'), 'now', rank, rolebase.baseLevel);
  }
}
