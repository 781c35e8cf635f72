import type { EChatChannel } from '../../core/Enums';
import { type Element, register, whole } from '../../engine';
import { Badge, type BadgeProps, TabOff, TabOn, Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';

/** The tab of a channel. It only asks for a switch, by `CallBack`: the window may refuse it. */
export class ChatChannel extends UIbase {
  static {
    register(ChatChannel, 'ChatChannel');
  }

  private m_channel: EChatChannel | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_tab', () => this.CallBack(this.m_channel));
  }

  override async Show(channel: EChatChannel): Promise<void> {
    this.m_channel = channel;
  }

  OnSwitch(chosen: EChatChannel): void {
    this.part('btn_tab').active = chosen !== this.m_channel;
    this.part('sp_tab_on').active = chosen === this.m_channel;
  }
}

export function ChannelTab({ name, text, points }: { name: string; text: string; points: BadgeProps['of'] }): Element {
  return (
    <node name={name} use={ChatChannel} w={136} h={68}>
      <button name="btn_tab" margins={whole} transition="none">
        <TabOff />
        <Text role="smallButton" size={28} name="txt_tab_off" text={text} />
      </button>
      <TabOn name="sp_tab_on" active={false}>
        <Text role="smallButton" size={28} name="txt_tab_on" text={text} y={2} />
      </TabOn>
      <Badge of={points} top={12} right={10} />
    </node>
  );
}
