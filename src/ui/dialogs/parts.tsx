import type { ButtonProps, Element, LayoutProps, TextProps } from '../../engine';
import { RichText, Row, Text } from '../kit';

/** How the words of a dialog are set. */
export const question = { size: 29, lineHeight: 44, w: 520, balanced: true } as const;

/** What a dialog asks, as rich text. */
export function Question(props: TextProps): Element {
  return <RichText {...question} {...props} />;
}

/** The buttons at the foot of a dialog, side by side. */
export function DialogButtons(props: LayoutProps): Element {
  return <Row justify="center" gap={36} {...props} />;
}

/** A checkbox with its text; the window decides when it is checked. Both take the tap. */
export function TickRow({ text = '', ...props }: ButtonProps & { text?: string }): Element {
  return (
    <button name="toggle" w={360} h={60} transition="none" {...props}>
      <row gap={12} h={60}>
        <node w={48} h={50}>
          <sprite src="ui/check_off" w={48} h={50} />
          <sprite name="tipsOn" src="ui/check_on" w={48} h={50} active={false} />
        </node>
        <Text name="toggleTips" text={text} />
      </row>
    </button>
  );
}

/** An item with how many the player has and needs. */
export function ResCount(): Element {
  return (
    <row src="ui/inset" h={84} gap={8} padding={{ left: 34, right: 40 }}>
      <sprite name="icon" w={56} h={56} fit="inside" />
      <node w={4} h={10} />
      <Text role="heading" name="resNumLb" />
      <Text role="heading" name="needNumLb" />
    </row>
  );
}
