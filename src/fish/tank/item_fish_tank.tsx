import { type Element, Label, register, Sprite } from '../../engine';
import { equipLooks } from '../../ui/items/equipLooks';
import { Text } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { FishData } from '../FishData';
import { type FishInfo, fishRow } from '../FishRecord';
import { swim } from '../swim';

/** A seat of the tank: locked, empty, or with its fish. */
export class item_fish_tank extends UIbase {
  static {
    register(item_fish_tank, 'item_fish_tank');
  }

  private item: FishInfo | undefined;

  override init(type: number, index: number, fish?: FishInfo): void {
    const data = FishData.Instance;
    const open = index < data.seats(type);
    const row = open && fish ? fishRow(fish) : undefined;
    this.item = row && fish;
    this.part('lock').active = !open;
    this.part('empty').active = open && !row;
    this.part('fish').active = row !== undefined;
    if (!open) {
      const opensAt = data.tankRows.find(level => data.seats(type, level) === index + 1);
      this.part('level', Label).text = String(opensAt?.config.Id ?? 0);
    }
    if (!row) return;
    this.part('icon', Sprite).path = data.getFishIcon(row.config);
    Object.assign(this.part('Name', Label), {
      text: row.config.Name,
      color: equipLooks.getQualityColor(row.config.Quality),
    });
  }

  showTips(): void {
    if (this.item) void openUI('UI_Fish_Box_Tips', this.item);
  }
}

/** No two neighbours swim in step: `index` sets the pace. */
export function Seat({ index }: { index: number }): Element {
  return (
    <button
      name="item_fish_tank"
      w={140}
      h={140}
      use={item_fish_tank}
      click={{ component: 'item_fish_tank', handler: 'onClickBtn', data: 'showTips' }}
    >
      <node name="fish">
        <clips of={{ swim: swim(2.4 + index * 0.5) }} play y={14}>
          <sprite name="icon" w={110} h={110} fit="inside" />
        </clips>
        <shape color="#0E2A33E6" radius={15} w={124} h={30} y={-54} />
        <Text role="pill" name="Name" size={23} maxWidth={116} y={-54} />
      </node>
      <shape name="empty" color="#FFFFFF55" radius={56} w={112} h={112}>
        <Text role="sceneSmall" text="空位" />
      </shape>
      <shape name="lock" color="#12343B66" radius={56} w={112} h={112}>
        <sprite src="ui/lock" w={44} h={44} y={18} />
        <row y={-24}>
          <Text role="sceneSmall" size={22} name="level" />
          <Text role="sceneSmall" size={22} text="级解锁" />
        </row>
      </shape>
    </button>
  );
}
