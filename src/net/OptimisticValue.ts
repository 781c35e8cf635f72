/**
 * What a request sets as a whole, such as a lineup. The player's choice counts at once, and the next one builds on it,
 * however late the answers are. With the last answer the server's record counts again.
 */
export class OptimisticValue<T> {
  /** Nothing while no answer is awaited. */
  value: T | undefined;

  constructor(private readonly changed: () => void) {}

  async send<Reply>(value: T, send: (value: T) => Promise<Reply>): Promise<Reply> {
    this.set(value);
    try {
      return await send(value);
    } finally {
      if (this.value === value) this.set(undefined);
    }
  }

  clear(): void {
    this.value = undefined;
  }

  private set(value: T | undefined): void {
    this.value = value;
    this.changed();
  }
}
