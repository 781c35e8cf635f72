/** One row of a configuration table. Copies made for a server record share `config` with the table's own row. */
export class Row_Base<C = unknown> {
  readonly config: C;
  private kept?: Map<string, unknown>;

  constructor(config: C) {
    this.config = config;
    this.init();
  }

  /**
   * Runs last at construction, to work out what the cells stand for.
   * Fields that it fills are written with `declare`; an ordinary field would be reset afterwards.
   */
  protected init(): void {}

  /** A value that is worked out when it is first read and then kept. */
  protected once<T>(name: string, make: () => T): T {
    this.kept ??= new Map();
    let value = this.kept.get(name) as T | undefined;
    if (!value) {
      value = make();
      this.kept.set(name, value);
    }
    return value;
  }
}
