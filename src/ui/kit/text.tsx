import '../text/i18nLabel';
import '../text/i18nRichText';
import type { Element, TextProps } from '../../engine';
import { type TextRole, textStyles } from './theme';

export interface RoleTextProps extends TextProps {
  /** What the text is for; it decides size, colour and outline. */
  role?: TextRole;
}

/** A text in one of the game's styles. `text` is a language key or the words themselves. */
export function Text({ role = 'body', ...props }: RoleTextProps): Element {
  return <text {...textStyles[role]} {...props} />;
}

/** As `Text`, for texts with colours, pictures and places to tap. Outside text in it must be escaped. */
export function RichText({ role = 'body', ...props }: RoleTextProps): Element {
  return <richText {...textStyles[role]} {...props} />;
}
