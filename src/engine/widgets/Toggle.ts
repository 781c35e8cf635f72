import { Component, register } from '../Component';
import { defineTag } from '../jsx/element';
import type { Node } from '../Node';
import { Button, type ButtonProps, type ClickEvent, emitClick, setButtonProps } from './Button';

/** Holds toggles of which at most one is on. It finds them by itself, anywhere below its node. */
export class ToggleGroup extends Component {
  static {
    register(ToggleGroup, 'ToggleGroup');
  }

  /** Whether a tap may switch off the one that is on. */
  allowNone = false;

  get toggles(): Toggle[] {
    return this.node.all(Toggle);
  }

  get checked(): Toggle | null {
    return this.toggles.find(toggle => toggle.checked) ?? null;
  }

  /** Internal: a toggle went on, the others go off without a word. */
  chosen(toggle: Toggle): void {
    for (const other of this.toggles) if (other !== toggle && other.checked) other.setSilently(false);
  }
}

/**
 * A button that stays on or off. At a tap its click events run first, while it still shows its former state,
 * and then it turns over once. Without click events its check events take their place; these also tell of
 * changes that code makes through `checked`.
 */
export class Toggle extends Button {
  static {
    register(Toggle, 'Toggle');
  }

  /** Called when a tap has turned one over. Click events make their own sound. */
  static sound: (() => void) | undefined;

  checkEvents: ClickEvent[] = [];
  /** Called after the toggle turned over by a tap or through `checked`. */
  turned: ((checked: boolean) => void) | null = null;
  /** Shown while the toggle is on. By default the child "Checkmark". */
  mark: Node | null = null;
  /** Shown while it is off. By default the child "Off". */
  offMark: Node | null = null;
  private _checked = false;

  get checked(): boolean {
    return this._checked;
  }

  set checked(value: boolean) {
    if (value === this._checked) return;
    this.setSilently(value);
    this.tell(this);
    this.turned?.(this._checked);
  }

  /** Turns it without telling anyone. */
  setSilently(value: boolean): void {
    this._checked = value;
    this.showMark();
    if (value) this.group?.chosen(this);
  }

  get group(): ToggleGroup | null {
    for (let node = this.node.parent; node; node = node.parent) {
      const group = node.get(ToggleGroup);
      if (group) return group;
    }
    return null;
  }

  override click(event: unknown): void {
    const telling = this.clickEvents.length > 0;
    super.click(event);
    if (!telling) this.tell(event);
    if (this.life.destroyed) return;
    // The one that is on in its group stays on.
    if (this._checked && this.group && !this.group.allowNone) return;
    if (telling) {
      this.checked = !this._checked;
      return;
    }
    this.setSilently(!this._checked);
    this.turned?.(this._checked);
    Toggle.sound?.();
  }

  private tell(event: unknown): void {
    for (const check of [...this.checkEvents]) emitClick(check, this.node, event);
  }

  private showMark(): void {
    const on = this.mark ?? this.node.child('Checkmark');
    const off = this.offMark ?? this.node.child('Off');
    if (on) on.active = this._checked;
    if (off) off.active = !this._checked;
  }

  override onLoad(): void {
    this.showMark();
  }
}

export interface ToggleProps extends ButtonProps {
  checked?: boolean;
  check?: ClickEvent;
  turned?: (checked: boolean) => void;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    toggle: ToggleProps;
  }
}

defineTag('toggle', (node, props) => {
  const toggle = node.add(Toggle);
  setButtonProps(toggle, props);
  const { check, checked, turned } = props;
  if (check) toggle.checkEvents = [check];
  if (turned) toggle.turned = turned;
  if (checked) toggle.setSilently(true);
});
