import type { Rect } from '../host/Host';

/** An `account` is the name that a password belongs to. */
export type InputKind = 'text' | 'number' | 'account' | 'password';

/**
 * What an edit box asks of the screen's own text input, which knows keyboards and the composing of Chinese characters.
 */
export interface TextInputRequest {
  text: string;
  kind: InputKind;
  /** What the account's box holds, for a password: browsers keep both together. */
  account?: string;
  lines: 'one' | 'many';
  /** Characters; 0: any number. */
  maxLength: number;
  /** In design units. */
  fontSize: number;
  fontFamily: string;
  /** 0xrrggbb. */
  color: number;
  align: 'left' | 'center' | 'right';
  /** The box in the world. */
  rect(): Rect;
  /** A change is complete: never in the middle of composing a character. */
  changed(text: string): void;
  returned(): void;
  /** The tab key. */
  tabbed(back: boolean): void;
  ended(): void;
}

export interface TextInput {
  /** The input lies elsewhere than over the box, which goes on showing the text. */
  readonly apart?: boolean;
  setText(text: string): void;
  /** Follows the box on the screen. */
  place(): void;
  close(): void;
}

/** Set by the display. Without one, texts come only from code: tests and bots type with `EditBox.enter`. */
export const textInput: { open: ((request: TextInputRequest) => TextInput) | null } = { open: null };
