import { filterNumberZero } from '../../core/common/numbers';
import { BASE_ATTR, Quality_Frame_Pet, Quality_FrameBG_Pet } from '../../core/Enums';
import type { PassiveAttribute } from '../../data/access/PetCFGUtils';
import {
  type ClipData,
  Clips,
  type Element,
  Label,
  type NodeProps,
  prefab,
  register,
  Sprite,
  tween,
  whole,
} from '../../engine';
import { Chosen, colors, Tag, Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData } from '../PetData';
import { levelText } from '../widgets/looks';

export const SLOT_SIZE = 100;

/** What a slot without a passive shows. */
const emptyLine: PassiveAttribute = { type: BASE_ATTR.NONE, value: 0, level: 0, quality: 0 };

/** Seconds of the flash before a wash. */
const BOOM_TIME = 0.45;

/** What a passive gives at its level, such as "+1.5%". */
export const passiveTotal = ({ value, level }: PassiveAttribute): string =>
  `+${filterNumberZero(value * Math.max(1, level) * 100, 2)}%`;

/** One passive slot: locked, empty or filled. `CallBack` hears a tap on a filled one with its line and node. */
export class PetPassiveItem extends UIbase {
  static {
    register(PetPassiveItem, 'PetPassiveItem');
  }

  private line = emptyLine;
  private open = false;

  override InitUI(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack(this.line, this.node));
  }

  override async Show(line = emptyLine, open = true): Promise<void> {
    this.line = line;
    this.open = open;
    const filled = open && line.type !== BASE_ATTR.NONE;
    // Touches on the others are for what lies below, such as the row of a list.
    this.part('btn_click').active = filled;
    this.part('root_lock').active = !open;
    this.part('root_empty').active = open && !filled;
    this.part('root_attribute').active = filled;
    if (!filled) return;
    const quality = line.quality || 1;
    this.part('sp_frame', Sprite).path = `frame/frame_bg_${Quality_FrameBG_Pet[quality]}`;
    this.part('sp_border', Sprite).path = `frame/frame_card_${Quality_Frame_Pet[quality]}`;
    this.part('sp_icon', Sprite).path = `UIMainWin/UI_Pet/passive_${line.type}`;
    this.part('txt_name', Label).text = G_PetData.describe(line).name;
    this.part('txt_level', Label).text = levelText(line.level);
  }

  SetSelected(on: boolean): void {
    this.part('sp_selected').active = on;
  }

  /** Ends when the flash is over; at once for a locked slot. */
  async PlayAnimationWashBoom(): Promise<void> {
    if (!this.open) return;
    const flash = this.part('root_anim_wash_boom');
    flash.active = true;
    await tween(flash)
      .set({ scale: 0.3, opacity: 255 })
      .to(BOOM_TIME * 0.6, { scale: 1.2 }, 'cubicOut')
      .to(BOOM_TIME * 0.4, { opacity: 0 })
      .call(() => {
        flash.active = false;
      }).done;
  }

  /** Marks a passive that a wash has brought. */
  PlayAnimationWashChange(on: boolean): void {
    this.part('root_anim_wash_change').active = on && this.open;
  }
}

const breathing: ClipData = {
  duration: 1,
  loop: true,
  tracks: {
    '': {
      scale: [
        [0, 1, 'sineInOut'],
        [0.5, 1.18, 'sineInOut'],
        [1, 1],
      ],
    },
  },
};

/** A small slot shows no name, which could not be read in it: its picture and level are larger instead. */
export function PassiveSlot({ size = SLOT_SIZE, ...props }: NodeProps & { size?: number }): Element {
  const small = size < 90;
  const readable = Math.max(22, (21 * SLOT_SIZE) / size);
  return (
    <node name="pet_passive_item" w={size} h={size} {...props} use={PetPassiveItem}>
      <node w={SLOT_SIZE} h={SLOT_SIZE} scale={size / SLOT_SIZE}>
        <sprite name="root_empty" src="ui/tile_empty" margins={whole}>
          {small ? <sprite src="ui/plus" w={44} h={44} opacity={110} /> : <Text role="note" text="待习得" />}
        </sprite>
        <sprite name="root_lock" src="ui/tile_empty" margins={whole} active={false}>
          <sprite src="ui/lock" w={50} h={50} fit="inside" opacity={170} />
        </sprite>
        <node name="root_attribute" margins={whole} active={false}>
          <sprite name="sp_frame" margins={whole} />
          <sprite name="sp_icon" {...(small ? { w: 66, h: 66, x: -6, y: 10 } : { w: 52, h: 52, x: -12, y: 10 })} />
          <sprite name="sp_border" margins={whole} />
          <Text role="count" size={26} name="txt_name" w={94} h={32} fit="shrink" y={-29} opacity={small ? 0 : 255} />
          <Text
            role="count"
            size={readable}
            color={colors.shine}
            name="txt_level"
            margins={small ? { right: 5, bottom: 2 } : { right: 4, top: 3 }}
          />
        </node>
        <Chosen name="sp_selected" active={false} />
        <node
          name="root_anim_wash_change"
          x={-36}
          y={42}
          active={false}
          use={[Clips, { clips: { breathing }, playOnShow: true }]}
        >
          <Tag text="新" h={34} padding={{ left: 7, right: 7, bottom: 2 }} />
        </node>
        <node name="root_anim_wash_boom" active={false}>
          <sprite src="ui/glow" w={190} h={190} />
          <sprite src="ui/ring" w={130} h={130} color="#9FE3FF" />
        </node>
        <button name="btn_click" margins={whole} transition="none" />
      </node>
    </node>
  );
}

export const slotLayout = prefab(() => <PassiveSlot />);
