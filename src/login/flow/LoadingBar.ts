import type { Progress } from '../../engine';

/** The percentage of the loading screen. It never falls, however the steps report. */
export class LoadingBar {
  /** Where the last step ended. */
  private lastPro = 0;
  /** What is shown. */
  private nowPro = 0;

  constructor(private readonly show: (percent: number, text: string) => void) {}

  /**
   * Runs a step that ends at `target` percent. One that fails holds nobody up: what is missing is loaded when it is
   * needed.
   */
  async step(target: number, text: string, load: (progress: Progress) => Promise<unknown>): Promise<void> {
    const from = this.lastPro;
    this.reach(from, text);
    const report: Progress = (finished, total) => {
      if (total > 0) this.reach(from + Math.ceil((finished / total) * (target - from)), text);
    };
    try {
      await load(report);
    } finally {
      this.lastPro = target;
      this.reach(target, `${text}完成`);
    }
  }

  private reach(percent: number, text: string): void {
    this.nowPro = Math.max(this.nowPro, Math.min(percent, 100));
    this.show(this.nowPro, text);
  }
}
