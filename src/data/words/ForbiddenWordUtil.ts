import { ForbiddenWordCfg } from './ForbiddenWordCfg';

/**
 * A tree of words by their 16-bit units, kept flat: the step from a node along a unit is one entry of one map.
 * Looking a text up costs the same however many words the tree holds.
 */
export class Trie {
  private readonly steps = new Map<number, number>();
  private readonly ends = new Set<number>();
  /** The units with which a word begins, since most places of a text begin none. */
  private readonly starts = new Uint8Array(0x10000);

  insert(word: string): void {
    let node = 0;
    for (let i = 0; i < word.length; i++) {
      const step = node * 0x10000 + word.charCodeAt(i);
      // Every step leads to a node of its own, so the number of steps names the next one.
      if (!this.steps.has(step)) this.steps.set(step, this.steps.size + 1);
      node = this.steps.get(step)!;
    }
    this.ends.add(node);
    this.starts[word.charCodeAt(0)] = 1;
  }

  /** Does a word of the tree occur anywhere in the text? Capital characters count as small ones. */
  search(text: string): boolean {
    const units = text.toLowerCase();
    for (let start = 0; start < units.length; start++) {
      if (this.starts[units.charCodeAt(start)] && this.wordAt(units, start)) return true;
    }
    return false;
  }

  private wordAt(units: string, start: number): boolean {
    let node: number | undefined = 0;
    for (let i = start; i < units.length; i++) {
      node = this.steps.get(node * 0x10000 + units.charCodeAt(i));
      if (node === undefined) return false;
      if (this.ends.has(node)) return true;
    }
    return false;
  }
}

/** Judges texts that players write for others when the publisher's own check gives no answer. */
export class ForbiddenWordUtil {
  /** Made by the first check. */
  private static wordTire?: Trie;

  /** Does the text hold a blocked word? White space between its characters does not hide it. */
  static findWords(text: string): boolean {
    ForbiddenWordUtil.wordTire ??= buildTrie(ForbiddenWordCfg);
    return ForbiddenWordUtil.wordTire.search(text.replace(/\s+/g, ''));
  }
}

export function buildTrie(words: readonly string[]): Trie {
  const trie = new Trie();
  for (const word of words) trie.insert(word.toLowerCase());
  return trie;
}
