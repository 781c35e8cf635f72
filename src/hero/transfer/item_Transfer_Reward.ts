import { i18nLanguage } from '../../core/language';
import { Label, register, Sprite } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { RoleData } from '../RoleData';
import { type Rank, rankPicture } from './ranks';

/** A rank with the gift for reaching it. */
export class item_Transfer_Reward extends InfiniteCell {
  static {
    register(item_Transfer_Reward, 'item_Transfer_Reward');
  }

  override UpdateContent(rank: Rank): void {
    const received = RoleData.Instance.stage >= rank.TransferStage;
    this.part('lb_name', Label).text = rank.Name;
    this.part('icon_bg', Sprite).path = rankPicture(rank.VerticalBg);
    this.part('icon', Sprite).path = rankPicture(rank.Icon);
    this.part('received').active = received;
    this.part('lb_title', Label).text = i18nLanguage('txt_transfer_tips03', { 0: rank.Name });
    void this.part('list', RewardIcons).show(rank.Reward, { got: received });
  }
}
