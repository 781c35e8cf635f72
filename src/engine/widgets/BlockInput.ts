import { Component, register } from '../Component';
import { defineTag } from '../jsx/element';
import type { TouchEventName } from '../Node';
import type { TouchInfo } from '../touch';

/** Takes every touch on its node, so that nothing below hears of it. */
export class BlockInput extends Component {
  static {
    register(BlockInput, 'BlockInput');
  }

  override onTouch(_type: TouchEventName, touch: TouchInfo): undefined {
    touch.stop();
  }
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    block: NodeProps;
  }
}

defineTag('block', node => void node.add(BlockInput));

/** Makes what lies beside a control, such as the words of a checkbox, a part of it: the control hears its touches. */
export class ControlPart extends Component {
  static {
    register(ControlPart, 'ControlPart');
  }

  /** It gets no room beyond its size, but keeps the room of other small controls from reaching over it. */
  override get fingerRoom(): number {
    return 1;
  }

  override onTouch(): undefined {}
}
