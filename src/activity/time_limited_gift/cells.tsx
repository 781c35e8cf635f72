import { EAcitivityGiftType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { type ClipData, Clips, Label, type Node, type Prefab, prefab, register, whole } from '../../engine';
import { yuan } from '../../shop/ShopWindow';
import { showCells } from '../../ui/items/cells';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { item_tools } from '../../ui/items/item_tools';
import { Chosen, TabOff, TabOn, Tag, Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import type { GiftItem, RewardEntry } from './giftRewards';

/** Shows one cell for each entry and has `show` fill it. */
export function showEntries<Entry>(
  holder: Node,
  layout: Prefab,
  entries: readonly Entry[],
  show: (cell: UIbase, entry: Entry, index: number) => void,
): void {
  for (const [index, cell] of showCells(holder, entries.length, layout, UIbase).entries())
    show(cell, entries[index]!, index);
}

/** One of several packs, by its price. `CallBack` gets the gift's id. */
export class TimeLimitedGiftTab extends UIbase {
  static {
    register(TimeLimitedGiftTab, 'TimeLimitedGiftTab');
  }

  override async Show(giftId: number, chosen: boolean): Promise<void> {
    this.part('sp_selected').active = chosen;
    this.part('sp_normal').active = !chosen;
    this.part('txt_price', Label).text = yuan(ActivityGiftCFGUtils.getCFGBuyPrice(giftId));
    this.bindTouchEnd('btn_choose', () => chosen || this.CallBack(giftId));
  }
}

export const tabLayout = prefab(() => (
  <node name="time_limited_gift_tab" w={190} h={64} use={TimeLimitedGiftTab}>
    <button name="btn_choose" margins={whole} transition="none">
      <TabOff name="sp_normal" />
      <TabOn name="sp_selected" />
      <Text role="smallButton" size={28} name="txt_price" />
    </button>
  </node>
));

/** A reward of a pack. `CallBack` hears a tap on one that the player chooses. */
export class TimeLimitedGiftCell extends UIbase {
  static {
    register(TimeLimitedGiftCell, 'TimeLimitedGiftCell');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_optional_choose', () => this.CallBack());
  }

  override async Show({ giftType, reward }: RewardEntry): Promise<void> {
    const optional = giftType === EAcitivityGiftType.OPTIONAL;
    this.part('btn_optional_choose').active = this.part('root_anim_optional').active = optional;
    this.part('root_optional').active = optional && !reward;
    this.part('root_item').active = reward !== undefined;
    if (reward) this.part('item_tools', item_tools).init(undefined, reward.Id, reward.num, true, 0.8);
  }
}

const pulse: ClipData = {
  duration: 1.2,
  loop: true,
  tracks: {
    '': {
      opacity: [
        [0, 110, 'sineInOut'],
        [0.6, 255, 'sineInOut'],
        [1.2, 110],
      ],
    },
  },
};

export const rewardCell = { side: 100, gap: 10 } as const;

export const rewardLayout = prefab(() => (
  <node name="time_limited_gift_cell" w={rewardCell.side} h={rewardCell.side} use={TimeLimitedGiftCell}>
    <sprite name="root_optional" src="ui/tile_empty" w={86} h={88}>
      <Text role="gain" size={60} text="+" />
    </sprite>
    <node name="root_item">
      <ItemIcon />
    </node>
    <sprite
      name="root_anim_optional"
      src="ui/edge"
      w={98}
      h={98}
      color="#FFF3A0"
      use={[Clips, { clips: { pulse }, playOnShow: true }]}
    />
    <button name="btn_optional_choose" margins={whole}>
      <Tag tone="green" text="自选" small x={-24} y={40} />
    </button>
  </node>
));

/** An item to choose. `CallBack` hears a tap on it. */
export class TimeLimitedGiftChooseCell extends UIbase {
  static {
    register(TimeLimitedGiftChooseCell, 'TimeLimitedGiftChooseCell');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_choose', () => this.CallBack());
  }

  override async Show({ Id, num }: GiftItem, selected: boolean): Promise<void> {
    this.part('txt_name', Label).text = TableHelper.getConfig('ItemCfg', Id)?.Name ?? '';
    this.part('item_tools', item_tools).init(undefined, Id, num);
    this.part('sp_selected').active = selected;
  }
}

export const choiceLayout = prefab(() => (
  <node name="time_limited_gift_choose_cell" w={144} h={164} use={TimeLimitedGiftChooseCell}>
    <node w={108} h={108} y={18}>
      <ItemIcon />
      <Chosen name="sp_selected" />
    </node>
    <Text name="txt_name" size={23} w={140} h={32} y={-62} />
    <button name="btn_choose" margins={whole} />
  </node>
));
