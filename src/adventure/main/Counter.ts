import { type Label, stopTweens } from '../../engine';
import { rollNumber } from '../../ui/effects/movements';

/** A number of the main screen that counts to its new value. */
export class Counter {
  private shown: number | undefined;

  constructor(
    private readonly label: Label,
    /** How players read the number. */
    private readonly format: (value: number) => string = String,
  ) {}

  /** Goes back by a gain that is still to arrive. The result counts it again. */
  replay(gain: number): () => void {
    const value = this.shown ?? 0;
    stopTweens(this.label);
    this.label.text = this.format(Math.max(0, value - gain));
    return () => {
      // Something else may have changed it meanwhile.
      if (this.shown !== value) return;
      stopTweens(this.label);
      rollNumber(this.label, Math.max(0, value - gain), value, 0.5, this.format);
    };
  }

  show(value: number): void {
    const { shown } = this;
    if (value === shown) return;
    this.shown = value;
    stopTweens(this.label);
    if (shown === undefined) this.label.text = this.format(value);
    else rollNumber(this.label, shown, value, 0.5, this.format);
  }
}
