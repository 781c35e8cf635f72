import { formatRemainingTime } from '../../core/common/durations';
import { i18nLanguage } from '../../core/language';
import { TimeMgr } from '../../core/TimeMgr';
import { Component, type Element, Label, RichText as Rich, register } from '../../engine';
import { RichText, type RoleTextProps, Text } from '../kit';

/** Writes the time left on the text of its node, by the server's clock. */
export class CountdownText extends Component {
  static {
    register(CountdownText, 'CountdownText');
  }

  /** Turns whole seconds into text; `src/core/common/durations.ts` has the usual ones. */
  format: (seconds: number) => string = formatRemainingTime;
  /** A language key or words with "{time}" or "{0}" where the time goes. */
  template = '{time}';

  private end: number | undefined;
  private ended: (() => void) | undefined;
  private shown = -1;

  /**
   * Counts down to a server time in milliseconds and stays at zero. `ended` is called once, in the first frame in
   * which the time is up and the text is active; never from within this call.
   */
  until(end: number, ended?: () => void): void {
    this.end = Number(end);
    this.ended = ended;
    this.shown = -1;
    this.write();
  }

  /** Stops without calling back, and shows a fixed text. */
  stop(text = ''): void {
    this.end = this.ended = undefined;
    this.label.text = i18nLanguage(text);
  }

  override update(): void {
    if (this.end === undefined || this.write() > 0) return;
    const { ended } = this;
    this.end = this.ended = undefined;
    ended?.();
  }

  private get label(): Label | Rich {
    return this.node.get(Label) ?? this.node.get(Rich)!;
  }

  /** Rounds up, so that zero shows only when the time has come. */
  private write(): number {
    const left = Math.max(0, Math.ceil((this.end! - TimeMgr.Instance.serverTime) / 1000));
    if (left !== this.shown) {
      this.shown = left;
      this.label.text = i18nLanguage(this.template).replace(/\{(time|0)\}/, () => this.format(left));
    }
    return left;
  }
}

export interface CountdownProps extends Omit<RoleTextProps, 'text' | 'use'> {
  format?: (seconds: number) => string;
  template?: string;
  /** For templates with colours. */
  rich?: boolean;
}

/** A text that counts down: `this.part('txt_timer', CountdownText).until(endTime, () => this.refresh())`. */
export function Countdown({ format, template, rich = false, role = 'gain', ...props }: CountdownProps): Element {
  const Kind = rich ? RichText : Text;
  const fields = { ...(format && { format }), ...(template && { template }) };
  return <Kind role={role} {...props} use={[CountdownText, fields]} />;
}
