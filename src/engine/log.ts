/** Where the engine reports what went wrong. The game hands in its logger; tests collect the lines. */
export type ErrorSink = (message: string, error?: unknown) => void;

let sink: ErrorSink = (message, error) => console.error(message, error ?? '');

export function setErrorSink(value: ErrorSink): void {
  sink = value;
}

export function reportError(where: string, error?: unknown): void {
  sink(where, error);
}
