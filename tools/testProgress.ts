import type { Reporter } from 'vitest/node';

/** Seconds from one line to the next. */
const interval = 30;

/** Tells `npm test` now and then how many test files are done. */
export default class TestProgress implements Reporter {
  private files = 0;
  private done = 0;
  private told = performance.now();

  onTestRunStart(files: readonly unknown[]): void {
    this.files = files.length;
  }

  onTestModuleEnd(): void {
    this.done++;
    if (performance.now() - this.told < interval * 1000) return;
    this.told = performance.now();
    process.send?.(`${this.done} of ${this.files} test files`);
  }
}
