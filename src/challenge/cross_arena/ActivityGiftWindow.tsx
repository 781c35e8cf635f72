import { G_ActivityData } from '../../activity/registry/ActivityData';
import { type GiftEntry, giftEntries } from '../../activity/shared/GiftCell';
import { DATA_CHANGE, type EAcitivityType } from '../../core/Enums';
import { type Element, register } from '../../engine';
import { ListWell, PlaceHead, Popup, type PopupProps } from '../../ui/kit';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';

/** The base of an event's gift shop: lists its packs with the purchases left. Subclasses name the event and buy. */
export class UI_ActivityGift extends PopWindow {
  static {
    register(UI_ActivityGift, 'UI_ActivityGift');
  }

  private activity: { id: number; type: EAcitivityType } | undefined;

  override _onLoad(): void {
    this.part('root_list', InfiniteList).CallBack = (gift: GiftEntry) => this.onPurchase(gift);
    // For every kind of activity: updates that follow each other closely arrive as one, with the kind of the last.
    this.onChangeOf(DATA_CHANGE.ACTIVITY_UPDATE, this.rebuild);
  }

  override async Show(activityId?: number, type?: EAcitivityType): Promise<void> {
    this.activity = activityId && type ? { id: activityId, type } : undefined;
    await super.Show();
    this.rebuild();
  }

  onPurchase(_gift: GiftEntry): void {}

  private rebuild(): void {
    const { activity } = this;
    if (!activity || !this.valid || this.isClose) return;
    const gifts = giftEntries(activity.id, id => G_ActivityData.getGiftIdBuyLeftNum(activity.type, id));
    this.part('root_list', InfiniteList).setRows(gifts, true);
  }
}

/** `place` is where the event takes place, as for a `PlaceHead`. */
export function ActivityGiftLayout({ place, ...props }: PopupProps & { place: string }): Element {
  return (
    <Popup title="txt_season_cardbattle_tab_04" height="screen" {...props}>
      <PlaceHead place={place} keeper="Spine/Partner/keeper" says="每样都有限购，看准了再买" />
      <ListWell cell="gift_cell" gap={4} />
    </Popup>
  );
}
