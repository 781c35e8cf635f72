/** A request that had no effect: the server answered with an error code, or no reply came. */
export class Refusal extends Error {
  override name = 'Refusal';

  /** `code` is the reply's `ErrorCode`, or 0 when no reply came. */
  constructor(readonly code: number) {
    super(code ? `The server refused with the code ${code}` : 'No reply came');
  }
}
