/** Where a component keeps the properties made by `properties`. */
export interface HasValues {
  values: Record<string, unknown>;
  /** Something else has changed since: the next property that is set counts as changed, whatever its value. */
  readonly outdated?: boolean;
}

/**
 * Gives a class properties that call a method when they change. They are declared in the class
 * (`declare size: number`) and made in its static block, with their defaults:
 * `properties(Label, { size: 24 }, 'relayout')`.
 */
export function properties<T extends HasValues>(
  type: { readonly prototype: T },
  defaults: Partial<T>,
  changed: { [K in keyof T]: T[K] extends () => void ? K : never }[keyof T],
): void {
  for (const [key, fallback] of Object.entries(defaults)) {
    Object.defineProperty(type.prototype, key, {
      configurable: true,
      get(this: T) {
        return key in this.values ? this.values[key] : fallback;
      },
      set(this: T, value: unknown) {
        if (value === (key in this.values ? this.values[key] : fallback) && !this.outdated) return;
        this.values[key] = value;
        (this[changed] as () => void).call(this);
      },
    });
  }
}
