/** Something that the publisher tells all players. */
export interface Notice {
  title: string;
  /** Date and time. */
  beginTime: string;
  /** Rich text. */
  text: string;
  /** The highest comes first. */
  top: number;
}

export function readNotices(answer: unknown): Notice[] {
  if (!Array.isArray(answer)) throw new Error(`Expected a list of notices, but got ${JSON.stringify(answer)}`);
  return answer.map(entry => ({
    title: String(entry?.title ?? ''),
    beginTime: String(entry?.beginTime ?? ''),
    text: String(entry?.text ?? ''),
    top: Number(entry?.top) || 0,
  }));
}
