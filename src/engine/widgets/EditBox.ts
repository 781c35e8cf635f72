import { Component, register } from '../Component';
import { type Color, parseColor } from '../display/color';
import { Emitter } from '../Emitter';
import { game } from '../game';
import { defineTag, type NodeProps } from '../jsx/element';
import { Node, type TouchEventName } from '../Node';
import { fonts } from '../text/fonts';
import { Label } from '../text/Label';
import { splitCharacters } from '../text/layout';
import { FINGER } from '../touch';
import { type InputKind, type TextInput, textInput } from './textInput';

interface EditEvents {
  /** The player changed the text. A listener may put another text in its place. */
  changed: [string];
  /** It holds another text, whether the player or code has written it. */
  written: [];
  /** The enter key. */
  returned: [string];
  /** The focus is gone. */
  ended: [string];
}

/**
 * A line or field that the player writes into. It shows its text in the child "text" and a hint in the child "hint";
 * while it has the focus, the screen's own input lies over it.
 */
export class EditBox extends Component {
  static {
    register(EditBox, 'EditBox');
  }

  readonly events = new Emitter<EditEvents>();
  kind: InputKind = 'text';
  lines: 'one' | 'many' = 'one';
  /** Characters; 0: any number. */
  maxLength = 0;
  interactable = true;
  private _text = '';
  private _focused = false;
  private input: TextInput | null = null;

  get text(): string {
    return this._text;
  }

  /** Also from within `changed`: the player then sees this text instead. */
  set text(value: string) {
    const text = this.cut(value);
    if (text === this._text) return;
    this.input?.setText(text);
    this.write(text);
  }

  private cut(text: string): string {
    const plain = this.lines === 'one' ? text.replace(/[\r\n]+/g, ' ') : text;
    if (this.maxLength <= 0 || plain.length <= this.maxLength) return plain;
    return splitCharacters(plain).slice(0, this.maxLength).join('');
  }

  get focused(): boolean {
    return this._focused;
  }

  focus(): void {
    if (this._focused || !this.interactable || !this.life.running) return;
    this._focused = true;
    const label = this.label;
    this.input =
      textInput.open?.({
        text: this._text,
        kind: this.kind,
        account: this.kind === 'password' ? this.accountBeside : undefined,
        lines: this.lines,
        maxLength: this.maxLength,
        fontSize: label?.sizeInUse || label?.size || 24,
        fontFamily: label?.font || fonts.family,
        color: parseColor(label?.color ?? 0),
        align: label?.align ?? 'left',
        rect: () => (label?.node ?? this.node).worldRect(),
        changed: text => this.enter(text),
        returned: () => this.pressEnter(),
        tabbed: back => this.pressTab(back),
        ended: () => this.blur(),
      }) ?? null;
    this.show();
  }

  blur(): void {
    if (!this._focused) return;
    this._focused = false;
    const { input } = this;
    this.input = null;
    input?.close();
    this.show();
    this.events.emit('ended', this._text);
  }

  /** What the player writes replaces the whole text. */
  enter(text: string): void {
    const cut = this.cut(text);
    if (cut !== text) this.input?.setText(cut);
    if (cut === this._text) return;
    this.write(cut);
    this.events.emit('changed', cut);
  }

  private write(text: string): void {
    this._text = text;
    this.show();
    this.events.emit('written');
  }

  pressEnter(): void {
    this.events.emit('returned', this._text);
    if (this.lines === 'one') this.blur();
  }

  /** On to the next box, or back, among those that a finger would reach. */
  pressTab(back = false): void {
    const boxes = game.root.all(EditBox).filter(box => box === this || box.isWithinReach);
    const next = boxes.at((boxes.indexOf(this) + (back ? -1 : 1)) % boxes.length)!;
    if (next === this) return;
    this.blur();
    next.focus();
  }

  private get accountBeside(): string | undefined {
    return game.root.all(EditBox).find(box => box.kind === 'account')?.text;
  }

  private get isWithinReach(): boolean {
    const { x, y, width, height } = this.node.worldRect();
    return this.interactable && game.touch.hit(x + width / 2, y + height / 2) === this.node;
  }

  private get label(): Label | null {
    return this.node.child('text')?.get(Label) ?? null;
  }

  private show(): void {
    const { label } = this;
    if (label) {
      label.text = this.kind === 'password' ? '•'.repeat(splitCharacters(this._text).length) : this._text;
      // The screen's own input shows the text while it lies over the box.
      label.node.opacity = this.input && !this.input.apart ? 0 : 255;
    }
    const hint = this.node.child('hint');
    if (hint) hint.active = this._text === '' && !this._focused;
  }

  override onLoad(): void {
    this.show();
  }

  override update(): void {
    this.input?.place();
  }

  override get fingerRoom(): number {
    return FINGER;
  }

  override onTouch(type: TouchEventName): undefined {
    if (type === 'touch-end') this.focus();
  }

  override onDisable(): void {
    this.blur();
  }
}

export interface EditProps extends NodeProps {
  text?: string;
  hint?: string;
  kind?: InputKind;
  lines?: 'one' | 'many';
  maxLength?: number;
  size?: number;
  color?: Color;
  hintColor?: Color;
  align?: 'left' | 'center' | 'right';
  /** Room between the box and its text. */
  padding?: number;
  changed?: (text: string) => void;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    edit: EditProps;
  }
}

defineTag('edit', (node, props) => {
  const { size = 26, color = 0x8d562c, hintColor = 0xbb9a6a, align = 'left', padding = 16 } = props;
  const margins = { left: padding, right: padding, top: 4, bottom: 4 };
  for (const [name, text, tint] of [
    ['hint', props.hint ?? '', hintColor],
    ['text', props.text ?? '', color],
  ] as const) {
    const child = new Node(name);
    child.margins = margins;
    const label = child.add(Label);
    const valign = props.lines === 'many' ? 'top' : 'center';
    Object.assign(label.values, { size, color: tint, align, valign, fit: 'shrink' });
    label.text = text;
    node.addChild(child);
  }
  const { kind = 'text', lines = 'one', maxLength = 0 } = props;
  const box = node.add(EditBox, { kind, lines, maxLength });
  box.text = props.text ?? '';
  if (props.changed) box.events.on('changed', props.changed);
});
