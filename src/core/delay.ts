/** Calls `handler` once after `milliseconds`. The answer cancels the call while it is still due. */
export function later(milliseconds: number, handler: () => void): () => void {
  const timer = setTimeout(handler, milliseconds);
  return () => clearTimeout(timer);
}
