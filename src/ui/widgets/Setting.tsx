import {
  Button,
  type Children,
  Component,
  type Element,
  register,
  type TouchEventName,
  type TouchInfo,
} from '../../engine';
import { Check, Row, Text } from '../kit';

/** Words after a checkbox in its row: a tap on them is one on the box. */
export class BoxWords extends Component {
  static {
    register(BoxWords, 'BoxWords');
  }

  override onTouch(type: TouchEventName, touch: TouchInfo): (() => void) | undefined {
    return this.node.parent?.first(Button)?.onTouch(type, touch);
  }
}

/** A checkbox with its words and whatever else belongs to the setting. */
export function Setting({ name, text, children }: { name: string; text: string; children?: Children }): Element {
  return (
    <Row name={`${name}Row`} h={74}>
      <Check name={name} />
      <Text text={text} use={BoxWords} />
      {children}
    </Row>
  );
}
