import { type Element, type NodeProps, whole } from '../../../engine';
import { Chosen, Tag } from '../../../ui/kit';
import { flagSide, GuildFlagItem } from './GuildFlagItem';

/** A guild's flag in a layout: `this.part('guild_flag_item', GuildFlagItem).Show({ configId: banner })`. */
export function GuildFlag({ name = 'guild_flag_item', scale = 1, ...props }: NodeProps): Element {
  return (
    <node w={flagSide * scale} h={flagSide * scale} {...props} name={name} use={GuildFlagItem}>
      <sprite name="sp_frame" src="ui/card" margins={whole} active={false} />
      <node name="root_scaled" scale={scale}>
        <sprite name="sp_flag" w={160} h={200} />
      </node>
      <Chosen name="sp_choosed" active={false} />
      <Tag name="root_using" tone="green" text="使用中" margins={{ x: 0, bottom: -12 }} active={false} />
      <button name="btn_click" margins={whole} active={false} />
    </node>
  );
}
