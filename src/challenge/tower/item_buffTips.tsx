import { COMMON_MSG } from '../../core/Enums';
import { type Element, Label, type NodeProps, type Point, register } from '../../engine';
import { Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';

/** A bubble that tells what a buff does. The next tap, wherever it is, hides it. */
export class item_buffTips extends UIbase {
  static {
    register(item_buffTips, 'item_buffTips');
  }

  private readonly appear = () => {
    this.node.opacity = 255;
  };

  override _onLoad(): void {
    this.on(COMMON_MSG.CLICK, this.close);
  }

  /** Its tail points at `position`, in the space of its parent. */
  override init(text: string, position: Point = { x: 0, y: 0 }): void {
    this.part('desc', Label).text = text;
    this.node.setPosition(position.x, position.y);
    // A frame later, when the tap that asked for it has been announced.
    this.scheduleOnce(this.appear);
  }

  override close(): void {
    this.node.opacity = 0;
  }
}

export function BuffTips(props: NodeProps): Element {
  return (
    <node name="item_buffTips" opacity={0} floating {...props} use={item_buffTips}>
      <column src="ui/sheet" ay={0} y={14} padding={{ left: 26, right: 26, top: 18, bottom: 24 }}>
        <Text size={25} name="desc" />
      </column>
    </node>
  );
}
