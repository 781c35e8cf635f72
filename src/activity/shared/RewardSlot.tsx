import { ERewardStatus } from '../../core/Enums';
import { TimeMgr } from '../../core/TimeMgr';
import { clickOf, type Element, game, type NodeProps, register } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { item_tools } from '../../ui/items/item_tools';
import { UIbase } from '../../ui/window/UIbase';

const side = 116;

/** One reward that is claimed by a tap on it. `CallBack` hears that tap; otherwise a tap tells about the item. */
export class RewardSlot extends UIbase {
  static {
    register(RewardSlot, 'RewardSlot');
  }

  private shown = '';

  /** `locked`: it lies on a luxury track that was not bought. */
  show({ Id, num }: { Id: number; num: number }, status: ERewardStatus, locked = false): void {
    if (this.shown !== `${Id}:${num}`) this.part('item_tools', item_tools).init(undefined, Id, num, true);
    this.shown = `${Id}:${num}`;
    this.part('root_luxury_lock').active = locked;
    this.part('root_complete').active = status === ERewardStatus.RECIEVED;
    this.part('btn_claim').active = this.part('effect_border').active = status === ERewardStatus.CAN_RECIEVE;
  }

  /** By the server's clock, so that all borders pulse in step. */
  override update(): void {
    const border = this.part('effect_border');
    if (border.active && game.calmFrame)
      border.opacity = 190 + 65 * Math.sin((TimeMgr.Instance.serverTime / 1000) * 2 * Math.PI);
  }

  claim(): void {
    this.CallBack();
  }
}

export function Slot({ size = 0.75, ...props }: NodeProps & { size?: number }): Element {
  return (
    <node w={side * size} h={side * size} {...props} use={RewardSlot}>
      <node scale={size}>
        <ItemIcon />
        <node name="effect_border" active={false}>
          <sprite src="ui/chosen" w={side + 8} h={side + 8} />
        </node>
        <node name="root_complete" active={false}>
          <shape color="#1B1008A0" radius={20} w={104} h={104} />
          <sprite src="ui/tick" w={62} h={62} />
        </node>
        <sprite name="root_luxury_lock" src="ui/lock" w={44} h={44} x={-40} y={40} active={false} />
        <button name="btn_claim" w={side} h={side} active={false} click={clickOf(RewardSlot, 'onClickBtn', 'claim')} />
      </node>
    </node>
  );
}
