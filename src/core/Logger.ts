/** The levels that `G_PACK_LOGLV` may name. */
export const E_LOG_LEVEL = { Info: 0, Warring: 1, Error: 2, None: 3 } as const;

/**
 * Diagnostics of the whole client. Only errors are written: players' consoles stay quiet. To look for a fault, let
 * `log` and `warn` write for a while: the guide, the popups and the connection tell much there.
 */
export class Logger {
  log(_message: unknown, ..._values: unknown[]): void {}

  warn(_message: unknown, ..._values: unknown[]): void {}

  error(message: unknown, ...values: unknown[]): void {
    console.error(message, ...values);
  }
}

export const logger = new Logger();
